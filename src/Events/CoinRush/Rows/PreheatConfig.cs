/// <summary>How long an event is announced before it begins.</summary>
public class PreheatConfig : TableBase
{
    public int Id;

    /// <summary>Hours.</summary>
    [AtLeast(0)] public int PreheatTime;

    public override int GetID() => Id;
}
