using System.Runtime.CompilerServices;

namespace TMatch;

/// <summary>Stamps are Unix milliseconds, and dates are in UTC: every player's day ends at the same moment.</summary>
public static partial class CommonUtils
{
    const ulong EarliestServerTime = 1_577_808_000_000, LatestServerTime = 2_208_960_000_000;
    const long BetweenHeartBeats = 30_000;

    /// <summary>When the server was last asked for the time because it had never told it.</summary>
    static readonly PerRuntime<StrongBox<long>> heartBeatTime = new(() => new(0));

    public static class GlobalDefines
    {
        public const int OneDayMillSecond = 86_400_000;
        public const int OneHourMillSecond = 3_600_000;
    }

    public static long GetTimeStamp(DateTime date) => (long)(date - DateTime.UnixEpoch).TotalMilliseconds;
    public static long ConvertDateTimeToTimeStamp(DateTime date) => GetTimeStamp(date);
    public static DateTime ConvertFromUnixTimestamp(ulong timestamp) => DateTime.UnixEpoch.AddMilliseconds(timestamp);

    public static DateTime GetServerTime() => ConvertFromUnixTimestamp(APIManager.Instance.GetServerTime());
    public static string FormatServerTime(string format) => GetServerTime().ToString(format, CultureInfo.InvariantCulture);

    /// <summary>True when the server's date is a later one than that of a moment.</summary>
    public static bool IsDayAfter(ulong time) => GetServerTime().Date > ConvertFromUnixTimestamp(time).Date;

    /// <summary>The time, or 0 for one that no server can mean.</summary>
    public static ulong ProcessServerTimeValidate(ulong serverTime) => serverTime is >= EarliestServerTime and <= LatestServerTime ? serverTime : 0;

    /// <summary>What the server last said the time was; 0 before it ever did, and then it is asked now and again.</summary>
    public static ulong GetLastSyncServerTime()
    {
        var told = APIManager.Instance.GetLastSyncServerTime();
        if (told == 0 && Time.DeviceMilliseconds - heartBeatTime.Value.Value > BetweenHeartBeats)
        {
            heartBeatTime.Value.Value = Time.DeviceMilliseconds;
            APIManager.Instance.HeartBeat();
        }
        return ProcessServerTimeValidate(told);
    }

    public static ulong GetLastLoginTime() => ProcessServerTimeValidate(PlayerPropertiesManager.Instance.PlayerProperties.LastLoginDate);

    /// <summary>A count-down: "01:05:09", and from a day on "2d 03:05" or, in short, "2d 3h".</summary>
    public static string FormatLongToTimeStr(long milliseconds, bool usingFullFormat = false) => global::CommonUtils.FormatLongToTimeStr(milliseconds, usingFullFormat);

    /// <summary>The two largest units: "2d 3h", "2h 5m", "5m 3s". The smaller one is left out where it is none.</summary>
    public static string FormatPropItemTime(long milliseconds)
    {
        var time = TimeSpan.FromSeconds(Math.Max(0, milliseconds / 1000));
        return time switch
        {
            { Days: > 0, Hours: 0, Minutes: >= 30 } => Units(time.Days, "d", 1, "h"),
            { Days: > 0 } => Units(time.Days, "d", time.Hours, "h"),
            { Hours: > 0 } => Units(time.Hours, "h", time.Minutes, "m"),
            _ => Units(time.Minutes, "m", time.Seconds, "s"),
        };

        static string Units(int large, string largeUnit, int small, string smallUnit) =>
            $"{large}{TimeUtils.Unit(largeUnit)}" + (small == 0 ? "" : $" {small}{TimeUtils.Unit(smallUnit)}");
    }

    /// <summary>"26:05:09".</summary>
    public static string GetFormatTimeString(long seconds) => Utils.GetTimeString("%hh:%mm:%ss", (int)seconds);

    /// <summary>How long something lasts, in one unit: "30m".</summary>
    public static string GetLimitTimeNumText(int seconds) => seconds switch
    {
        < 60 => seconds + TimeUtils.Unit("s"),
        < 3600 => seconds / 60 + TimeUtils.Unit("m"),
        _ => seconds / 3600 + TimeUtils.Unit("h"),
    };

    /// <summary>What is left of something endless: "59:59", then rounded hours or days.</summary>
    public static string GetUnlimiteLeftTimeString(long leftTime) => leftTime switch
    {
        < GlobalDefines.OneHourMillSecond => Utils.GetTimeString("%mm:%ss", (int)(leftTime / 1000)),
        < GlobalDefines.OneDayMillSecond => MathF.Round(leftTime / (float)GlobalDefines.OneHourMillSecond) + TimeUtils.Unit("h"),
        _ => MathF.Round(leftTime / (float)GlobalDefines.OneDayMillSecond) + TimeUtils.Unit("d"),
    };
}
