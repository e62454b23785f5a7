namespace Framework;

/// <summary>Brings up the SDK: the loading and downloading of assets, its table folder and the hub of scene-object events.</summary>
public class SDKManagerPack : GlobalSystem<SDKManagerPack>, IInitable, IStart
{
    readonly SceneObject _go = GameObjectFactory.Create(true);

    public void Init()
    {
        _go.Name = typeof(SDKManagerPack).FullName!;
        _go.Add<SceneObjectSubject>();
        _ = ResourcesManager.Instance;
        TableManager.Instance.InitLocation("configs/room");
        DownloadManager.Instance.SetMaxDownloadsCount(1);
        SDK.GetInstance().Initialize(isLowPowerDevice: false);
    }

    public void Start()
    {
        if (!Gameplay.NetworkSubSystem.Instance.UseNetwork)
            VersionManager.Instance.StartOfflineMode();
    }

    public void Release() => GameObjectFactory.Destroy(_go);
}
