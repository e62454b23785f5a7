/*
 * Builds the server's feature objects and ties their methods to paths on the ApiServer, so that a
 * request reaches its feature through the delegate registered here. What the features share comes
 * in as parameters, chiefly the Database, the LiveFolders and the clock. Support and Mails are
 * also handed to Accounts and so have to be built before it. Some routes carry a size limit or a
 * Pace, and a few are answered by a lambda on the spot, with no feature object behind them.
 */
namespace Willowmend.GameServer;

/// <summary>All that the server can do, by path and method. The protocol's other requests have no feature behind them yet.</summary>
static class Features
{
    // A save has some 150 KB, also after ten years. Clients tell the player when his has half of the limit. A full batch of events 128 of two kilobytes.
    const int ProfileLimit = 2 << 20;
    /// <summary>
    /// Comes to 524,288, double the 256 KB of a full batch.
    /// </summary>
    const int EventsLimit = 512 << 10;

    // Whoever guesses at coupons, or opens orders without paying, needs patience.
    static readonly Pace guesses = new(20, 2), orders = new(40, 10), notes = new(20, 0.5), uploads = new(200, 30);

    /// <summary>
    /// The feature objects are locals that are reached afterwards through the delegates given to
    /// api.Map. One instance therefore serves all requests, which matters where it holds state:
    /// Payments reads its price table once, and Events remembers which events it has written.
    /// </summary>
    public static void Map(ApiServer api, ServerOptions options, string secret, Database database, LiveFolders live, Sessions sessions, Paces paces, TimeProvider clock)
    {
        var support = new Support(database, live, clock);
        // Of the three support routes only this one adds a row, and only this one is paced.
        api.Map<CSendUserComplainMessage, SSendUserComplainMessage>("POST", "/api/user_complain", support.Send, pace: notes);
        api.Map<CListUserComplainMessage, SListUserComplainMessage>("GET", "/api/user_complain", support.List);
        api.Map<CAutoSendUserComplainMessage, SAutoSendUserComplainMessage>("POST", "/api/user_complain/auto", support.Ask);

        var mails = new Mails(database, live, clock);
        api.Map<CListMail, SListMail>("GET", "/api/mail", mails.List);
        api.Map<CClaimMail, SClaimMail>("POST", "/api/mail/claim", mails.Claim);
        api.Map<CCheckClaimMails, SCheckClaimMails>("POST", "/api/mail/mul_check_claim", mails.Check);

        var accounts = new Accounts(database, sessions, new SignIn(options.TestServices), support, mails, paces, secret, options.Country, clock);
        api.Map<CLogin, SLogin>("POST", "/api/account/login", accounts.Login, open: true);
        api.Map<CBindFacebook, SBindFacebook>("POST", "/api/account/facebook", accounts.BindFacebook);
        api.Map<CUnbindFacebook, SUnbindFacebook>("POST", "/api/account/facebook/logout", accounts.UnbindFacebook);
        api.Map<CBindApple, SBindApple>("POST", "/api/account/apple", accounts.BindApple);
        api.Map<CUnbindApple, SUnbindApple>("POST", "/api/account/apple/logout", accounts.UnbindApple);
        api.Map<CDeleteAccount, SDeleteAccount>("POST", "/api/account/confirm_delete", accounts.Delete);
        // Answers with an empty message and does not look at the request, so nothing is bound or
        // stored.
        api.Map<CBindFirebase, SBindFirebase>("POST", "/api/account/bind_firebase", (_, _) => new SBindFirebase());
        api.Map<CGetTestGroups, SGetTestGroups>("GET", "/api/account/test_groups", (_, _) => new SGetTestGroups());
        api.Map<CHeartBeat, SHeartBeat>("GET", "/api/heart_beat",
            (_, _) => new SHeartBeat { Timestamp = clock.Milliseconds() });

        var profiles = new Profiles(database);
        api.Map<CGetProfile, SGetProfile>("GET", "/api/profile", profiles.Get);
        api.Map<CCreateProfile, SCreateProfile>("POST", "/api/profile", profiles.Create, limit: ProfileLimit, pace: uploads);
        api.Map<CUpdateProfile, SUpdateProfile>("PUT", "/api/profile", profiles.Update, limit: ProfileLimit, pace: uploads);

        var facts = new PlayerFacts(database);
        api.Map<CGetPersonas, SGetPersonas>("GET", "/api/personas", facts.Get);
        api.Map<CUpdatePersonas, SUpdatePersonas>("POST", "/api/personas", facts.Update);

        // With TestServices on, each order prepared here is marked IsTest.
        var payments = new Payments(database, options.TestServices);
        api.Map<CPreparePayment, SPreparePayment>("POST", "/api/payment/prepare", payments.Prepare, pace: orders);
        api.Map<CFulfillPayment, SFulfillPayment>("POST", "/api/payment/fulfill", payments.Fulfill);
        api.Map<CListUnfulfilledPayments, SListUnfulfilledPayments>("GET", "/api/payment/unfulfilled", payments.List);

        api.Map<CClaimCoupon, SClaimCoupon>("POST", "/api/coupon/claim", new Coupons(database, live, clock).Claim, pace: guesses);

        var configuration = new Configuration(live);
        api.Map<CGetConfig, SGetConfig>("GET", "/client_config", configuration.Get, open: true);
        api.Map<CGetSegmentationConfig, SGetSegmentationConfig>("GET", "/api/segmentation_config", configuration.GetSegments);
        api.Map<CGetResActivities, SGetResActivities>("GET", "/api/activity/res_activity", new Activities(live, clock).List);
        api.Map<CListAnnouncements, SListAnnouncements>("GET", "/announcement", new Announcements(live, clock).List, open: true);

        // A null folder is how Events learns that nothing is to be kept. The route is mapped
        // either way, so clients still get their answer when KeepEvents is off.
        var events = new Events(options.KeepEvents ? Path.Combine(options.DataFolder, "events") : null, clock);
        api.Map<CSendEvents, SSendEvents>("POST", "/bi", events.Take, open: true, limit: EventsLimit);
    }
}
