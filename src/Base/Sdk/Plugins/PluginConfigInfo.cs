namespace Prexel;

/// <summary>Which outside services the game starts, and with which ids: a record under the service's name switches it on.</summary>
public sealed class PluginConfigInfo
{
    public Dictionary<string, PluginsInfoBase> m_Map = [];
}

/// <summary>A name and what belongs to it.</summary>
public sealed class KVPair
{
    public string key = "";
    public string value = "";
}

public abstract class PluginsInfoBase
{
    public string pluginName = "";
}

/// <summary>An ad network: its weights, and its placements with the least that their ads pay.</summary>
public abstract class AdsPluginInfoBase : PluginsInfoBase
{
    public int adsWeight;
    public int interstitialWeight;
    public List<KVPair>? iOSInterstitialPlacementsWithEcpmFloor, AndroidInterstitialPlacementsWithEcpmFloor;
    public List<KVPair>? iOSRewardedPlacementsWithEcpmFloor, AndroidRewardedPlacementsWithEcpmFloor;
    public List<KVPair>? iOSOfferWallPlacements, AndroidOfferWallPlacements;
    public List<KVPair>? iOSBannerPlacementsWithEcpmFloor, AndroidBannerPlacementsWithEcpmFloor;
    public List<KVPair>? iOSMRECPlacementsWithEcpmFloor, AndroidMRECPlacementsWithEcpmFloor;
}

public sealed class AdmobConfigInfo : AdsPluginInfoBase { public string iOSAppID = "", AndroidAppID = ""; }
public sealed class AdColonyConfigInfo : AdsPluginInfoBase { public string iOSAppID = "", iOSZoneID = "", AndroidAppID = "", AndroidZoneID = ""; }
public sealed class AudienceConfigInfo : AdsPluginInfoBase;
public sealed class FirebaseConfigInfo : PluginsInfoBase;
public sealed class FacebookConfigInfo : PluginsInfoBase { public string AppID = ""; }
public sealed class ChartboostConfigInfo : AdsPluginInfoBase
{
    public string iOSAppID = "", iOSAppSecret = "", AndroidAppID = "", AndroidAppSecret = "";
    public bool supportRewardVideo, supportInterstitial;
}
public sealed class IronSourceConfigInfo : AdsPluginInfoBase
{
    public string iOSAppKey = "", AndroidAppKey = "";
    public bool ExclusivehMaxiOS, ExclusivehMaxAndroid;
}
public sealed class LudrimAdsConfigInfo : AdsPluginInfoBase { public string iOSAppID = "", AndroidAppID = ""; }
public sealed class OneSignalConfigInfo : PluginsInfoBase { public string appID = ""; }
public sealed class AppLovinConfigInfo : AdsPluginInfoBase { public string SDKKey = ""; }
public sealed class MAXConfigInfo : AdsPluginInfoBase { public string SDKKey = ""; }
public sealed class TapjoyConfigInfo : AdsPluginInfoBase { public string iOSSDKKey = "", AndroidSDKKey = ""; }
public sealed class APTPluginInfo : PluginsInfoBase { public string APIKey = ""; }

/// <summary>The attribution service's ids for this game.</summary>
public sealed class AdjustConfigInfo : PluginsInfoBase
{
    public string appToken = "";

    /// <summary>Names of events with their tokens.</summary>
    public List<KVPair> events = [];
    public List<KVPair> trackers = [];
    public string appTokenAmazon = "";
    public List<KVPair> eventsAmazon = [], trackersAmazon = [];

    /// <summary>The token of an event, or "".</summary>
    public string GetValue(string key) => events.Find(pair => pair.key == key)?.value ?? "";
    public string GetTrackerToken(string name) => trackers.Find(pair => pair.key == name)?.value ?? "";
}
