namespace TMatch;

/// <summary>A thing on the deck. The heap moves it while it lies there; elsewhere it goes where it is sent.</summary>
public sealed partial class TMatchBaseItem
{
    public enum OperStateType
    {
        /// <summary>In the heap. Only there it can be picked.</summary>
        Scene,
        /// <summary>Struck by lightning.</summary>
        Exploed,
        /// <summary>On its way to the bench.</summary>
        SceneToCollectore,
        Collectore,
        /// <summary>On its way out, with two others.</summary>
        Triple,
    }

    public const string Thing = "TMatch/TMatch/Item/Prefabs/Thing";
    public const string Things = "ThingsAtlas";

    /// <summary>How many places are drawn for a new thing in sight. It gets the one farthest from all others.</summary>
    const int Tries = 12;

    /// <summary>How deep a thing may sink into planks and walls for a moment when it hits them hard.</summary>
    static readonly Vector3 give = new(0.2f);

    /// <summary>The heights at which things begin to fall, in sevenths of the room.</summary>
    static readonly Dictionary<int, (int From, int To)> heights = new() { [1] = (0, 1), [2] = (1, 3), [3] = (0, 4), [OnTop] = (6, 7) };

    static readonly PerRuntime<Material> plain = new(static () => new("Custom/TMatch/Diffuse"));
    static readonly PerRuntime<Material> picked = new(MakePicked);

    /// <summary>The layer of what falls onto the heap, and of what lies down on its highest place.</summary>
    public const int OnTop = 999, OnHeap = 4;

    readonly Body body;
    readonly Collider solid;
    readonly MeshRenderer look;
    bool isPicked;

    /// <summary>Makes a thing somewhere in the heap's space.</summary>
    /// <exception cref="InvalidOperationException">The tables or the pictures do not have it.</exception>
    public TMatchBaseItem(int id)
    {
        Id = id;
        Cfg = TMatchConfigManager.Instance.GetItem(id) ?? throw new InvalidOperationException($"There is no thing {id} in the table \"item\".");
        var (mesh, picture) = Read(Cfg, Runtime.Current.Assets);
        Obj = ResourcesManager.Instance.LoadResource<Template>(Thing)!.Make(TMatchEnvSystem.Instance.ItemRoot);
        Obj.Name = Cfg.prefabName;
        Obj.LocalScale = SizeOf(Cfg);
        look = Obj.Find("Look")!.Get<MeshRenderer>()!;
        look.Object.LocalAngles = new(90, 0, 0);
        (look.Mesh, look.Sprite, look.Material) = (mesh, picture, plain.Value);
        body = Obj.Get<Body>()!;
        var hull = Obj.Get<HullCollider>()!;
        hull.Points = ThingShape.Of(mesh);
        solid = hull;
        moves = new() { RanEmpty = Rest };
        AddEffect();
    }

    public int Id { get; }
    public ItemRow Cfg { get; }
    public SceneObject Obj { get; }
    public Sprite? Picture => look.Sprite;
    public OperStateType OperState { get; set; }

    /// <summary>Reads and makes what things of a kind share, from any thread.</summary>
    public static void MakeAhead(ItemRow thing, AssetLibrary assets) => HullCollider.MakeAhead(ThingShape.Of(Read(thing, assets).Mesh), SizeOf(thing));

    /// <summary>Lets things of a kind fall where nobody sees it, from any thread, so that the heap's first step is as quick as any.</summary>
    public static void Rehearse(ItemRow thing, AssetLibrary assets) => PhysicsWorld.Rehearse(ThingShape.Of(Read(thing, assets).Mesh));

    /// <summary>Its own size, and that many times as large.</summary>
    public Vector3 GetRealScale(float expectScale) => SizeOf(Cfg) * expectScale;

    /// <summary>Puts it where there is room, lying flat, as high as its layer says.</summary>
    /// <param name="layer">0 for that of its own row.</param>
    public void RandomPos(Vector3 min, Vector3 max, int layer)
    {
        if (layer == 0)
            layer = Cfg.layer;
        if (layer == OnHeap && HeapBelow(Between(min + new Vector3(1, 0, 1), max - new Vector3(1, 0, 1)), max.Y) is { } place)
            Obj.Position = place with { Y = Math.Clamp(place.Y + 0.5f, min.Y, max.Y) };
        else
            Obj.Position = Enumerable.Range(0, Tries).Select(_ => Place(min, max, layer == OnHeap ? OnTop : layer)).MaxBy(RoomAround);
        Obj.Rotation = Angles.ToRotation(new(0, Chance.Range(0f, 360f), 0));
    }

    /// <summary>Drops it in again from above if it has left the deck.</summary>
    public void KeepPositionInSceneBound()
    {
        var stage = TMatchEnvSystem.Instance;
        if (OperState != OperStateType.Scene || Vector3.Clamp(Obj.Position, stage.SceneBoundMin - give, stage.SceneBoundMax + give) == Obj.Position)
            return;
        Log.Warning($"{Obj.Name} was at {Obj.Position}, outside the deck, and falls in again.");
        body.Sleep();
        RandomPos(stage.SceneRandomPosMin, stage.SceneRandomPosMax, OnTop);
        body.Wake();
    }

    /// <summary>Lets it fall and bump, or takes it out of the heap altogether.</summary>
    public void SetSolid(bool on)
    {
        // A solid without a body would stand in the way like a wall.
        solid.Enabled = false;
        body.Enabled = on;
        solid.Enabled = on;
    }

    public void SetGravity(bool on) => body.UsesGravity = on;
    public void SetVisible(bool on) => look.Enabled = on;

    /// <summary>How far along a ray it is seen; null where its picture is clear.</summary>
    public float? DistanceAlong(Ray ray) => look.DistanceAlong(ray);

    /// <summary>Shows that it lies under the finger.</summary>
    public void Pick()
    {
        if (isPicked)
            return;
        isPicked = true;
        look.Material = picked.Value;
        look.Object.ScaleTo(1.1f, 0.2f);
    }

    public void UnPick()
    {
        if (!isPicked)
            return;
        isPicked = false;
        look.Material = plain.Value;
        look.Object.KillTweens();
        look.Object.LocalScale = Vector3.One;
    }

    /// <summary>Hops where it lies: there is no room for it.</summary>
    public void Hit() => body.Accelerate(new(0, 500, 0));

    /// <summary>Where it is seen, among the windows.</summary>
    public Vector3 ToUIPosition() => TMatchEnvSystem.Instance.ToInterface(Obj.Position);

    /// <summary>The angles at which it looks at the player from the bench.</summary>
    public Quaternion GetLayRot() => TMatchEnvSystem.Instance.Camera.Object.Rotation * Angles.ToRotation(ThreeNumbers(Cfg.layRot, Vector3.Zero));

    static (Mesh Mesh, Sprite Picture) Read(ItemRow thing, AssetLibrary assets) =>
        (assets.Load<Mesh>(Mesh.PathOf(Things, thing.prefabName)) ?? throw new InvalidOperationException($"can not find : {thing.prefabName} asset."),
            assets.Sprite($"{Things}/{thing.prefabName}"));

    static Vector3 SizeOf(ItemRow thing) => ThreeNumbers(thing.scalingRatio, Vector3.One);

    void AddEffect()
    {
        if (Cfg.effectName != "")
            ResourcesManager.Instance.LoadResource<Template>($"TMatch/Particle/Prefabs/{Cfg.effectName}")?.Make(Obj);
    }

    static Vector3 Place(Vector3 min, Vector3 max, int layer)
    {
        var (from, to) = heights.GetValueOrDefault(layer);
        var seventh = (max.Y - min.Y) / 7;
        return Between(min with { Y = min.Y + from * seventh }, max with { Y = min.Y + to * seventh });
    }

    /// <summary>How far the nearest other thing is; above and below count half.</summary>
    float RoomAround(Vector3 place)
    {
        var least = float.MaxValue;
        foreach (var other in TMatchItemSystem.Instance.Items)
            if (other != this)
                least = Math.Min(least, ((other.Obj.Position - place) * new Vector3(1, 0.5f, 1)).LengthSquared());
        return least;
    }

    /// <summary>The highest thing below a place; null over bare planks.</summary>
    static Vector3? HeapBelow(Vector3 place, float top)
    {
        var highest = float.MinValue;
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.1f, -0.1f), (0.1f, -0.1f), (0.1f, 0.1f), (-0.1f, 0.1f), (0, 0)])
            foreach (var hit in Runtime.Current.Physics.CastAll(new(place with { X = place.X + x, Y = top, Z = place.Z + z }, -Vector3.UnitY), 100, TMatchItemSystem.Layer))
                highest = Math.Max(highest, hit.Object.Position.Y);
        return highest == float.MinValue ? null : place with { Y = highest };
    }

    static Vector3 Between(Vector3 min, Vector3 max) => new(Chance.Range(min.X, max.X), Chance.Range(min.Y, max.Y), Chance.Range(min.Z, max.Z));

    /// <summary>"1,2,3"</summary>
    static Vector3 ThreeNumbers(string text, Vector3 usual) => text.Split(',') is [var x, var y, var z]
        ? new(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture), float.Parse(z, CultureInfo.InvariantCulture))
        : usual;

    static Material MakePicked()
    {
        var material = new Material("Custom/TMatch/DiffuseOutline");
        material.Set("_OutlineColor", new Color(1, 1, 84 / 255f));
        material.Set("_OutlineSize", 0.05f);
        return material;
    }
}
