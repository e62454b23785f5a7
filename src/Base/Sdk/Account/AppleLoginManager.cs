/*
 * Plugs Apple into the shared sign-in flow: the base class asks Service, hears from Reports and
 * lets IsProven judge the user.
 */
using Prexel.PluginStructs;

namespace ZorvanSDK.Account;

/// <summary>The player's sign-in with Apple, on devices that know it.</summary>
public class AppleLoginManager : SignInManager<AppleLoginManager>
{
    public bool IsCurrentPlatformSupported => Service != null;
    public bool CanShowAppleLogin => IsCurrentPlatformSupported && !AccountManager.Instance.HasBindApple();

    protected override IUserLogin? Service => SDK.GetInstance().AppleLoginService;
    protected override UserLoginDispatcher Reports => SDK.GetInstance().AppleLoginDispatcher;

    /// <summary>
    /// SignIn gives null for a user who lacks either of the two.
    /// </summary>
    protected override bool IsProven(UserInfo user) => !string.IsNullOrEmpty(user.appleIdentityToken) && !string.IsNullOrEmpty(user.appleAuthorizationCode);
}
