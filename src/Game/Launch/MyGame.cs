/// <summary>The game's root: owns all sub-systems and brings them up in their order.</summary>
public class MyGame
{
    readonly SubSystemManager _subSystemManager = new();

    /// <summary>The first half, before anything is loaded.</summary>
    public void Init()
    {
        OutsideServices.Instance.Ads ??= new FilmAds();
        _subSystemManager.Init();
        _InitSubSystems();
        AccountManager.Instance.Init();
        HapticsManager.Init();
        SettingManager.Instance.Init();
        LocalizationManager.Instance.MatchLanguage();
        Runtime.Current.Input.TakesManyTouches = false;
    }

    /// <summary>The second half: runs when loading ends, and again after a login. Every step may run twice.</summary>
    public void InitManager(bool isLogin)
    {
        if (isLogin && !AdConfigManager.Instance.IsRemote)
            ConfigHubManager.Instance.Init();
        foreach (var feature in Features.All)
            feature.Welcome();
        Features.FillPools();
    }

    public void Start() => _subSystemManager.Start();
    public void Update() => _subSystemManager.Update(Time.Delta);
    public void OnApplicationPause(bool pauseStatus) => _subSystemManager.OnApplicationPause(pauseStatus);
    public void Release() => _subSystemManager.Release();

    /// <summary>What all features stand on, then theirs. Each is initialised as it is added, and released in the reverse order.</summary>
    void _InitSubSystems()
    {
        if (_subSystemManager.AddGroup("Framework"))
        {
            _subSystemManager.AddSubSystem<CoroutineManager>();
            _subSystemManager.AddSubSystem<SDKManagerPack>();
            _subSystemManager.AddSubSystem<RenderTextureFactory>();
        }
        if (!_subSystemManager.AddGroup("Gameplay"))
            return;
        _subSystemManager.AddSubSystem<GamePauseManager>();
        _subSystemManager.AddSubSystem<StorageSubSystem>();
        _subSystemManager.AddSubSystem<NetworkSubSystem>();
        _subSystemManager.AddSubSystem<FaceBookSubSystem>();
        _subSystemManager.AddSubSystem<DownloadRecorder>();
        _subSystemManager.AddSubSystem<CustomDownloadSubsystem>();
        _subSystemManager.AddSubSystem<AppleAccountSubSystem>();
        foreach (var feature in Features.All)
            feature.AddSystems(_subSystemManager);
        foreach (var feature in Features.All)
        {
            feature.Listen(EventDispatcher.Instance);
            SceneFsm.mInstance.Add(feature);
        }
    }
}
