using System.Text.RegularExpressions;

namespace ZorvanSDK;

/// <summary>Times on the device's clock. Days are the player's own: they begin at midnight where he is.</summary>
public static partial class Utils
{
    const int DaySeconds = 86400;

    static DateTime UtcNow => Runtime.Current.Clocks.DeviceTime.UtcDateTime;

    public static DateTime Now() => UtcNow;
    public static long TotalSeconds() => (long)Math.Round((UtcNow - DateTime.UnixEpoch).TotalSeconds);
    public static long TotalMilliseconds() => (long)Math.Round((UtcNow - DateTime.UnixEpoch).TotalMilliseconds);

    /// <summary>Unix milliseconds.</summary>
    public static long GetTimeStamp(DateTime date) => new DateTimeOffset(ToUtc(date)).ToUnixTimeMilliseconds();
    public static long GetTimeStampSeconds() => Time.DeviceMilliseconds / 1000;

    /// <summary>Seconds from now until then.</summary>
    public static double Countdown(DateTime dt) => (dt - UtcNow).TotalSeconds;
    public static double Countdown(long seconds) => seconds - (UtcNow - DateTime.UnixEpoch).TotalSeconds;
    public static double PastTime(DateTime pastTime) => (UtcNow - pastTime).TotalSeconds;

    public static DateTime ParseTime(ulong seconds) => DateTime.UnixEpoch.AddSeconds(seconds);
    public static DateTime ParseTimeMilliSecond(long milliseconds) => DateTime.UnixEpoch.AddMilliseconds(milliseconds);
    public static DateTime ParseTimeFromNow(long countdown) => UtcNow.AddSeconds(countdown);

    /// <summary>The number of the player's day.</summary>
    public static int GetDayBySeconds(long seconds) =>
        (int)((seconds + (long)Runtime.Current.Clocks.Zone.GetUtcOffset(DateTimeOffset.FromUnixTimeSeconds(seconds)).TotalSeconds) / DaySeconds);

    /// <summary>Whether no day of the player's lies between two moments, counted where he is now: who flies over the date line has missed none.</summary>
    public static bool AreDaysInARow(long seconds1, long seconds2) => GetDayInterval(seconds1, seconds2) <= 1;
    public static int GetDayInterval(long seconds1, long seconds2) => Math.Abs(GetDayBySeconds(seconds1) - GetDayBySeconds(seconds2));
    public static bool IsSameDay(long seconds1, long seconds2) => GetDayInterval(seconds1, seconds2) == 0;

    /// <summary>Unix seconds of the player's next midnight.</summary>
    public static long GetTomorrowTimestamp() => GetTimeStamp(Time.DeviceNow.Date.AddDays(1)) / 1000;

    /// <summary>A stamp in milliseconds, in the device's zone.</summary>
    public static string GetTimeStampDateString(double timeStamp, string format) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch.AddMilliseconds(timeStamp), Runtime.Current.Clocks.Zone).ToString(format, CultureInfo.InvariantCulture);

    /// <summary>A stamp in milliseconds as the player's language writes date and time, in the device's zone.</summary>
    public static string FormatMoment(double timeStamp) => GetTimeStampDateString(timeStamp, LocalizationManager.Instance.GetLocalizedString("UI_common_moment"));

    public static string GetDateString() => Time.DeviceNow.ToString("G", CultureInfo.InvariantCulture);

    /// <summary>
    /// Fills %dd, %d, %hh, %h, %mm, %m, %ss, %s and %ms. The largest unit in the format takes all that larger ones would
    /// have had: "%mm:%ss" shows 62:05.
    /// </summary>
    public static string GetTimeString(string format, int seconds)
    {
        long h = seconds / 3600, m = seconds / 60, s = seconds, ms = seconds * 1000L;
        if (Fill(ref format, 'd', seconds / DaySeconds))
            h %= 24;
        if (Fill(ref format, 'h', h))
            m %= 60;
        if (Fill(ref format, 'm', m))
            s %= 60;
        if (Fill(ref format, 's', s))
            ms %= 1000;
        return format.Replace("%ms", Text(ms));

        static bool Fill(ref string format, char unit, long value)
        {
            // "%ms" is no "%m" with an s behind it.
            var single = unit == 'm' ? "%m(?!s)" : "%" + unit;
            var filled = format.Replace($"%{unit}{unit}", value.ToString("00", CultureInfo.InvariantCulture));
            if (filled == format)
                filled = Regex.Replace(format, single, Text(value));
            var found = filled != format;
            format = filled;
            return found;
        }
    }

    /// <summary>An hour that the clocks skip in spring counts as the one after it, and of one that comes twice in autumn the first.</summary>
    static DateTime ToUtc(DateTime date)
    {
        var (local, zone) = (DateTime.SpecifyKind(date, DateTimeKind.Unspecified), Runtime.Current.Clocks.Zone);
        return date.Kind == DateTimeKind.Utc ? date : DateTime.SpecifyKind(local - (zone.IsAmbiguousTime(local) ? zone.GetAmbiguousTimeOffsets(local).Max() : zone.GetUtcOffset(local)), DateTimeKind.Utc);
    }
}
