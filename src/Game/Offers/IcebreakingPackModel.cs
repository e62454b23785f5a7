/// <summary>The first offer for money. None is made yet.</summary>
public class IcebreakingPackModel : Singleton<IcebreakingPackModel>
{
    public bool IsOpen() => false;

    /// <summary>Seconds for which it lasts.</summary>
    public long GetPackCoolTime() => 0;
}
