namespace Quelmar.Config.WeeklyChallenge;

/// <summary>Nothing reads it, but a schedule must have it.</summary>
public class Base : TableBase
{
    public int id;
}
