namespace ZorvanSDK.Network.API;

/// <summary>The server's clock: the device's, moved by the difference that the last answer showed.</summary>
public partial class APIManager
{
    const float HEART_BEAT_INTERVAL = 60;

    /// <summary>Seconds between two heart beats while the last answer is old, as after a night.</summary>
    const float ImpatientInterval = 5;

    /// <summary>Milliseconds after which an answer is old: the device's clock may have been set since.</summary>
    const ulong LongestGap = 7_200_000;

    /// <summary>Seconds after which an answer says nothing of the time any more: the machine has slept since its request.</summary>
    const double LongestWay = 60;

    static readonly ulong FirstTime = (ulong)new DateTimeOffset(2025, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();
    static readonly ulong LastTime = (ulong)DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();

    long serverTimeOffset;
    ulong lastSyncServerTime;
    ulong lastSyncLocalTime;
    float heartBeatTimer;

    public long GetServerTimeOffset() => serverTimeOffset;
    public ulong GetLastSyncServerTime() => lastSyncServerTime;
    public ulong GetLastSyncLocalTime() => lastSyncLocalTime;

    /// <summary>
    /// Takes the server's word for the time, but not one that no calendar has, nor one from before there was this game: with it all
    /// days and weeks would begin anew.
    /// </summary>
    public void SaveServerTime(ulong serverTime)
    {
        var local = (ulong)Time.DeviceMilliseconds;
        if (serverTime > LastTime || (serverTime < FirstTime && local >= FirstTime))
            return;
        serverTimeOffset = (long)(serverTime - local);
        (lastSyncServerTime, lastSyncLocalTime) = (serverTime, local);
    }

    /// <summary>Takes the time in an answer, if its request is young.</summary>
    /// <param name="sent">What <see cref="Clocks.PassedSeconds"/> was when the request went out.</param>
    void SaveServerTime(ulong serverTime, double sent)
    {
        if (Runtime.Current.Clocks.PassedSeconds - sent < LongestWay)
            SaveServerTime(serverTime);
    }

    /// <summary>Now on the server, in Unix milliseconds. It stands still while the device's clock is behind the last answer, for then it was set back.</summary>
    public ulong GetServerTime() => Math.Max((ulong)Time.DeviceMilliseconds, lastSyncLocalTime) + (ulong)serverTimeOffset;

    public void HeartBeat()
    {
        var sent = Runtime.Current.Clocks.PassedSeconds;
        Send<CHeartBeat, SHeartBeat>(new CHeartBeat(),
            response => SaveServerTime(response.Timestamp, sent),
            (code, text, _) => Log.Info($"heart beat errno = {code} errmsg = {text}"));
        Prexel.SDK.GetInstance().adjustPlugin?.TrackEvent("heart_beat", 0, "{}");
    }

    void CountHeartBeat()
    {
        heartBeatTimer += Time.Delta;
        if (heartBeatTimer <= (IsAnswerOld((ulong)Time.DeviceMilliseconds) ? ImpatientInterval : HEART_BEAT_INTERVAL))
            return;
        heartBeatTimer = 0;
        HeartBeat();
    }

    bool IsAnswerOld(ulong local) => lastSyncLocalTime != 0 && (local < lastSyncLocalTime || local - lastSyncLocalTime > LongestGap);
}
