/*
 * Narrows what the game reports to a few fixed milestones before outside trackers hear of them.
 * The reach, area, purchase and video methods each compare their number with a list here and drop
 * it silently if it is absent; a match becomes an event name for SendThirdPartyEvent, which passes
 * it to Facebook and to BIManager. The triple-match record takes the other path, through
 * SendBIEvent.
 */
using static ZorvanSDK.Network.API.Protocol.BiEventTamberlin.Types;

/// <summary>The few moments that outside trackers hear of, and the record of a triple-match level.</summary>
public partial class GameBIManager
{
    static readonly int[] levels = [5, 6, 8, 10, 12, 15];
    static readonly Dictionary<int, string> areas = new() { [101] = "GAME_EVENT_Complete_area1", [102] = "GAME_EVENT_Complete_area2", [103] = "GAME_EVENT_Complete_area3", [104] = "GAME_EVENT_Complete_area4" };
    static readonly float[] prices = [1.99f, 2.99f, 4.99f, 9.99f, 11.99f, 13.99f, 19.99f, 24.99f];
    static readonly int[] films = [12, 20];

    /// <summary>The level of the triple-match mode that is played. The mode fills it in and sends it at its beginning and its end.</summary>
    public LevelInfoTm LevelInfo { get; set; } = new();

    public void SendLevelInfoEvent() => SendBIEvent(new() { LevelInfoTm = LevelInfo });

    public void SendReachLevelThirdBI(int level)
    {
        if (levels.Contains(level))
            SendThirdPartyEvent($"GAME_EVENT_Reach_LV{level}");
    }

    public void SendAreaCompleteThirdBI(int areaIdx)
    {
        if (areas.TryGetValue(areaIdx, out var name))
            SendThirdPartyEvent(name);
    }

    /// <summary>
    /// The float must equal a listed one exactly. 4.99f becomes "PURCHASE_ONETIME_4_99"; the
    /// invariant culture guarantees the dot that Replace looks for.
    /// </summary>
    public void SendPurchaseCompleteThirdBI(float price)
    {
        if (prices.Contains(price))
            SendThirdPartyEvent($"PURCHASE_ONETIME_{price.ToString(CultureInfo.InvariantCulture).Replace('.', '_')}");
    }

    public void SendRvThirdBI(int rvPlayCount)
    {
        if (films.Contains(rvPlayCount))
            SendThirdPartyEvent($"RV_DIDREWARD_STAGE_{rvPlayCount}");
    }

    public void SendThirdPartyEvent(string evt)
    {
        // An event sent before Facebook is initialized is not kept for later; BIManager gets it
        // either way.
        if (OutsideServices.Instance.Facebook.IsInitialized)
            OutsideServices.Instance.Facebook.LogAppEvent(evt, null, null);
        onThirdPartyTracking(evt);
    }

    public static void onThirdPartyTracking(string gameEventType) => BIManager.Instance.onThirdPartyTracking(gameEventType);

    /// <summary>
    /// Without the plugin, the null-conditional call sends nothing and raises no error.
    /// </summary>
    public void SendFirebase(GameEventType gameEventType, string data1) => SDK.GetInstance().firebase?.TrackEvent(gameEventType.ToString(), 0, data1);
    public void SendAdjust(string name) => SDK.GetInstance().adjustPlugin?.TrackEvent(name, 0, "{}");
}
