namespace Framework;

/// <summary>Puts lengths of time into words.</summary>
public static class TimeUtils
{
    /// <summary>The two largest units of a length of time in the player's language, such as "1h20m"; empty for 0 seconds.</summary>
    public static string GetTimeString(int seconds) => TimeSpan.FromSeconds(seconds) switch
    {
        { TotalHours: < 1 } time => Part(time.Minutes, "UI_common_time_m") + Part(time.Seconds, "UI_common_time_s"),
        { TotalDays: < 1 } time => Part(time.Hours, "UI_common_time_h") + Part(time.Minutes, "UI_common_time_m"),
        var time => Part(time.Days, "UI_common_time_d") + Part(time.Hours, "UI_common_time_h"),
    };

    static string Part(int number, string unit) =>
        number < 1 ? "" : number.ToString(CultureInfo.InvariantCulture) + LocalizationManager.Instance.GetLocalizedString(unit);
}
