using ZorvanSDK;

public static partial class CommonUtils
{
    /// <summary>The device's clock as Unix milliseconds.</summary>
    public static long GetTimeStamp() => Utils.GetTimeStamp();

    /// <summary>A stamp in milliseconds as date and time where the player is.</summary>
    public static DateTime ConvertFromUnixTimestamp(long milliseconds) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(milliseconds), Runtime.Current.Clocks.Zone).DateTime;

    /// <summary>True when a stamp in milliseconds falls on the player's today.</summary>
    public static bool IsSameDayWithToday(long milliseconds) => ConvertFromUnixTimestamp(milliseconds).Date == Time.DeviceNow.Date;
}
