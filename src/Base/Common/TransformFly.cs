/// <summary>Sends copies of a thing one after the other along a curve to a goal.</summary>
public static class TransformFly
{
    const float Gap = 0.1f;

    /// <summary>To which side the curve leans.</summary>
    public enum ControlType { Left, Right, Custom }

    /// <summary>How many fly, how long the first one takes, and how large they arrive.</summary>
    public readonly record struct FlyData(int objCount, float duration, ControlType controlType = ControlType.Left, float scaleTo = 1)
    {
        public static FlyData defaultOne => new(3, 0.5f);
    }

    /// <summary>
    /// Lets copies of a template fly to a goal, which may move meanwhile. Each is told of by its number when it arrives.
    /// Answers the seconds until all are there.
    /// </summary>
    public static float FlyToTargetTransform(Vector3 source, SceneObject target, SceneObject template, SceneObject? parent, FlyData data, Action<int>? arrived = null)
    {
        var control = ControlOf(source, target.Position, data);
        return SendCopies(template, parent, source, data, (copy, seconds) => copy.FlyTo(target, control, seconds), arrived);
    }

    /// <summary>The same to a place in the world.</summary>
    public static float FlyToTargetPos(Vector3 source, Vector3 target, SceneObject template, SceneObject? parent, FlyData data, Action<int>? arrived = null)
    {
        var control = ControlOf(source, target, data);
        return SendCopies(template, parent, source, data, (copy, seconds) => copy.FlyTo(target, control, seconds), arrived);
    }

    /// <summary>Lets the thing itself fly to a place in the world, where it is destroyed.</summary>
    public static float FlyToTargetPosByOne(Vector3 source, Vector3 target, SceneObject thing, FlyData data, Action<int>? arrived = null)
    {
        var control = ControlOf(source, target, data);
        Send(thing, source, data, data.duration, (one, seconds) => one.FlyTo(target, control, seconds), () => arrived?.Invoke(0));
        return data.duration;
    }

    /// <summary>The point that bends a flight: beside the middle of the way, or at random below it.</summary>
    public static Vector2 getControlType(Vector3 source, Vector3 target, ControlType type)
    {
        var from = new Vector2(source.X, source.Y);
        var way = new Vector2(target.X, target.Y) - from;
        if (type == ControlType.Custom)
            return from + new Vector2(Chance.Range(way.X, way.X * 0.5f), -Chance.Range(way.Y / 3, way.Y * 0.5f));
        var middle = from + way / 2;
        var lean = new Vector2(way.Y, -way.X) - middle;
        return lean == Vector2.Zero ? middle
            : type == ControlType.Right ? middle - Vector2.Normalize(lean)
            : middle + lean / Math.Max(1, lean.Length());
    }

    static Vector3 ControlOf(Vector3 source, Vector3 target, FlyData data) => new(getControlType(source, target, data.controlType), source.Z);

    static float SendCopies(SceneObject template, SceneObject? parent, Vector3 source, FlyData data, Func<SceneObject, float, Tween> fly, Action<int>? arrived)
    {
        for (var i = 0; i < data.objCount; i++)
        {
            var number = i;
            Send(template.CopyLooks(parent), source, data, data.duration + Gap * i, fly, () => arrived?.Invoke(number));
        }
        return data.duration + Gap * data.objCount;
    }

    static void Send(SceneObject thing, Vector3 source, FlyData data, float seconds, Func<SceneObject, float, Tween> fly, Action arrived)
    {
        thing.Position = source;
        thing.ActiveSelf = true;
        if (data.scaleTo != 1)
            thing.ScaleTo(data.scaleTo, seconds);
        fly(thing, seconds).Ease(Ease.Linear).WhenDone(() =>
        {
            thing.Destroy();
            arrived();
        });
    }
}
