using Google.Protobuf;
using Prexel.PluginStructs;
using CommonGameEventType = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonGameEventType;

namespace ZorvanSDK.Account;

/// <summary>The ties to outside accounts, by which the same village opens on other devices, and the way to leave for good.</summary>
public partial class AccountManager
{
    /// <summary>Whether the village can also be entered in this way.</summary>
    public bool HasBindFacebook() => Saved.Common.FacebookId != "";
    public bool HasBindApple() => AppleLoginManager.Instance.IsCurrentPlatformSupported && Saved.Common.AppleAccountId != "";
    public bool HasBindEmail() => Saved.Common.Email != "";

    /// <summary>
    /// Ties the player to the account that he signs in with. If that has a village of its own, he becomes its player, and is
    /// asked which of the two goes on.
    /// </summary>
    /// <param name="callback">Hears once whether that worked.</param>
    /// <param name="cancelled">Runs instead when the player does not want to sign in after all; without it that counts as a failure.</param>
    /// <param name="taken">Runs before he becomes the other village's player, and is given the way there. Without it he goes at once.</param>
    public void BindFacebook(Action<bool>? callback, Action? cancelled = null, Action<Action>? taken = null) => Bind(HasBindFacebook(), FacebookManager.Instance.SignIn,
        user => BindFacebookWithServer(user.userToken, callback, taken), user => LoginWithFacebook(user.userToken, callback), callback, cancelled);

    /// <summary>As <see cref="BindFacebook"/>.</summary>
    public void BindApple(Action<bool>? callback, Action? cancelled = null) => Bind(HasBindApple(), AppleLoginManager.Instance.SignIn,
        user => BindAppleWithServer(user.appleIdentityToken!, user.appleAuthorizationCode!, callback),
        user => LoginWithApple(user.appleIdentityToken!, user.appleAuthorizationCode!, callback), callback, cancelled);

    /// <summary>Unties the village: it stays here, and the account opens it nowhere any more.</summary>
    public void LogoutWithFacebook(Action<bool>? callback) => Unbind<CUnbindFacebook, SUnbindFacebook>(new() { DeviceId = DeviceHelper.GetDeviceId() }, ForgetFacebook, callback);

    /// <inheritdoc cref="LogoutWithFacebook"/>
    public void LogoutWithApple(Action<bool>? callback)
    {
        if (!AppleLoginManager.Instance.IsCurrentPlatformSupported)
        {
            callback?.Invoke(false);
            return;
        }
        Unbind<CUnbindApple, SUnbindApple>(new() { DeviceId = DeviceHelper.GetDeviceId() }, () =>
        {
            Saved.Common.AppleAccountId = "";
            AppleLoginManager.Instance.LogOut();
        }, callback);
    }

    /// <summary>Deletes the player on the server, and then all of him on this device, where the program ends.</summary>
    public void DeleteAccount(Action failed) => APIManager.Instance.Send<CDeleteAccount, SDeleteAccount>(new() { Confirm = true },
        _ => StorageManager.Instance.ForgetPlayerAndQuit(),
        (code, text, _) =>
        {
            Log.Info($"delete account failed errno = {code} errmsg = {text}");
            if (isDeleted)
                StorageManager.Instance.ForgetPlayerAndQuit();
            else
                failed();
            mayBeDeleted = true;
        });

    void Bind(bool isBound, Action<Action<UserInfo?>, Action?> signIn, Action<UserInfo> tie, Action<UserInfo> login, Action<bool>? callback, Action? cancelled)
    {
        WasRefused = false;
        if (isBound || !APIManager.Instance.HasNetwork)
        {
            callback?.Invoke(isBound);
            return;
        }
        signIn(user =>
        {
            WasRefused = user == null;
            if (user == null)
                callback?.Invoke(false);
            else if (HasLogin || StorageManager.Instance.HasBegun)
                // The village has a player already, who gets the account.
                Login(_ =>
                {
                    if (HasLogin)
                        tie(user);
                    else
                        callback?.Invoke(false);
                });
            else
                login(user);
        }, cancelled);
    }

    void BindFacebookWithServer(string token, Action<bool>? callback, Action<Action>? taken) => BindWithServer<CBindFacebook, SBindFacebook>(new() { FacebookToken = token },
        answer => KeepFacebook(answer.FacebookId, answer.FacebookName, answer.FacebookEmail),
        ErrorCode.FacebookAlreadyBindedError, () => LoginWithFacebook(token, callback), callback, taken);

    void BindAppleWithServer(string identityToken, string authorizationCode, Action<bool>? callback) => BindWithServer<CBindApple, SBindApple>(
        new() { AppleIdentityToken = identityToken, AppleAuthorizationCode = authorizationCode }, answer => KeepApple(answer.AppleAccountId),
        ErrorCode.AppleIdAlreadyBindedError, () => LoginWithApple(identityToken, authorizationCode, callback), callback);

    /// <param name="request">Names the account.</param>
    /// <param name="keep">Notes it, again after another save was chosen, which may be from before it was tied.</param>
    /// <param name="taken">The error by which the server says that the account has a player.</param>
    /// <param name="becomeOwner">Logs in as that player.</param>
    /// <param name="callback">Hears once whether that worked.</param>
    /// <param name="ask">Decides whether it comes to that; null for yes.</param>
    void BindWithServer<TRequest, TAnswer>(TRequest request, Action<TAnswer> keep, ErrorCode taken, Action becomeOwner, Action<bool>? callback, Action<Action>? ask = null)
        where TRequest : IMessage where TAnswer : class, IMessage, new()
    {
        APIManager.Instance.Send<TRequest, TAnswer>(request, answer =>
        {
            // What the login said of his accounts is no longer true.
            LoginResult = null;
            keep(answer);
            StorageManager.Instance.GetOrCreateProfile(success =>
            {
                keep(answer);
                callback?.Invoke(success);
            });
        }, (code, text, _) =>
        {
            Log.Info($"bind failed errno = {code} errmsg = {text}");
            WasRefused = IsRefusal(code);
            if (code != taken)
                callback?.Invoke(false);
            else if (ask != null)
                ask(Change);
            else
                Change();
        });

        void Change()
        {
            Clear();
            becomeOwner();
        }
    }

    /// <summary>Whether the server has answered, and not only the way to it.</summary>
    static bool IsRefusal(ErrorCode code) => code is not (ErrorCode.UnknownError or ErrorCode.NetworkError or ErrorCode.HttpError or ErrorCode.HttpTimeoutError);

    /// <summary>What the server has confirmed counts, whatever the outside service says.</summary>
    static void Unbind<TRequest, TAnswer>(TRequest request, Action forget, Action<bool>? callback) where TRequest : IMessage where TAnswer : class, IMessage, new() =>
        APIManager.Instance.Send<TRequest, TAnswer>(request, _ =>
        {
            forget();
            callback?.Invoke(true);
        }, (code, text, _) =>
        {
            Log.Info($"unbind failed errno = {code} errmsg = {text}");
            callback?.Invoke(false);
        });

    /// <summary>Logs in with the Facebook account that the save is tied to. Where somebody else is signed in, only the device can tell who plays.</summary>
    void LoginAsBoundToFacebook(Action<bool>? callback, Action? cancelled) => FacebookManager.Instance.SignIn(user =>
    {
        if (user == null)
            callback?.Invoke(false);
        else if (user.userId == Saved.Common.FacebookId)
            // The village may have been untied elsewhere. The checksum lets the device tell who plays, if the account does not.
            Login(new CLogin { FacebookToken = user.userToken, Checksum = ChecksumOf(DeviceHelper.GetDeviceId()) }, callback);
        else
            LoginWithDeviceId(DeviceHelper.GetDeviceId(), callback);
    }, cancelled);

    void LoginAsBoundToApple(Action<bool>? callback, Action? cancelled) => AppleLoginManager.Instance.SignIn(user =>
    {
        if (user == null)
            callback?.Invoke(false);
        else
            LoginWithApple(user.appleIdentityToken!, user.appleAuthorizationCode!, callback);
    }, cancelled);

    /// <summary>Renews a token that has been marked as old. The player stays logged in, whether or not that works.</summary>
    void RenewFacebook(Action<bool>? callback)
    {
        FacebookManager.Tell<ReauthFacebookAccessTokenPopEvent>(CommonGameEventType.ReauthFacebookAccessTokenPop);
        FacebookManager.Instance.ReauthFacebookToken((_, user, error) =>
        {
            if (error.err != Constants.kErrorSuccess || user is not { userToken: not "" })
            {
                FacebookManager.Tell<ReauthFacebookAccessTokenFailureEvent>(CommonGameEventType.ReauthFacebookAccessTokenFailure);
                callback?.Invoke(false);
                return;
            }
            FacebookManager.Tell<ReauthFacebookAccessTokenSuccessEvent>(CommonGameEventType.ReauthFacebookAccessTokenSuccess);
            Runtime.Current.Preferences.Set(facebookIsOldKey, 0);
            LoginWithFacebook(user.userToken, callback);
        });
    }

    static void ForgetFacebook()
    {
        (Saved.Common.FacebookId, Saved.Common.FacebookName, Saved.Common.FacebookEmail) = ("", "", "");
        FacebookManager.Instance.LogOut();
    }

    static void KeepFacebook(string id, string name, string email)
    {
        var common = Saved.Common;
        common.FacebookId = Or(id, common.FacebookId);
        common.FacebookName = Or(name, common.FacebookName);
        common.FacebookEmail = Or(email, common.FacebookEmail);
    }

    static void KeepApple(string id) => Saved.Common.AppleAccountId = Or(Saved.Common.AppleAccountId, id);

    static string Or(string first, string? second) => first.Length > 0 ? first : second ?? "";
}
