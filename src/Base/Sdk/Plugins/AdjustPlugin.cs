/*
 * Sends events to the attribution service and remembers what it answers about the player's origin.
 * Initialize must come first, as it loads the app token and starts the client with the callback
 * that stores the attribution. TrackEvent finds the token of an event in the plug-in's own
 * configuration or else in the one of BIManager, and turns the JSON members into pairs of text.
 * Introduce copies the stored attribution into the save, and can be called again once more is
 * known.
 */
using System.Text.Json.Nodes;

namespace Prexel;

/// <summary>Fronts the service that tells where players came from: sends it the events it knows by a token.</summary>
public sealed class AdjustPlugin : IDataStatProvider
{
    const string InviteTracker = "Invite";

    /// <summary>
    /// Never null: without a configuration the empty record stays, and the look-up of tokens goes
    /// on to BIManager.
    /// </summary>
    AdjustConfigInfo m_ConfigInfo = new();
    string? inviteCode;
    Attribution? attributionData;

    static IAttributionClient Client => OutsideServices.Instance.Attribution;

    public override void Initialize()
    {
        m_ConfigInfo = PluginsInfoManager.Instance.GetPluginConfig<AdjustConfigInfo>(Constants.Adjust) ?? m_ConfigInfo;
        m_PluginDefine = new(m_ConfigInfo.appToken, Constants.Adjust, "1.0");
        Client.Start(m_ConfigInfo.appToken, AttributionChangedCallback);
    }

    /// <summary>Sends an event with the members of a JSON object. One without a token is unknown to the service and stays here.</summary>
    public override void TrackEvent(string eventName, long secondsInUTC, string info)
    {
        // The look-up can also give an empty text from the second configuration, so the length is
        // tested and not only null.
        if (GetTrackerToken(eventName) is not { Length: > 0 } token)
        {
            Log.Info($"config not contain the event : {eventName}");
            return;
        }
        // The event is built in full before it is sent. A purchase without a price, for example,
        // throws in WithRevenue, and then a warning is logged and nothing goes out.
        try
        {
            var members = (JsonObject)Json.ReadTree(info)!;
            // Each value becomes text: {"level": 3, "from": null} gives ("level", "3") and
            // ("from", "").
            var happened = new AttributionEvent(token, [.. members.Select(member => (member.Key, member.Value?.ToString() ?? ""))]);
            Client.Track(eventName == "purchase" ? WithRevenue(happened, members) : happened);
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or NullReferenceException or InvalidOperationException)
        {
            Log.Warning($"adjust send event invalid json. Error is {error.Message}");
        }
    }

    public void TrackEventWithToken(string eventToken) => Client.Track(new(eventToken, []));

    public void TrackAdRevenue(double revenue, string network, string adUnit, string placement)
    {
        // Earnings of 0 are sent; negative ones and NaN fail the comparison and are dropped.
        if (revenue >= 0)
            Client.TrackAdRevenue(revenue, network, adUnit, placement);
    }

    /// <summary>The token by which the service knows an event; null for one it does not know.</summary>
    public string? GetTrackerToken(string trackerName) =>
        m_ConfigInfo.GetValue(trackerName) is { Length: > 0 } token ? token : BIManager.Instance.GetThirdPartyTrackingConfig(trackerName)?.adjustEventToken;

    public override string GetTrackerUrl(string name) => "";
    public override string GetTrackeeID() => Client.Id;
    public string GetIdfa() => Client.AdvertisingId;
    public string? GetInviteCode() => inviteCode;
    public Attribution? GetAdjustAttribution() => attributionData;
    public void SetPartnerParameter(string key, string value) => Client.SetParameter(key, value);
    public void SetSessionParameter(string key, string value) => Client.SetParameter(key, value);

    public void SetPushToken(string? token)
    {
        // Introduce passes on whatever the save holds, which may still be empty before a token has
        // come.
        if (!string.IsNullOrEmpty(token))
            Client.SetPushToken(token);
    }

    /// <summary>Notes in the save where the player came from, as far as it is known by now, and tells the service who plays.</summary>
    public void Introduce(StorageCommon player)
    {
        // What the save already knows wins, so repeated calls only fill gaps: an empty invite code
        // becomes "ABC", and a later "XYZ" leaves it at "ABC".
        player.AdjustId = Or(player.AdjustId, GetTrackeeID());
        player.InviteCode = Or(player.InviteCode, GetInviteCode());
        player.Idfa = Or(player.Idfa, GetIdfa());
        // An id of 0 stands for a player who is not known yet, and is not told to the service.
        if (player.PlayerId != 0)
            SetSessionParameter("playerId", player.PlayerId.ToString(CultureInfo.InvariantCulture));
        SetPushToken(player.FirebaseInstanceId);
        // The attribution comes by callback and may not be here yet. The ids above are noted all
        // the same, and the marketing fields wait for a later call.
        if (GetAdjustAttribution() is not { } source)
            return;
        var marketing = player.Marketing;
        marketing.Tracker = Or(marketing.Tracker, source.TrackerName);
        marketing.Network = Or(marketing.Network, source.Network);
        marketing.Campaign = Or(marketing.Campaign, source.Campaign);
        marketing.AdGroup = Or(marketing.AdGroup, source.AdGroup);
        marketing.Creative = Or(marketing.Creative, source.Creative);
        marketing.ClickLabel = Or(marketing.ClickLabel, source.ClickLabel);

        static string Or(string known, string? found) => known != "" ? known : found ?? "";
    }

    static AttributionEvent WithRevenue(AttributionEvent happened, JsonObject purchase)
    {
        // Both members are needed even for a test purchase, which then goes out as a plain event
        // without revenue. Currency and transaction are read only for a real one: a price of
        // "4.99" with isTest "false" gives a revenue of 4.99.
        var (price, isTest) = (decimal.Parse(purchase["price"]!.ToString(), CultureInfo.InvariantCulture), bool.Parse(purchase["isTest"]!.ToString()));
        return isTest ? happened : happened with { Revenue = price, Currency = purchase["currency"]!.ToString(), TransactionId = purchase["transactionId"]!.ToString() };
    }

    void AttributionChangedCallback(Attribution attribution)
    {
        attributionData = attribution;
        // Only the tracker with exactly this name carries an invite code, in its click label. An
        // attribution by another tracker leaves an earlier code in place.
        if (attribution is { TrackerName: InviteTracker, ClickLabel: not "" })
            inviteCode = attribution.ClickLabel;
        BIManager.Instance.SendCommonGameEvent(BiEventCommon.Types.CommonGameEventType.AdjustIdUpdated, attribution.Id);
    }
}
