namespace Willowmend.Engine;

/// <summary>Fades an object with all below it, as a part of what its pictures show at rest.</summary>
sealed class Fader
{
    readonly List<(ITinted Thing, float RestAlpha)> pictures = [];

    internal Fader(SceneObject thing)
    {
        foreach (var picture in thing.GetAllBelow<ITinted>(hidden: true))
            pictures.Add((picture, picture.Color.A == 0 ? 1 : picture.Color.A));
    }

    internal float Alpha
    {
        set
        {
            foreach (var (thing, rest) in pictures)
                thing.Color = thing.Color.WithAlpha(rest * value);
        }
    }
}
