public enum VersionStatus { RELEASE, DEBUG, LOCAL }

/// <summary>
/// The settings of the build: addresses, time-outs and switches, each server in a release and a test variant. Secrets are
/// no part of them: <see cref="Secrets"/> brings those of this installation.
/// </summary>
public class ConfigurationController
{
    public const string ConfigurationControllerPath = "Settings/ConfigurationController";

    static readonly PerRuntime<ConfigurationController> instance = new(Load);

    public VersionStatus version = VersionStatus.DEBUG;
    public string API_Config_Class_Name = "";
    public string API_Server_URL_Release = "";
    public int API_Server_Timeout_Release = 15;
    public string API_Server_URL_Beta = "";
    public int API_Server_Timeout_Beta = 15;
    public bool Socket_IO_Enabled;
    public string Res_Server_URL_Release = "";
    public string Res_Server_URL_Beta = "";
    public bool kUserPermissionLoginToken = true;
    public bool kUserPermissionBasicInfo = true;
    public bool kUserPermissionPublish;
    public bool kUserPermissionFriendList = true;

    /// <summary>Where pictures of Facebook users come from; empty for nowhere.</summary>
    public string FacebookGraphURL = "";
    public string PrivacyPolicyURL = "";
    public string TermsOfServiceURL = "";

    /// <summary>The key that checks the signatures of patches: an ECDSA public key in DER, as Base64. Without it no patch counts.</summary>
    public string PatchPublicKey = "";

    /// <summary>The game has a server of its own, which no other device reaches.</summary>
    public bool IsServerOwn { get; set; }

    public static ConfigurationController Instance => instance.Value;

    public bool IsRelease => version == VersionStatus.RELEASE;
    public string APIServerURL => IsRelease ? API_Server_URL_Release : API_Server_URL_Beta;
    public string APIServerSecret => IsRelease ? Secrets.Instance.API_Server_Secret_Release : Secrets.Instance.API_Server_Secret_Beta;
    public int APIServerTimeout => IsRelease ? API_Server_Timeout_Release : API_Server_Timeout_Beta;
    public string ResServerURL => IsRelease ? Res_Server_URL_Release : Res_Server_URL_Beta;
    public string APIConfigClassName => API_Config_Class_Name;
    public bool SocketIOEnabled => Socket_IO_Enabled;

    /// <summary>Uses this server, whatever the settings name: its address, and that of its content files with a slash at its end.</summary>
    public void UseServer(string address, string contentAddress)
    {
        API_Server_URL_Release = API_Server_URL_Beta = address;
        Res_Server_URL_Release = Res_Server_URL_Beta = contentAddress;
    }

    static ConfigurationController Load()
    {
        var text = Runtime.Current.Assets.Load<TextFile>(ConfigurationControllerPath)
            ?? throw new InvalidDataException($"The settings \"{ConfigurationControllerPath}\" are missing. Build the content again.");
        return Json.Read<ConfigurationController>(text.Text);
    }
}
