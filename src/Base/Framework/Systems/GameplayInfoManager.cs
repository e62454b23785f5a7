namespace Framework;

/// <summary>Knows what the scene objects that can be touched in the world stand for.</summary>
public class GameplayInfoManager : GlobalSystem<GameplayInfoManager>
{
    public class GameplayInfo
    {
        public enum GameInfoType { Unit, MatNode }

        public int id;
        public GameInfoType type;
    }

    readonly Dictionary<int, GameplayInfo> _infos = new(32);

    public void Register(int gameObjectId, GameplayInfo info) => _infos.Add(gameObjectId, info);
    public void UnRegister(int gameObjectId) => _infos.Remove(gameObjectId);

    /// <summary>Looks at an object and its parents, so many levels in all.</summary>
    public GameplayInfo? QueryByTransform(SceneObject? transform, int queryDeep)
    {
        for (var at = transform; at.Exists() && queryDeep-- > 0; at = at.Parent)
            if (_infos.TryGetValue(at.Id, out var info))
                return info;
        return null;
    }

    /// <summary>Looks in the same way at the nearest thing that a ray meets.</summary>
    /// <param name="layerMask">One bit for each layer number on which things can be met.</param>
    public GameplayInfo? QueryByRaycast(Ray ray, uint layerMask, float maxDistance, int queryDeep) =>
        QueryByTransform(Runtime.Current.Physics.Cast(ray, maxDistance, layerMask)?.Object, queryDeep);
}
