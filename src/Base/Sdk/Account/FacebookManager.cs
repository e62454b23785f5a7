using Prexel.PluginStructs;

namespace ZorvanSDK.Account;

/// <summary>The player's sign-in with Facebook.</summary>
public partial class FacebookManager : SignInManager<FacebookManager>
{
    protected override IUserLogin? Service => SDK.GetInstance().loginService;
    protected override UserLoginDispatcher Reports => SDK.GetInstance().loginDispatcher;

    /// <summary>What the settings allow the game to ask for.</summary>
    protected override int[] Permissions
    {
        get
        {
            var settings = ConfigurationController.Instance;
            (bool IsWanted, int Permission)[] all =
            [
                (settings.kUserPermissionLoginToken, Constants.kUserPermissionLoginToken),
                (settings.kUserPermissionBasicInfo, Constants.kUserPermissionBasicInfo),
                (settings.kUserPermissionPublish, Constants.kUserPermissionPublish),
                (settings.kUserPermissionFriendList, Constants.kUserPermissionFriendList),
            ];
            return [.. all.Where(one => one.IsWanted).Select(one => one.Permission)];
        }
    }

    /// <summary>Asks the player for a new token, also while he is signed in.</summary>
    public void ReauthFacebookToken(UserLoginCallback? callback) => Reauthorise(callback);

    protected override bool IsProven(UserInfo user) => user.userToken != "";
}
