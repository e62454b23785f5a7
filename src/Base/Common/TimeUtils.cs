namespace Framework;

/// <summary>Puts lengths of time into words.</summary>
public static partial class TimeUtils
{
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
}
