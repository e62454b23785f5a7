namespace TMatch;

/// <summary>All things of a level: those on the deck and on the bench, and those that are gone.</summary>
public sealed class TMatchItemSystem : GlobalSystem<TMatchItemSystem>, IInitable, ILateUpdatable
{
    /// <summary>The bit of the layer on which things are met.</summary>
    public const uint Layer = 1 << 9;

    const float SecondsBetweenChecks = 3;

    /// <summary>Half a fingertip, in world units. A tap into a hole takes the thing if its rim is no farther away, on all sides.</summary>
    const float Fingertip = 0.24f;

    /// <summary>How many points are tried on each side, from the tap to the edge of the fingertip.</summary>
    const int Steps = 3;

    readonly List<TMatchBaseItem> items = [];
    readonly List<TMatchBaseItem> collectItems = [];
    float keepPositionDeltaTime;

    /// <summary>On the deck and on the bench, in the order in which they were made.</summary>
    public IReadOnlyList<TMatchBaseItem> Items => items;

    public void Init() { }

    public void Release()
    {
        foreach (var item in items.Concat(collectItems))
            item.Obj.Destroy();
        items.Clear();
        collectItems.Clear();
    }

    /// <summary>Adds a thing to the heap.</summary>
    /// <param name="layout">The layer that it begins to fall from; 0 for its own.</param>
    public TMatchBaseItem Create(int itemId, int layout = 0)
    {
        var item = new TMatchBaseItem(itemId);
        var stage = TMatchEnvSystem.Instance;
        item.RandomPos(stage.SceneRandomPosMin, stage.SceneRandomPosMax, layout);
        items.Add(item);
        return item;
    }

    public void LateUpdate(float deltaTime)
    {
        keepPositionDeltaTime += deltaTime;
        if (keepPositionDeltaTime < SecondsBetweenChecks)
            return;
        keepPositionDeltaTime = 0;
        foreach (var item in items)
            item.KeepPositionInSceneBound();
    }

    /// <summary>Waits the whole time before the next look for things that have left the deck.</summary>
    public void BeginCheck() => keepPositionDeltaTime = 0;

    /// <summary>
    /// The thing that is seen first along a ray. Its picture decides: where that is clear, the ray goes on, but not through a
    /// small hole, as a doughnut has. A ray that meets no picture at all means the nearest thing around it.
    /// </summary>
    public TMatchBaseItem? FindItem(Ray ray)
    {
        TMatchBaseItem? nearest = null, seen = null;
        var least = float.MaxValue;
        foreach (var hit in Runtime.Current.Physics.CastAll(ray, 100, Layer))
        {
            if (items.Find(item => item.Obj == hit.Object) is not { } item)
                continue;
            nearest ??= item;
            if ((item.DistanceAlong(ray) ?? DistanceToRim(item, ray)) is not { } distance || distance >= least)
                continue;
            (seen, least) = (item, distance);
        }
        return seen ?? nearest;
    }

    /// <summary>How far along a ray a thing lies that is close around it on all sides; null for any other.</summary>
    static float? DistanceToRim(TMatchBaseItem item, Ray ray)
    {
        var eye = TMatchEnvSystem.Instance.Camera.Object;
        var nearest = float.MaxValue;
        foreach (var side in (ReadOnlySpan<Vector3>)[eye.Right, -eye.Right, eye.Up, -eye.Up])
        {
            float? rim = null;
            for (var step = 1; step <= Steps && rim == null; step++)
                rim = item.DistanceAlong(ray with { Origin = ray.Origin + side * (Fingertip * step / Steps) });
            if (rim == null)
                return null;
            nearest = Math.Min(nearest, rim.Value);
        }
        return nearest;
    }

    /// <summary>Where on the screen a finger reaches a thing; null while others lie all over it.</summary>
    public Vector2? FindPlace(TMatchBaseItem item)
    {
        const float side = 0.3f;
        var camera = TMatchEnvSystem.Instance.Camera;
        foreach (var point in (ReadOnlySpan<Vector3>)[default, new(-side, 0, 0), new(side, 0, 0), new(0, 0, -side), new(0, 0, side)])
        {
            var place = camera.ToScreen(item.Obj.PointToWorld(point)).AsVector2();
            if (FindItem(camera.RayThrough(place)) == item)
                return place;
        }
        return null;
    }

    /// <summary>Takes a thing out of the game.</summary>
    public void CollectItem(TMatchBaseItem item)
    {
        item.Obj.ActiveSelf = false;
        if (items.Remove(item))
            collectItems.Add(item);
    }
}
