namespace Willowmend.Engine;

/// <summary>
/// Fades an object with all below it, as a part of what it shows at rest: in the interface through its group, in the
/// world picture by picture.
/// </summary>
sealed class Fader
{
    readonly Group? group;
    readonly List<(ITinted Thing, float RestAlpha)> pictures = [];

    internal Fader(SceneObject thing)
    {
        if (thing.Rect != null)
        {
            group = thing.GetOrAdd<Group>();
            return;
        }
        foreach (var picture in thing.GetAllBelow<ITinted>(hidden: true))
            pictures.Add((picture, picture.Color.A == 0 ? 1 : picture.Color.A));
    }

    internal float Alpha
    {
        set
        {
            if (group != null)
                group.Alpha = value;
            foreach (var (thing, rest) in pictures)
                thing.Color = thing.Color.WithAlpha(rest * value);
        }
    }
}
