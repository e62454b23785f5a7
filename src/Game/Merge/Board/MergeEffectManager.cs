using System.Numerics;
using GamePool;

/// <summary>Plays the board's small bursts, each for a moment.</summary>
public class MergeEffectManager : Singleton<MergeEffectManager>
{
    const float BombSeconds = 1;

    /// <summary>Above the board, below what is opened over it.</summary>
    const int EffectOrder = 12;
    const int PoolSize = 3;

    SceneObject? root;

    /// <summary>The puff of something that appears, on an element that it follows.</summary>
    public SceneObject? PlayBombEffect(SceneObject parent) => Play(ObjectPoolName.CommonOpen, parent, BombSeconds);

    /// <summary>The puff of something that appears, at a place in the world.</summary>
    public void PlayBombEffect(Vector3 position) => PlayEffect(ObjectPoolName.CommonOpen, position, BombSeconds);

    /// <summary>Shows a pooled effect at a place in the world for so many seconds.</summary>
    public void PlayEffect(string poolName, Vector3 position, float seconds)
    {
        if (Play(poolName, EffectRoot, seconds) is { } effect)
            effect.Position = position;
    }

    SceneObject EffectRoot
    {
        get
        {
            if (root.Exists())
                return root;
            root = new SceneObject("MergeEffectRoot", UIRoot.Instance.mUIRoot) { Layer = Interface.Layer };
            root.MakeRect().Stretch();
            root.Add<Canvas>().Order = EffectOrder;
            return root;
        }
    }

    static SceneObject? Play(string poolName, SceneObject parent, float seconds)
    {
        var pools = ObjectPoolManager.Instance;
        pools.CreatePool(poolName, PoolSize, ObjectPoolDelegate.CreateGameItem);
        if (pools.Spawn(poolName) is not { } effect)
            return null;
        effect.SetParent(parent, Placing.Reset);
        effect.ActiveSelf = false;
        effect.ActiveSelf = true;
        Runtime.Current.Timers.After(seconds, () => pools.DeSpawn(poolName, effect));
        return effect;
    }
}
