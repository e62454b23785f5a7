/*
 * Turns the Facebook client's answers into reports to the login dispatcher. Login answers at once
 * from a token that is still valid and allows enough; otherwise it goes through Ask, as the other
 * requests for permissions do. TakeAnswer then checks the answer and the token, and TakeUser fills
 * m_UserInfo, which the getters, the refresh and the reports share. Logout empties it. Apart from
 * signing in, the class logs ad and purchase events and stops the game's clock while the service
 * covers the game.
 */
using Prexel.PluginStructs;
using static Prexel.Constants;

namespace Prexel;

/// <summary>Lets players sign in with Facebook. Each request ends in one event of <see cref="SDK.loginDispatcher"/>.</summary>
public sealed class FacebookSDKPlugin : IUserLogin
{
    static readonly SDKError success = new();

    UserInfo? m_UserInfo;

    /// <summary>How fast the game's time passed before the service hid the game.</summary>
    float? m_LastTimeScale;

    static IFacebookClient Client => OutsideServices.Instance.Facebook;
    static UserLoginDispatcher Reports => SDK.GetInstance().loginDispatcher;

    /// <summary>
    /// Looked up anew at each use and measured by the device's clock. A token that has run out
    /// counts as none, so Login asks the player again.
    /// </summary>
    static AccessToken? ValidToken => Client.Token is { } token && token.Expires > Time.DeviceNow ? token : null;

    public void Initialize()
    {
        m_PluginDefine = new("", FaceBook, "1.0");
        Client.Initialize(() =>
        {
            if (!Client.IsInitialized)
                Log.Warning("FacebookSDKPlugin ----> Failed to Initialize Facebook SDK");
        }, ShowGame);
    }

    /// <summary>A token that allows all that is asked for needs no new sign-in.</summary>
    public override void Login(int[] allPermission)
    {
        var wanted = NamesOf(allPermission);
        // The names must all be among the token's permissions: basic information needs both
        // "public_profile" and "email". If no number is known, the list is empty and any valid
        // token will do.
        if (ValidToken is { } token && wanted.All(token.Permissions.Contains))
            Reports.ProcessLoginOver(FaceBook, TakeUser(token), success);
        else
            Ask(wanted, "user canceled", Reports.ProcessLoginOver);
    }

    /// <summary>
    /// Asks the service even while the present token is valid, unlike Login.
    /// </summary>
    public override void ReauthToken(int[] allPermission) =>
        Ask(NamesOf(allPermission), "ReAuthCallback user canceled", Reports.ProcessReauthAccessTokenOver);

    public override void ChangePermission(int[] allPermission) =>
        Ask(NamesOf(allPermission), "user canceled", Reports.ProcessChangePermissionOver);

    public override void RefreshUserInfo() => Client.AskAboutMe(answer =>
    {
        // A failed answer comes before the missing sign-in. Only if neither applies is m_UserInfo
        // certain to be there, which the next step relies on. After a failure the report carries
        // the user as known before.
        var error = Failure(answer, "canceled") ?? (m_UserInfo == null ? new(kErrorNotLogin, 0, "should login first") : null);
        if (error == null)
            (m_UserInfo!.userName, m_UserInfo.email) = (answer.Name, answer.Email);
        Reports.ProcessRefreshUserInfoOver(FaceBook, m_UserInfo, error ?? success);
    });

    public override void Logout()
    {
        Client.Logout();
        m_UserInfo = null;
        Reports.ProcessLogoutOver(FaceBook, null, success);
    }

    public override UserInfo? GetUserInfo() => m_UserInfo;
    public override int GetUserLoginStatus() => m_UserInfo?.status ?? kLoginStatusUnknown;
    /// <summary>
    /// A token alone is not enough: the client may hold one before Login has taken the user from
    /// it.
    /// </summary>
    public override bool CheckLoggedIn() => Client.Token != null && m_UserInfo != null;

    public override void LogAdEvent(AD_Type ad_Type, AD_Event_Type event_Type)
    {
        if (ad_Type is not (AD_Type.Interstitial or AD_Type.RewardVideo))
            Log.Warning("Ad Type Not Supported");
        else if (Client.IsInitialized)
            Client.LogAppEvent(event_Type == AD_Event_Type.Click ? "AdClick" : "AdImpression", 1,
                new Dictionary<string, object> { ["ad_type"] = ad_Type == AD_Type.Interstitial ? "Interstitial" : "Rewarded" });
    }

    public override void LogPurchaseEvent(decimal price, string currency, string productID)
    {
        if (Client.IsInitialized)
            Client.LogAppEvent("purchase", (double)price, new Dictionary<string, object> { ["product_id"] = productID, ["currency"] = currency });
    }

    void ShowGame(bool isShown)
    {
        var clocks = Runtime.Current.Clocks;
        // The right side is read before anything is assigned. At a scale of 2, hiding keeps 2 and
        // sets 0; a second hiding keeps the 2 and not the 0; showing restores 2 and forgets it.
        // Showing without a hiding before it changes nothing.
        if (!isShown)
            (m_LastTimeScale, clocks.Scale) = (m_LastTimeScale ?? clocks.Scale, 0);
        else if (m_LastTimeScale is { } scale)
            (m_LastTimeScale, clocks.Scale) = (null, scale);
    }

    /// <summary>Lets the player sign in and reports who it is then.</summary>
    void Ask(List<string> wanted, string cancelled, UserLoginCallback report) => Client.Login(wanted, answer =>
    {
        // Must come before the report, because it sets the m_UserInfo that is passed on. After a
        // refusal that is still the earlier user, if there was one, so listeners have to look at
        // the error.
        var error = TakeAnswer(answer, cancelled);
        report(FaceBook, m_UserInfo, error);
    });

    static List<string> NamesOf(int[] permissions)
    {
        var names = new List<string>();
        // One number can ask for several names, and an unknown number adds none.
        foreach (var permission in permissions)
            names.AddRange(permission switch
            {
                kUserPermissionBasicInfo => ["public_profile", "email"],
                kUserPermissionPublish => ["publish_actions"],
                kUserPermissionFriendList => ["user_friends"],
                _ => (string[])[],
            });
        return names;
    }

    /// <summary>Looks at the answer first: an older token proves nothing for somebody who has just said no.</summary>
    SDKError TakeAnswer(FacebookAnswer answer, string cancelled)
    {
        if (Failure(answer, cancelled) is { } error)
            return error;
        if (ValidToken is not { } token)
            return new(kErrorUnknown, 0, "result is null, but token is illigal, this shouldn't happen");
        TakeUser(token);
        return success;
    }

    /// <summary>
    /// Cancelling goes before an error text, so an answer with both is reported as cancelled. Null
    /// means that nothing failed.
    /// </summary>
    static SDKError? Failure(FacebookAnswer answer, string cancelled) =>
        answer.IsCancelled ? new(kErrorUserCanceled, 0, cancelled) : answer.Error != "" ? new(kErrorChannelError, -1, answer.Error) : null;

    /// <summary>
    /// Makes a new record each time, so name and email are missing until RefreshUserInfo fills
    /// them. Names without a number of their own, such as "email", become 0 and are dropped.
    /// </summary>
    UserInfo TakeUser(AccessToken token) => m_UserInfo = new()
    {
        userId = token.UserId,
        userToken = token.Text,
        status = kLoginStatusUserLogin,
        userPermissions = [.. token.Permissions.Select(name => name switch { "public_profile" => kUserPermissionBasicInfo, "publish_actions" => kUserPermissionPublish, "user_friends" => kUserPermissionFriendList, _ => 0 }).Where(number => number != 0)],
    };
}
