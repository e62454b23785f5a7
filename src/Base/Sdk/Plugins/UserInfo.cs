namespace Prexel.PluginStructs;

/// <summary>Who signed in with an outside account.</summary>
public sealed partial class UserInfo
{
    public string userId = "";
    public string userName = "";
    public string userToken = "";
    public string email = "";

    /// <summary>One of the login states of <see cref="Constants"/>.</summary>
    public int status;
    public int[] userPermissions = [];
    public string? appleIdentityToken;
    public string? appleAuthorizationCode;
}
