namespace Decoration;

/// <summary>Walks a way of <see cref="PathMapConfigManager"/> round and round, with whatever stands on its object.</summary>
public class PathMoveLogic : Component
{
    const float PointsPerSecond = 60;

    IReadOnlyList<RT_PathSegment> segments = [];
    int segment, point;
    double waited;
    double due;
    float depth;
    Vector3 home;

    [Field] public string _pathId { get; set; } = "";

    /// <summary>Looks where it goes; otherwise it only turns on the screen.</summary>
    [Field] public bool _is3DWorld { get; set; }

    /// <summary>It stands between two stretches.</summary>
    internal bool IsResting => segments.Count > 0 && point == 0 && waited < Now._waitTime;

    RT_PathSegment Now => segments[segment];

    /// <summary>What all ways lie on. It is put aside while the player is elsewhere, and the walk goes on there.</summary>
    Vector3 Ground => Object.Parent?.Position ?? default;

    protected override void Created()
    {
        segments = [.. PathMapConfigManager.Instance.GetPathInfo(_pathId)?._segmentLists.Where(static one => one._points.Count > 0) ?? []];
        if (segments.Count > 0)
            Object.Position = Now._points[0].Vector;
        depth = Object.Position.Z;
        home = Ground;
    }

    protected override void Updated()
    {
        // Most ways wait for somebody to walk them.
        if (segments.Count == 0 || Object.Children.Count == 0 && Object.Get<Renderer>() == null)
            return;
        if (IsResting)
        {
            waited += Time.Delta;
            Play(Now._defaultAnimName);
            return;
        }
        Play(Now._playAnimName);
        for (due += Time.Delta * PointsPerSecond; due >= 1; due--)
            if (!Step())
                return;
    }

    /// <summary>Goes on by one point; false at the end of a stretch.</summary>
    bool Step()
    {
        if (point == 0)
            foreach (var child in Object.Children)
                child.LocalAngles = Now._rotateAngle.Vector;
        var (from, to) = (Object.Position, (Now._points[point].Vector with { Z = depth }) + Ground - home);
        Object.Position = to;
        Object.Rotation = !Now._autoRotation ? Quaternion.Identity
            : !_is3DWorld ? Angles.ToRotation(new(0, 0, Now._points[point]._angle))
            : to == from ? Quaternion.Identity : Angles.Look(to - from);
        if (++point < Now._points.Count)
            return true;
        (segment, point, waited) = ((segment + 1) % segments.Count, 0, 0);
        return false;
    }

    /// <summary>What stands on the walker may have come only now, or has done the same once by itself.</summary>
    void Play(string clip)
    {
        if (clip.IsEmptyString() || Object.GetBelow<Puppet>() is not { } puppet || puppet.Current is { Loops: true } now && now.Clip?.Name == clip)
            return;
        puppet.Play(clip, loops: true);
    }
}
