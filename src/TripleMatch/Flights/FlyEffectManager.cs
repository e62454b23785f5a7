namespace TMatch;

/// <summary>Flies copies of a thing, or the thing itself, from one place to another that may move meanwhile.</summary>
public sealed partial class FlyEffectManager : Manager<FlyEffectManager>
{
    const float BetweenObjects = 0.15f, HitSeconds = 0.5f;

    /// <summary>Returns the seconds until the last one is there.</summary>
    /// <param name="hitObj">What shows for a moment where one arrives.</param>
    /// <param name="cb">Called once, after the last one, also when it is cut short.</param>
    /// <param name="needInstantiate">Flies copies. They are gone afterwards; the thing itself stays where it arrives.</param>
    public float Fly(SceneObject srcTransform, SceneObject destTransform, SceneObject flyObj, SceneObject? hitObj = null, SceneObject? parent = null, Action? cb = null,
        int objCount = 1, float duration = 0.5f, bool needInstantiate = true, float scaleFrom = 1, float scaleTo = 1)
    {
        var (from, to) = (srcTransform.Position, destTransform.Position);
        return flyTransform(srcTransform, destTransform, from + (to - from) * new Vector3(Chance.Range(-0.6f, 0.6f), Chance.Range(0.2f, 0.9f), 0),
            flyObj, hitObj, parent, cb, objCount, duration, needInstantiate, scaleFrom, scaleTo);
    }

    /// <summary>The same on a way that a point bends.</summary>
    public float flyTransform(SceneObject sourceTransform, SceneObject targetPos, Vector3 controlTransform, SceneObject flyObj, SceneObject? hitObj, SceneObject? parent, Action? cb,
        int objCount, float duration, bool needInstantiate, float scaleFrom, float scaleTo)
    {
        if (objCount < 1)
            cb?.Invoke();
        for (var i = 0; i < objCount; i++)
        {
            var thing = needInstantiate ? flyObj.Copy(parent) : flyObj;
            thing.ActiveSelf = true;
            (thing.Position, thing.LocalScale) = (sourceTransform.Position, new(scaleFrom));
            thing.ScaleTo(scaleTo, duration);
            StartRoutine(Land(thing.FlyTo(targetPos, controlTransform, duration + i * BetweenObjects).Ease(Ease.Linear), needInstantiate ? thing : null, hitObj, parent, targetPos, i == objCount - 1 ? cb : null));
        }
        return duration + objCount * BetweenObjects;
    }

    static IEnumerator Land(Tween flight, SceneObject? copy, SceneObject? hitObj, SceneObject? parent, SceneObject goal, Action? action)
    {
        yield return flight;
        if (copy.Exists())
            copy.Destroy();
        if (hitObj.Exists() && goal.Exists())
        {
            var hit = hitObj.Copy(parent);
            hit.Position = goal.Position;
            yield return hit.ScaleTo(1, HitSeconds);
            if (hit.Exists())
                hit.Destroy();
        }
        action?.Invoke();
    }
}
