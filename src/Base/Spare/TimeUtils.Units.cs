namespace Framework;

/// <summary>This part writes lengths of time in units, close together.</summary>
public static partial class TimeUtils
{
    /// <summary>The two largest units of a length of time in the player's language, such as "1h20m"; empty for 0 seconds.</summary>
    public static string GetTimeString(int seconds) => TimeSpan.FromSeconds(seconds) switch
    {
        { TotalHours: < 1 } time => Part(time.Minutes, "m") + Part(time.Seconds, "s"),
        { TotalDays: < 1 } time => Part(time.Hours, "h") + Part(time.Minutes, "m"),
        var time => Part(time.Days, "d") + Part(time.Hours, "h"),
    };

    static string Part(int number, string unit) => number < 1 ? "" : number.ToString(CultureInfo.InvariantCulture) + Unit(unit);
}
