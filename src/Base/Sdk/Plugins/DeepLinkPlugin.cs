using CommonGameEventType = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonGameEventType;

namespace Prexel;

/// <summary>Tells the game of the links by which it is called, such as "willowmend://open?route=coupon&amp;couponId=BRIDGE".</summary>
public sealed class DeepLinkPlugin : Singleton<DeepLinkPlugin>
{
    /// <summary>The preference that keeps the queries of links with coupons, a line each, until somebody is home.</summary>
    public const string QueryKey = "DeepLinkRawQueryString";

    static Preferences Preferences => Runtime.Current.Preferences;

    /// <summary>The queries that wait, the oldest first.</summary>
    public static string[] Waiting => Preferences.GetText(QueryKey).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    public void Init()
    {
        if (Runtime.Current.Shell.StartLink is { } link)
            Open(link);
    }

    /// <summary>Takes a link. A coupon in it waits for the next arrival in the village; other links leave it there.</summary>
    public void Open(Uri link)
    {
        Log.Info($"Called by {link}");
        if (link.Query == "")
            return;
        var values = Utils.ParseQueryString(link.Query);
        if (!string.IsNullOrEmpty(values["couponId"]))
            Preferences.Set(QueryKey, string.Join('\n', Waiting.Append(link.Query)));
        EventManager.Instance.Trigger<DeepLinkEvent>().Data(values).Trigger();
        BIManager.Instance.SendCommonGameEvent(CommonGameEventType.DeepLink, link.OriginalString, link.Query);
    }
}
