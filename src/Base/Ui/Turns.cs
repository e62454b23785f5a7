/// <summary>Where there is room for one thing only, a name or how far something is, its time takes turns with it.</summary>
public static class Turns
{
    const double Seconds = 3;

    /// <summary>It is the turn of the time that is left.</summary>
    public static bool IsForClock => (int)(Time.Seconds / Seconds) % 2 == 1;
}
