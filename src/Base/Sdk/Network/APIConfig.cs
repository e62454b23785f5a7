namespace ZorvanSDK.Network.API;

/// <summary>How requests of one class travel.</summary>
/// <param name="uri">The path behind the host.</param>
/// <param name="method">The method that the server sees; the request itself is always a POST.</param>
/// <param name="timeout">Seconds; the settings may allow more.</param>
/// <param name="gzip">Whether a large body is packed.</param>
/// <param name="ignoreAuth">Whether the request goes out without a login.</param>
/// <param name="scheme">"ws" and "wss" prefer the push channel while it is open.</param>
public sealed record APIEntry(
    string uri = "/", string method = "POST", int timeout = 10, bool gzip = false, bool ignoreAuth = false, string scheme = "https");

/// <summary>The routes of all requests by the name of their class.</summary>
public static class APIConfig
{
    /// <summary>Routes that come with an extension of the server; the settings can choose one of them.</summary>
    static readonly Dictionary<string, Dictionary<string, APIEntry>> extensions = new()
    {
        ["AbtestAPIConfig"] = new()
        {
            ["CGetABTestConfig"] = new("/api/abtest", "GET"),
        },
        ["LeaderboardAPIConfig"] = new()
        {
            ["CListLeaderboard"] = new("/api/leaderboard", "GET"),
            ["CListLeaderboardFriends"] = new("/api/leaderboard/friends", "GET"),
            ["CUpdateLeaderboard"] = new("/api/leaderboard", "POST"),
            ["CListMultipleLeaderboards"] = new("/api/leaderboard/mul", "GET"),
            ["CUpdateMultipleLeaderboards"] = new("/api/leaderboard/mul", "POST"),
            ["CGetMultipleLeaderboardsMeInfo"] = new("/api/leaderboard/mul_me", "GET"),
            ["CQuitMultipleLeaderboards"] = new("/api/leaderboard/mul_quit", "POST"),
        },
        ["PersonasAPIConfig"] = new()
        {
            ["CGetPersonas"] = new("/api/personas", "GET"),
            ["CUpdatePersonas"] = new("/api/personas", "POST"),
        },
    };

    static readonly PerRuntime<Dictionary<string, APIEntry>> entries = new(Build);

    static readonly Dictionary<string, APIEntry> basic = new()
    {
        ["CHeartBeat"] = new("/api/heart_beat", "GET"),
        ["CGetConfig"] = new("/client_config", "GET", ignoreAuth: true),
        ["CSendEvents"] = new("/bi", "POST", gzip: true, ignoreAuth: true),
        ["CLogin"] = new("/api/account/login", "POST", timeout: 20, ignoreAuth: true),
        ["CBindFacebook"] = new("/api/account/facebook", "POST", timeout: 20),
        ["CUnbindFacebook"] = new("/api/account/facebook/logout", "POST"),
        ["CBindEmail"] = new("/api/account/email", "POST"),
        ["CUnbindEmail"] = new("/api/account/email/logout", "POST"),
        ["CBindApple"] = new("/api/account/apple", "POST"),
        ["CUnbindApple"] = new("/api/account/apple/logout", "POST"),
        ["CInviteFinished"] = new("/api/account/invite_finished", "POST"),
        ["CListInvited"] = new("/api/account/list_invited", "GET"),
        ["CBindFirebase"] = new("/api/account/bind_firebase", "POST"),
        ["CGetPlayerProperties"] = new("/api/account/player_properties", "GET"),
        ["CCheckDeleteAccount"] = new("/api/account/check_delete", "GET"),
        ["CDeleteAccount"] = new("/api/account/confirm_delete", "POST"),
        ["CGetProfile"] = new("/api/profile", "GET"),
        ["CCreateProfile"] = new("/api/profile", "POST", timeout: 20, gzip: true),
        ["CUpdateProfile"] = new("/api/profile", "PUT", timeout: 60, gzip: true),
        ["CPreparePayment"] = new("/api/payment/prepare", "POST", timeout: 20),
        ["CFulfillPayment"] = new("/api/payment/fulfill", "POST", timeout: 20),
        ["CListUnfulfilledPayments"] = new("/api/payment/unfulfilled", "GET", timeout: 20),
        ["CSendUserComplainMessage"] = new("/api/user_complain", "POST"),
        ["CListUserComplainMessage"] = new("/api/user_complain", "GET"),
        ["CCheckUserComplainMessage"] = new("/api/user_complain/check", "GET"),
        ["CAutoSendUserComplainMessage"] = new("/api/user_complain/auto", "POST"),
        ["CListMail"] = new("/api/mail", "GET"),
        ["CClaimMail"] = new("/api/mail/claim", "POST"),
        ["CCheckClaimMail"] = new("/api/mail/check_claim", "POST"),
        ["CCheckClaimMails"] = new("/api/mail/mul_check_claim", "POST"),
        ["CListGifts"] = new("/api/gift", "GET"),
        ["CSendGifts"] = new("/api/gift/send", "POST"),
        ["CClaimGifts"] = new("/api/gift/claim", "POST"),
        ["CAskGifts"] = new("/api/gift/ask", "POST"),
        ["CReplyGifts"] = new("/api/gift/reply", "POST"),
        ["CClaimCoupon"] = new("/api/coupon/claim", "POST"),
        ["CGetAdMediationConfigs"] = new("/api/ad_mediation", "GET"),
        ["CGetActivities"] = new("/api/activity", "GET"),
        ["CGetResActivities"] = new("/api/activity/res_activity", "GET"),
        ["CGetActivityTimes"] = new("/api/activity/time_activity", "GET"),
        ["CListAnnouncements"] = new("/announcement", "GET", ignoreAuth: true),
        ["CUploadFile"] = new("/api/helpers/upload_file", "POST", timeout: 30, gzip: true),
        ["CGetBundles"] = new("/api/bundle_activity", "GET"),
        ["CGetResBundles"] = new("/api/bundle_activity/res_bundles", "GET"),
        ["CGetNewResBundles"] = new("/api/bundle_activity/new_res_bundles", "GET"),
        ["CGetShopConfig"] = new("/api/shop", "GET"),
        ["CGetTestGroups"] = new("/api/account/test_groups", "GET", timeout: 60),
        ["CGetSegmentationConfig"] = new("/api/segmentation_config", "GET"),
    };

    public static IReadOnlyDictionary<string, APIEntry> APIEntries => entries.Value;

    static Dictionary<string, APIEntry> Build()
    {
        var chosen = ConfigurationController.Instance.APIConfigClassName;
        return basic.Concat(extensions.Where(extension => chosen == "" || extension.Key == chosen).SelectMany(extension => extension.Value)).ToDictionary();
    }
}
