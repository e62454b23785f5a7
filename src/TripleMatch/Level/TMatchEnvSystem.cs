namespace TMatch;

/// <summary>The ferry's deck: where things can lie, the bench below it, and the camera that sees both.</summary>
public sealed class TMatchEnvSystem : GlobalSystem<TMatchEnvSystem>, IInitable
{
    public const string Stage = "TMatch/TMatch/Mess/Match3DScene/Match3DScene";
    const string Anchors = "TMatch/Prefabs/EnvGroup";

    /// <summary>The places of the bench, and how far apart they are.</summary>
    const int Places = 7;
    const float Step = 0.825f;

    /// <summary>How far from the walls things begin to fall.</summary>
    const float Inset = 0.25f;

    /// <summary>Things are light and fall fast, so that a heap settles within a second.</summary>
    static readonly Vector3 heavy = new(0, -50, 0);

    readonly Vector3 usual = Runtime.Current.Physics.Gravity;
    Animator day = null!;

    /// <summary>What is beyond these is put back.</summary>
    public Vector3 SceneBoundMin, SceneBoundMax;

    /// <summary>Where things begin to fall.</summary>
    public Vector3 SceneRandomPosMin, SceneRandomPosMax;

    public Camera Camera { get; private set; } = null!;
    public SceneObject Root { get; private set; } = null!;

    /// <summary>All things lie below it.</summary>
    public SceneObject ItemRoot { get; private set; } = null!;

    /// <summary>The places of the bench, from the left.</summary>
    public Vector3[] CollectorPos { get; private set; } = [];

    /// <summary>Above the bench.</summary>
    public Vector3 CollectorTopPos { get; private set; }

    public void Init()
    {
        Runtime.Current.Physics.Gravity = heavy;
        Root = new("TMatchEnvRoot");
        ItemRoot = new("Item", Root);
        var stage = ResourcesManager.Instance.LoadResource<Template>(Stage)!.Make(Root);
        day = stage.Get<Animator>()!;
        day.IsPaused = true;
        Camera = stage.Find("Camera")!.Get<Camera>()!;
        PlaceWalls(stage);
        (Camera.Object.LocalPosition, Camera.Object.LocalAngles) = (new(0, 10, -4.5f), new(70, 0, 0));
        var middle = stage.Find("AirWalls/Bottom/Collect/Pos")!.Position;
        CollectorPos = [.. Enumerable.Range(0, Places).Select(i => middle + new Vector3((i - Places / 2) * Step, 0, 0))];
        CollectorTopPos = stage.Find("AirWalls/Bottom/Collect/Top")!.Position;
        Measure(stage);
    }

    public void Release()
    {
        Root.Destroy();
        Runtime.Current.Physics.Gravity = usual;
    }

    /// <summary>Where something of the level is seen, among the windows.</summary>
    public Vector3 ToInterface(Vector3 place) => Interface.ToWorld(Camera.ToScreen(place).AsVector2());

    /// <summary>Puts the sun where it stands when this part of the time has passed, 0 to 1.</summary>
    public void ShowSun(float passed) => day.Play("day", from: Math.Clamp(passed, 0, 1));

    /// <summary>Lets the walls stand where the frame is seen, looked at from straight above.</summary>
    void PlaceWalls(SceneObject stage)
    {
        (Camera.Object.LocalPosition, Camera.Object.LocalAngles) = (Vector3.Zero, new(90, 0, 0));
        var anchors = ResourcesManager.Instance.LoadResource<Template>(Anchors)!.Make(UIRoot.Instance.mRootCanvas.Object);
        var side = Below("Left").X;
        stage.Find("AirWalls/Left")!.Position = new(side, 0, 0);
        stage.Find("AirWalls/Right")!.Position = new(-side, 0, 0);
        stage.Find("AirWalls/Top")!.Position = new(0, 0, Below("Up").Z);
        anchors.DestroyNow();

        Vector3 Below(string anchor) => Camera.ToWorld(new(Interface.ToScreen(anchors.Find(anchor)!.Position), 0));
    }

    void Measure(SceneObject stage)
    {
        var (left, right) = (Box("AirWalls/Left"), Box("AirWalls/Right"));
        var (top, bench) = (Box("AirWalls/Top"), Box("AirWalls/Bottom/Collect"));
        SceneBoundMin = new(left.Place.X + left.Size.X / 2, 0.5f, bench.Place.Z + bench.Size.Z / 2);
        SceneBoundMax = new(right.Place.X - right.Size.X / 2, 8 - Box("AirCeiling").Size.Y / 2, top.Place.Z - top.Size.Z / 2);
        SceneRandomPosMin = SceneBoundMin + new Vector3(Inset);
        SceneRandomPosMax = new Vector3(SceneBoundMax.X, SceneBoundMax.Y, stage.Find("AirWalls/Top/Cross")!.Position.Z) - new Vector3(Inset);

        (Vector3 Place, Vector3 Size) Box(string path)
        {
            var wall = stage.Find(path)!.Get<BoxCollider>()!;
            return (wall.Object.Position, wall.Size);
        }
    }
}
