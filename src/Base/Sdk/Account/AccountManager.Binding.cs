using Prexel.PluginStructs;

namespace ZorvanSDK.Account;

/// <summary>The ties to an outside account, by which the same village opens on other devices, and the way to leave for good.</summary>
public partial class AccountManager
{
    /// <summary>Whether the account can also be entered in this way.</summary>
    public bool HasBindFacebook() => Common.FacebookId != "";
    public bool HasBindApple() => Common.AppleAccountId != "";
    public bool HasBindEmail() => Common.Email != "";

    /// <summary>
    /// Ties the player to the account that he signs in with. If that has a village of its own, he becomes its player, and is
    /// asked which of the two goes on.
    /// </summary>
    public void BindFacebook(Action<bool>? callback)
    {
        if (HasBindFacebook())
            callback?.Invoke(true);
        else if (!APIManager.Instance.HasNetwork)
            callback?.Invoke(false);
        else
            FacebookManager.Instance.Login((user, error) =>
            {
                if (!IsSignedIn(user, error))
                    callback?.Invoke(false);
                else if (HasLogin)
                    BindFacebookWithServer(user!.userToken, callback);
                else
                    LoginWithFacebook(user!.userToken, callback);
            });
    }

    public void LoginWithFacebook(string token, Action<bool>? callback) => Login(new CLogin { FacebookToken = token }, success =>
    {
        if (success && LoginResult is { } login)
            KeepFacebook(login.FacebookId, login.FacebookName, login.FacebookEmail);
        callback?.Invoke(success);
    });

    /// <summary>Deletes the player on the server, and then all of him on this device, where the program ends.</summary>
    public void DeleteAccount(Action failed) => APIManager.Instance.Send<CDeleteAccount, SDeleteAccount>(new() { Confirm = true },
        _ => StorageManager.Instance.ForgetPlayerAndQuit(),
        (code, text, _) =>
        {
            DebugUtil.Log("delete account failed errno = {0} errmsg = {1}", code, text);
            failed();
        });

    void BindFacebookWithServer(string token, Action<bool>? callback) =>
        APIManager.Instance.Send<CBindFacebook, SBindFacebook>(new() { FacebookToken = token }, response =>
        {
            Keep();
            StorageManager.Instance.GetOrCreateProfile(success =>
            {
                Keep();
                callback?.Invoke(success);
            });

            void Keep() => KeepFacebook(response.FacebookId, response.FacebookName, response.FacebookEmail);
        }, (code, text, _) =>
        {
            DebugUtil.Log("bind facebook failed errno = {0} errmsg = {1}", code, text);
            if (code != ErrorCode.FacebookAlreadyBindedError)
            {
                callback?.Invoke(false);
                return;
            }
            Clear();
            LoginWithFacebook(token, callback);
        });

    /// <summary>Logs in with the account that the save is tied to. Where somebody else is signed in, only the device can tell who plays.</summary>
    void LoginAsBound(Action<bool>? callback) => FacebookManager.Instance.Login((user, error) =>
    {
        if (!IsSignedIn(user, error))
            callback?.Invoke(false);
        else if (user!.userId == Common.FacebookId)
            LoginWithFacebook(user.userToken, callback);
        else
            LoginWithDeviceId(DeviceHelper.GetDeviceId(), callback);
    });

    static bool IsSignedIn(UserInfo? user, SDKError error) => error.err == Prexel.Constants.kErrorSuccess && user is { userToken: not "" };

    /// <summary>Notes the account, also after another save was chosen, which may be from before it was tied.</summary>
    static void KeepFacebook(string id, string name, string email)
    {
        var common = Common;
        common.FacebookId = Or(id, common.FacebookId);
        common.FacebookName = Or(name, common.FacebookName);
        common.FacebookEmail = Or(email, common.FacebookEmail);
    }

    static string Or(string first, string? second) => first.Length > 0 ? first : second ?? "";
}
