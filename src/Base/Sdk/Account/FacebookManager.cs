using Prexel.PluginStructs;

namespace ZorvanSDK.Account;

/// <summary>The player's sign-in with Facebook. Each request gets one answer; one that another takes the place of was cancelled.</summary>
public class FacebookManager : Manager<FacebookManager>
{
    static readonly int[] permissions = [Constants.kUserPermissionBasicInfo];

    Action<UserInfo?, SDKError>? waiting;

    static IUserLogin? Service => SDK.GetInstance().loginService;

    public bool IsLoggedIn => Service?.CheckLoggedIn() == true;

    /// <summary>Answers at once for somebody who is signed in.</summary>
    public void Login(Action<UserInfo?, SDKError> callback)
    {
        if (IsLoggedIn)
        {
            callback(Service!.GetUserInfo(), new());
            return;
        }
        Answer(null, new(Constants.kErrorUserCanceled, 0, "another sign-in has begun"));
        waiting = callback;
        if (Service is { } service)
            service.Login(permissions);
        else
            Answer(null, new(Constants.kErrorNotInitialize, 0, "the service was not started"));
    }

    protected override void InitImmediately() => SDK.GetInstance().loginDispatcher.onLoginOver += (_, user, error) => Answer(user, error);

    void Answer(UserInfo? user, SDKError error)
    {
        var callback = waiting;
        waiting = null;
        callback?.Invoke(user, error);
    }
}
