/// <summary>The puff out of which things appear.</summary>
public class MergeEffectManager : Singleton<MergeEffectManager>
{
    const float Seconds = 1;

    /// <summary>Plays it on an element, which it follows; null while there is no pool for it.</summary>
    public SceneObject? PlayBombEffect(SceneObject parent)
    {
        if (FlyGameObjectManager.SpawnGameObject(parent, ObjectPoolName.CommonOpen) is not { } effect)
            return null;
        Runtime.Current.Timers.After(Seconds, () => ObjectPoolManager.Instance.DeSpawn(ObjectPoolName.CommonOpen, effect));
        return effect;
    }

    /// <summary>Plays it at a place in the world.</summary>
    public void PlayBombEffect(Vector3 position) => FlyGameObjectManager.Instance.PlayEffect(ObjectPoolName.CommonOpen, position, Seconds);
}
