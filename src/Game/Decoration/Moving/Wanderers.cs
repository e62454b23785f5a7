namespace Deco.Moveable;

/// <summary>Animals that roam the stretches of their object, rest where these meet, and look where they go.</summary>
public class Wanderers : Component
{
    readonly List<Wanderer> all = [];

    /// <summary>The path of the template that each of them is made from.</summary>
    [Field] public string Template { get; set; } = "";
    [Field] public int Count { get; set; }
    [Field] public float Speed { get; set; } = 1;

    protected override void Started()
    {
        var segments = Object.Get<PathInfo>()!._segmentLists;
        for (var i = 0; i < Count; i++)
        {
            var wanderer = new Wanderer(Template, segments, Speed);
            wanderer.LoadGraphic(Object);
            wanderer.Begin(segments[i * segments.Count / Count].p1);
            all.Add(wanderer);
        }
    }

    protected override void Updated()
    {
        foreach (var wanderer in all)
        {
            wanderer.Update(Time.Delta);
            wanderer.Graphic.update(Time.Delta);
        }
    }

    protected override void Destroyed() => all.ForEach(static wanderer => wanderer.UnloadGraphic());
}

/// <summary>A single wanderer: it walks somewhere, rests there, and walks on.</summary>
sealed class Wanderer : DecoMovable<WandererGraphic>
{
    const int LongestRest = 7;

    float rest;

    internal Wanderer(string template, IReadOnlyList<PathSegment> segments, float speed) =>
        (Graphic, Segments, MoveSpeed) = (new(template), segments, speed);

    public override void Update(float deltaTime)
    {
        if (!IsLiving || (rest -= deltaTime) > 0)
            return;
        updateMoving(deltaTime);
        if (!HasArrived)
            return;
        rest = Chance.Range(0, LongestRest);
        moveNext(exceptionRequiredForce: false);
    }

    /// <summary>Puts it to a point and lets it go.</summary>
    internal void Begin(PathPoint at)
    {
        Graphic.SetPosition(at.Position);
        if (selectNextSegment(at, exceptPoint: null, exceptionRequiredForce: false))
            Status = LiveStatus.Living;
    }

    protected override bool movableTest(PathSegment segment, PathPoint beginPoint, PathPoint? exceptPoint)
    {
        var other = segment.p1 == beginPoint ? segment.p2 : segment.p2 == beginPoint ? segment.p1 : null;
        return other is { _closeForWander: false } && other != exceptPoint;
    }
}

/// <summary>A picture that looks to the left, and to the right when it goes there.</summary>
sealed class WandererGraphic(string template) : DecoMovableGraphic
{
    bool isLeft = true;

    public override string PREFAB_PATH => template;

    public override bool SetDirection(bool isLeft, bool isFront)
    {
        var hasTurned = this.isLeft != isLeft;
        this.isLeft = isLeft;
        return hasTurned;
    }

    public override void PlayMoving() => gameObject!.LocalScale = new(isLeft ? 1 : -1, 1, 1);
}
