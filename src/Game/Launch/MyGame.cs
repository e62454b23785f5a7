/// <summary>The game's root: owns all sub-systems and brings them up in their order.</summary>
public class MyGame
{
    /// <summary>What is made ahead, so that nothing stutters when it first shows.</summary>
    static readonly (string Name, int Count)[] pools =
    [
        (ObjectPoolName.CommonTrail, 10),
        (ObjectPoolName.CommonHintStars, 10),
        (ObjectPoolName.MergeItem, 3),
        (ObjectPoolName.CommonNum, 1),
        (ObjectPoolName.CommonBgEffect, 3),
        (ObjectPoolName.CommonOpen, 3),
        (ObjectPoolName.ShopItemNomalPath, 6),
        (ObjectPoolName.ShopItemExchangePath, 6),
        (ObjectPoolName.ShopItemDailyPath, 6),
        (ObjectPoolName.ShopItemFlashPath, 6),
        (ObjectPoolName.ShopItemBundleNomalPath, 6),
        (ObjectPoolName.TaskAssistBundlePath, 2),
        (ObjectPoolName.FishBundlePath, 1),
        (ObjectPoolName.MergePackageUnit, 30),
        (ObjectPoolName.vfx_ComboMerge_01, 1),
        (ObjectPoolName.vfx_ComboMerge_02, 1),
        (ObjectPoolName.vfx_ComboMerge_03, 1),
        (ObjectPoolName.vfx_ComboMerge_04, 1),
    ];

    readonly SubSystemManager _subSystemManager = new();

    /// <summary>The first half, before anything is loaded.</summary>
    public void Init()
    {
        _subSystemManager.Init();
        _InitSubSystems();
        AccountManager.Instance.Init();
        SettingManager.Instance.Init();
        LocalizationManager.Instance.MatchLanguage();
        Runtime.Current.Input.TakesManyTouches = false;
    }

    /// <summary>The second half: runs when loading ends, and again after a login. Every step may run twice.</summary>
    public void InitManager(bool isLogin)
    {
        UserGroupManager.Instance.Init();
        if (isLogin && !AdConfigManager.Instance.IsRemote)
            ConfigHubManager.Instance.Init();
        InitObjPool();
    }

    public void Start() => _subSystemManager.Start();
    public void Update() => _subSystemManager.Update(Time.Delta);
    public void OnApplicationPause(bool pauseStatus) => _subSystemManager.OnApplicationPause(pauseStatus);
    public void Release() => _subSystemManager.Release();

    /// <summary>The order counts: each is initialised as it is added, and released in the reverse order.</summary>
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
        _subSystemManager.AddSubSystem<DownloadRecorder>();
        _subSystemManager.AddSubSystem<AppleAccountSubSystem>();
        _subSystemManager.AddSubSystem<DecoManager>();
        _subSystemManager.AddSubSystem<GameplayInfoManager>();
        _subSystemManager.AddSubSystem<UserData>();
        _subSystemManager.AddSubSystem<GuideSubSystem>();
    }

    /// <summary>Makes ahead what flies and sparkles. What is there already stays.</summary>
    public static void InitObjPool()
    {
        var portraits = TaskConfigManager.Instance.taskHeadSpines.Select(head => (string.Format(ObjectPoolName.PortraitSpine, head.spineName), 1));
        foreach (var (name, count) in pools.Concat(portraits))
            if (Runtime.Current.Assets.Has<Template>(name))
                ObjectPoolManager.Instance.CreatePool(name, count, ObjectPoolDelegate.CreateGameItem);
    }
}
