namespace Prexel;

/// <summary>
/// Starts the plug-ins of outside services once, in a fixed order, those that the plug-in configuration names. One that fails
/// or is missing leaves its property null and holds up none of the others.
/// </summary>
public sealed partial class SDK
{
    static readonly PerRuntime<SDK> instance = new(() => new SDK());

    bool m_Initialized;

    /// <summary>Hears the Facebook plug-in, whether or not that starts.</summary>
    public UserLoginDispatcher loginDispatcher { get; } = new();
    public IUserLogin? loginService { get; private set; }

    /// <summary>Hears the sign-in with Apple, whether or not the device knows it.</summary>
    public UserLoginDispatcher AppleLoginDispatcher { get; } = new();
    public IUserLogin? AppleLoginService => OutsideServices.Instance.Apple;

    public AdsEventDispatcher? m_AdsDispather { get; private set; }
    public AdsManager? m_AdsManager { get; private set; }
    public AdjustPlugin? adjustPlugin { get; private set; }
    public FirebasePlugin? firebasePlugin { get; private set; }

    /// <summary>The analytics plug-in once it has started.</summary>
    public IDataStatProvider? firebase { get; private set; }

    /// <summary>Buys what costs money; null before the start.</summary>
    public IAPManager? iapManager { get; private set; }

    static PluginsInfoManager Config => PluginsInfoManager.Instance;

    public static SDK GetInstance() => instance.Value;

    public void Initialize(bool isLowPowerDevice)
    {
        if (m_Initialized)
            return;
        m_Initialized = true;
        DeepLinkPlugin.Instance.Init();
        if (Config.UsePlugin(Constants.FireBase))
            Try("Firebase初始化失败 原因：", () =>
            {
                firebasePlugin = new();
                firebasePlugin.Initialize();
                firebase = firebasePlugin;
            });
        if (Config.UsePlugin(Constants.FaceBook))
            Try("Facebook初始化失败 原因：", () =>
            {
                var service = new FacebookSDKPlugin();
                service.Initialize();
                loginService = service;
            });
        if (Config.UsePlugin(Constants.Adjust))
            Try("Adjust初始化失败 原因：", () =>
            {
                adjustPlugin = new();
                adjustPlugin.Initialize();
            });
        if (Config.UsePlugin(Constants.APT))
            new APTPlugin().Initialize();
        m_AdsDispather = new();
        Try("广告系统初始化失败 原因：", () =>
        {
            m_AdsManager = AdsManager.Instance;
            m_AdsManager.Initialize(isLowPowerDevice);
        });
        Try("IAP初始化失败 原因：", () => iapManager = new());
    }

    static void Try(string failure, Action start)
    {
        try { start(); }
        catch (Exception error) { Log.Error($"{failure}{error}"); }
    }
}
