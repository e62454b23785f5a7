namespace Decoration;

/// <summary>Dust, leaves and sparkles that go off where something is restored.</summary>
public class RuntimeEffectManager : Manager<RuntimeEffectManager>
{
    const int Ahead = 2;
    const float Seconds = 2;

    static readonly Dictionary<string, string> pools = new()
    {
        ["vexLeaf01"] = ObjectPoolName.vexLeaf01,
        ["vexLeaf02"] = ObjectPoolName.vexLeaf02,
        ["vexSmoke"] = ObjectPoolName.vexSmoke,
        ["vexFlower"] = ObjectPoolName.vexFlower,
        ["vexClean"] = ObjectPoolName.vexClean,
    };

    /// <summary>Makes some of each ahead.</summary>
    public static void InitEffect()
    {
        foreach (var pool in pools.Values)
            ObjectPoolManager.Instance.CreatePool(pool, Ahead, ObjectPoolDelegate.CreateGameItem);
    }

    /// <summary>Lets an effect go off, from its beginning. An unknown name does nothing.</summary>
    public void PlayEffect(SceneObject root, string effectName)
    {
        if (!pools.TryGetValue(effectName, out var pool) || ObjectPoolManager.Instance.Spawn(pool) is not { } effect)
            return;
        effect.ActiveSelf = false;
        effect.SetParent(root, Placing.Reset);
        effect.Rotation = Quaternion.Identity;
        effect.ActiveSelf = true;
        After(Seconds, () => ObjectPoolManager.Instance.DeSpawn(pool, effect));
    }
}
