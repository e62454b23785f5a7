public static partial class CommonUtils
{
    const long Day = 86400;

    /// <summary>A stamp in milliseconds as date and time where the player is.</summary>
    public static DateTime ConvertFromUnixTimestamp(long milliseconds) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(milliseconds), Runtime.Current.Clocks.Zone).DateTime;

    /// <summary>True when a stamp in milliseconds falls on the player's today.</summary>
    public static bool IsSameDayWithToday(long milliseconds) => ConvertFromUnixTimestamp(milliseconds).Date == Time.DeviceNow.Date;

    /// <summary>The stamp of the player's own midnight so many days from a moment.</summary>
    public static long GetMidnight(long milliseconds, int days) => Utils.GetTimeStamp(ConvertFromUnixTimestamp(milliseconds).Date.AddDays(days));

    /// <summary>The stamp of midnight in UTC so many days from a moment, plus some hours.</summary>
    public static long GetTomorrow(long dayMilliseconds, long fromDay, int addHour = 0) =>
        (dayMilliseconds / (Day * 1000) + fromDay) * Day * 1000 + addHour * 3_600_000L;

    /// <summary>The stamp of midnight in UTC so many days from now.</summary>
    public static long GetTomorrow(long fromDay) => GetTomorrow(Time.DeviceMilliseconds, fromDay);

    /// <summary>"05:09", "01:05:09", or from a day on "2d 03h".</summary>
    public static string DisplayTimeStr(long seconds)
    {
        var (days, hours, minutes) = (seconds / Day, seconds / 3600 % 24, seconds / 60 % 60);
        return seconds < 3600 ? $"{minutes:00}:{seconds % 60:00}"
            : days < 1 ? $"{hours:00}:{minutes:00}:{seconds % 60:00}"
            : hours == 0 ? $"{days}{TimeUtils.Unit("d")}"
            : $"{days}{TimeUtils.Unit("d")} {hours:00}{TimeUtils.Unit("h")}";
    }

    /// <summary>A count-down: "01:05:09", and from a day on "2d 03:05" or, in short, "2d 3h".</summary>
    public static string FormatLongToTimeStr(long milliseconds, bool usingFullFormat = false)
    {
        var seconds = Math.Max(0, milliseconds / 1000);
        var (days, hours, minutes) = (seconds / Day, seconds / 3600 % 24, seconds / 60 % 60);
        return days < 1 ? $"{hours:00}:{minutes:00}:{seconds % 60:00}"
            : usingFullFormat ? $"{days}{TimeUtils.Unit("d")} {hours:00}:{minutes:00}"
            : hours > 0 || minutes >= 30 ? $"{days}{TimeUtils.Unit("d")} {Math.Max(1, hours)}{TimeUtils.Unit("h")}"
            : $"{days}{TimeUtils.Unit("d")}";
    }
}
