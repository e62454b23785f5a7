using ZorvanSDK;

namespace Framework;

/// <summary>Brings up the SDK: its log, its table folder and the hub of scene-object events.</summary>
public class SDKManagerPack : GlobalSystem<SDKManagerPack>, IInitable
{
    readonly SceneObject _go = GameObjectFactory.Create(true);

    public void Init()
    {
        DebugUtil.LogEnable = true;
        _go.Name = typeof(SDKManagerPack).FullName!;
        _go.Add<SceneObjectSubject>();
        TableManager.Instance.InitLocation("configs/room");
        TableManager.Prepare();
    }

    public void Release() => GameObjectFactory.Destroy(_go);
}
