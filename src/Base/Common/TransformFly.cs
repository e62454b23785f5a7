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
        var control = new Vector3(getControlType(source, target.Position, data.controlType), source.Z);
        for (var i = 0; i < data.objCount; i++)
        {
            var (number, seconds) = (i, data.duration + Gap * i);
            var copy = template.CopyLooks(parent);
            copy.Position = source;
            copy.ActiveSelf = true;
            if (data.scaleTo != 1)
                copy.ScaleTo(data.scaleTo, seconds);
            copy.FlyTo(target, control, seconds).Ease(Ease.Linear).WhenDone(() =>
            {
                copy.Destroy();
                arrived?.Invoke(number);
            });
        }
        return data.duration + Gap * data.objCount;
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
}
