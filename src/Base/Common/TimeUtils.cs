namespace Framework;

/// <summary>Puts lengths of time into words.</summary>
public static class TimeUtils
{
    /// <summary>The two largest units of a length of time in the player's language, such as "1h20m"; empty for 0 seconds.</summary>
    public static string GetTimeString(int seconds) => TimeSpan.FromSeconds(seconds) switch
    {
        { TotalHours: < 1 } time => Part(time.Minutes, "m") + Part(time.Seconds, "s"),
        { TotalDays: < 1 } time => Part(time.Hours, "h") + Part(time.Minutes, "m"),
        var time => Part(time.Days, "d") + Part(time.Hours, "h"),
    };

    /// <summary>
    /// The largest unit of a length of time, such as "2h"; or two numbers, such as "02:05" for minutes and seconds, hours and
    /// minutes, or days and hours.
    /// </summary>
    public static string GetTimeString(int seconds, bool shortStr)
    {
        var (number, rest, unit) = seconds switch
        {
            > -3600 and < 3600 => (seconds / 60, seconds % 60, "m"),
            >= 86400 => (seconds / 86400, seconds / 3600 % 24, "d"),
            _ => (seconds / 3600, seconds % 3600 / 60, "h"),
        };
        return shortStr ? number + Unit(unit) : $"{number:d2}:{rest:d2}";
    }

    /// <summary>What the player's language writes behind a number of days, hours, minutes or seconds: d, h, m or s.</summary>
    public static string Unit(string letter) => LocalizationManager.Instance.GetLocalizedString("UI_common_time_" + letter);

    static string Part(int number, string unit) => number < 1 ? "" : number.ToString(CultureInfo.InvariantCulture) + Unit(unit);
}
