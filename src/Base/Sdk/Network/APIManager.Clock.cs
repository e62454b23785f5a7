namespace ZorvanSDK.Network.API;

/// <summary>The server's clock: the device's, moved by the difference that the last answer showed.</summary>
public partial class APIManager
{
    const float HEART_BEAT_INTERVAL = 60;

    /// <summary>A device clock that runs further than this past the last answer is not believed.</summary>
    const ulong LongestGap = 7_200_000;

    long serverTimeOffset;
    ulong lastSyncServerTime;
    ulong lastSyncLocalTime;
    float heartBeatTimer;

    public long GetServerTimeOffset() => serverTimeOffset;
    public ulong GetLastSyncServerTime() => lastSyncServerTime;
    public ulong GetLastSyncLocalTime() => lastSyncLocalTime;

    public void SaveServerTime(ulong serverTime)
    {
        var local = (ulong)DeviceHelper.CurrentTimeMillis();
        serverTimeOffset = (long)(serverTime - local);
        (lastSyncServerTime, lastSyncLocalTime) = (serverTime, local);
    }

    /// <summary>
    /// Now on the server, in Unix milliseconds. It stands still when the device's clock was set back, or when no answer came
    /// for two hours.
    /// </summary>
    public ulong GetServerTime()
    {
        var now = (ulong)DeviceHelper.CurrentTimeMillis();
        if (now < lastSyncLocalTime || (lastSyncLocalTime != 0 && now - lastSyncLocalTime > LongestGap))
        {
            Log.Debug("时间前调");
            now = lastSyncLocalTime;
        }
        return now + (ulong)serverTimeOffset;
    }

    public void HeartBeat()
    {
        Send<CHeartBeat, SHeartBeat>(new CHeartBeat(),
            response => SaveServerTime(response.Timestamp),
            (code, text, _) => DebugUtil.Log("heart beat errno = {0} errmsg = {1}", code, text));
        Prexel.SDK.GetInstance().adjustPlugin?.TrackEvent("heart_beat", 0, "{}");
    }

    void CountHeartBeat()
    {
        heartBeatTimer += Time.Delta;
        if (heartBeatTimer <= HEART_BEAT_INTERVAL)
            return;
        heartBeatTimer = 0;
        HeartBeat();
    }
}
