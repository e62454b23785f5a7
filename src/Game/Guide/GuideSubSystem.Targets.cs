/// <summary>What steps can point at. The window that a thing belongs to registers it.</summary>
public partial class GuideSubSystem
{
    const string TARGET_DEFAULT_KEY = "Empty";

    readonly Dictionary<GuideTargetType, Dictionary<string, SceneObject>> _targetCacheDic = [];
    readonly Dictionary<GuideTargetType, IReadOnlyList<SceneObject>> _moveTargetCacheDic = [];
    readonly Dictionary<GuideTargetType, Dictionary<string, IReadOnlyList<SceneObject>>> _topLayerDic = [];

    /// <param name="moveToTarget">Where the hand moves to from the target.</param>
    /// <param name="targetParam">Tells several targets of a kind apart.</param>
    /// <param name="isReplace">Takes the place of an earlier target with the same name, also while that is still there.</param>
    /// <param name="topLayer">What stands out over the darkness instead of being seen through a hole in it.</param>
    public void RegisterTarget(GuideTargetType targetType, SceneObject target, SceneObject? moveToTarget = null, string? targetParam = null,
        bool isReplace = true, params IReadOnlyList<SceneObject> topLayer) =>
        RegisterTarget(targetType, target, moveToTarget == null ? [] : [moveToTarget], targetParam, isReplace, topLayer);

    /// <summary>For a target with several places, over which the hand hops.</summary>
    public void RegisterTarget(GuideTargetType targetType, SceneObject target, IReadOnlyList<SceneObject> moveToTargets, string? targetParam = null,
        bool isReplace = true, params IReadOnlyList<SceneObject> topLayer)
    {
        isReplace |= GetTarget(targetType, targetParam) == null;
        _moveTargetCacheDic[targetType] = moveToTargets;
        Keep(_targetCacheDic, targetType, targetParam, target, isReplace);
        Keep(_topLayerDic, targetType, targetParam, topLayer, isReplace);
    }

    public void ClearTarget(GuideTargetType targetType)
    {
        _targetCacheDic.Remove(targetType);
        _moveTargetCacheDic.Remove(targetType);
    }

    /// <summary>The target, or null when there is none any more.</summary>
    public SceneObject? GetTarget(GuideTargetType targetType, string? param = null) =>
        Find(_targetCacheDic, targetType, param) is { } target && target.Exists() ? target : null;

    public IReadOnlyList<SceneObject> GetTopLayers(GuideTargetType targetType, string? param = null) => Find(_topLayerDic, targetType, param) ?? [];
    public IReadOnlyList<SceneObject> GetMoveTarget(GuideTargetType targetType) => _moveTargetCacheDic.GetValueOrDefault(targetType) ?? [];

    static void Keep<T>(Dictionary<GuideTargetType, Dictionary<string, T>> all, GuideTargetType type, string? param, T thing, bool isReplace)
    {
        if (!all.TryGetValue(type, out var named))
            all.Add(type, named = []);
        var key = string.IsNullOrEmpty(param) ? TARGET_DEFAULT_KEY : param;
        if (isReplace || !named.ContainsKey(key))
            named[key] = thing;
    }

    static T? Find<T>(Dictionary<GuideTargetType, Dictionary<string, T>> all, GuideTargetType type, string? param) where T : class =>
        all.GetValueOrDefault(type)?.GetValueOrDefault(string.IsNullOrEmpty(param) ? TARGET_DEFAULT_KEY : param);
}
