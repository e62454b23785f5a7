/// <summary>Biscuit's event.</summary>
public class DogHopModel : Singleton<DogHopModel>
{
    /// <summary>The event that runs; empty while none does.</summary>
    public string ActivityId { get; set; } = "";

    public bool IsOpenActivity() => ActivityId != "";
}
