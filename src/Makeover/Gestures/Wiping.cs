namespace MiniGame;

/// <summary>Clears the dirt below a finger that rubs, patch by patch: every part that the step's clips let fade away in the end.</summary>
public sealed class Wiping
{
    /// <summary>As far around the finger it reaches, in world units.</summary>
    const float Reach = 0.62f;

    /// <summary>The way under the finger after which a patch is gone.</summary>
    const float WayOfPatch = 1.1f;

    sealed record Patch(Puppet Figure, string Slot)
    {
        internal float Left = 1;
    }

    readonly List<Patch> patches = [];
    Vector2 last;

    public Wiping(AsmrLevel level, TableAsmrStepNew step)
    {
        foreach (var (path, name) in step.spinePath.Zip(step.spineAnimName))
            if (level.gameObject.Find(path)?.Get<Puppet>() is { Rig: { } rig } figure && rig.Find(name) is { } clip)
                patches.AddRange(clip.Tracks.Where(track => track.Kind == TrackKind.Fade && track.At(0).X > 0 && track.At(clip.Length).X <= 0).Select(track => new Patch(figure, track.Part)));
    }

    /// <summary>Goes on to a point of the world from where the finger was, or begins there.</summary>
    public void Rub(Vector2 finger, bool isBeginning)
    {
        if (isBeginning)
            last = finger;
        var way = Vector2.Distance(last, finger);
        foreach (var patch in patches)
            if (way > 0 && patch.Left > 0 && patch.Figure.PlaceOf(patch.Slot) is { } place && DistanceTo(place.AsVector2(), last, finger) < Reach)
            {
                patch.Left = Math.Max(0, patch.Left - Math.Min(way, Reach * 2) / WayOfPatch);
                patch.Figure.Tint(patch.Slot, Color.White with { A = patch.Left });
            }
        last = finger;
    }

    /// <summary>From a point to the nearest one of a line.</summary>
    static float DistanceTo(Vector2 point, Vector2 from, Vector2 to)
    {
        var way = to - from;
        var part = way == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(point - from, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(point, from + way * part);
    }
}
