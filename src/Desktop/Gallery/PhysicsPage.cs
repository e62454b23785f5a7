/*
 * Lets ninety things fall into a tray and films them with a camera of their own. Build sets
 * gravity, camera, lights and tray before it drops anything, so the things have something to land
 * on. Drop makes a body with a turned child that is drawn, Plank makes a part that is both drawn
 * and solid, and Wall one that is solid but not drawn. The heap needs time to come to rest, hence
 * the longer Settles.
 */
using System.Numerics;

namespace Willowmend.Desktop.Gallery;

/// <summary>A heap of round things that fell into a box, in the light of an afternoon. Those that fell last are picked.</summary>
sealed class PhysicsPage : GalleryPage
{
    const string Atlas = "ThingsAtlas";
    /// <summary>
    /// The layer of all that is drawn of the heap. The heap's camera sees just this layer through
    /// the mask 1 &lt;&lt; 8, and the camera from GalleryPage.Show, whose mask is 1, leaves it out.
    /// </summary>
    const int Things = 8;
    const int Count = 90;
    const float HalfWidth = 3.3f;
    const float HalfDepth = 5.2f;

    static readonly string[] names =
    [
        "Star", "GemStone", "Trophy", "Drum", "Panda", "NestingDolls", "Doughnut", "ChocolateBar", "AlarmClock", "Sunflower", "Hammer", "Scissors",
    ];

    public override string Name => "physics";
    public override double Settles => 5;

    protected override void Build(SceneObject page)
    {
        Runtime.Current.Physics.Gravity = new(0, -50, 0);
        var camera = new SceneObject("Heap camera", page) { LocalPosition = new(0, 14, -5), LocalAngles = new(70, 0, 0) }.Add<Camera>();
        (camera.Layers, camera.Depth, camera.HalfHeight) = (1 << Things, 1, 6.8f);
        Shine(page, LightRole.Sun, new(0.68f, 0.58f, 0.44f)).LocalAngles = new(46, 46, 0);
        Shine(page, LightRole.Above, new(0.55f, 0.53f, 0.58f));
        Shine(page, LightRole.Below, new(0.42f, 0.35f, 0.58f));
        // Just below the planks, which show the shadows themselves.
        new SceneObject("Floor", page) { Layer = Things, LocalPosition = new(0, -0.01f, 0) }.Add<ShadowFloor>().Size = new(HalfWidth * 2, HalfDepth * 2);
        // One unit thick around -0.5, so its upper face is at height 0.
        Plank(page, new(0, -0.5f, 0), new(HalfWidth * 2 + 0.4f, 1, HalfDepth * 2 + 0.4f), "#F3DCAE");
        foreach (var side in new[] { -1, 1 })
        {
            // The centre is half a thickness outside, so the inner face is exactly at HalfWidth.
            // The walls reach up to 11, above the highest start at 9.9.
            Wall(page, new(side * (HalfWidth + 0.5f), 5, 0), new(1, 12, HalfDepth * 2));
            Wall(page, new(0, 5, side * (HalfDepth + 0.5f)), new(HalfWidth * 2, 12, 1));
            // The rim's inner face is level with the wall's, and it rises to 0.5.
            Plank(page, new(side * (HalfWidth + 0.15f), 0, 0), new(0.3f, 1, HalfDepth * 2 + 0.6f), "#C99A62");
            Plank(page, new(0, 0, side * (HalfDepth + 0.15f)), new(HalfWidth * 2 + 0.6f, 1, 0.3f), "#C99A62");
        }
        // Loaded once into a list; things of the same kind share sprite and mesh.
        var kinds = names.Select(name => (Runtime.Current.Assets.Sprite($"{Atlas}/{name}"), Runtime.Current.Assets.Load<Mesh>(Mesh.PathOf(Atlas, name))!)).ToList();
        var picked = new Material("Custom/TMatch/DiffuseOutline");
        picked.Set("_OutlineColor", new Color(1, 1, 84 / 255f));
        picked.Set("_OutlineSize", 0.05f);
        // A fixed seed gives the same starting places whenever the page is built. Another call to
        // chance in the loop would shift all that come after it.
        var chance = new Random(7);
        for (var i = 0; i < Count; i++)
        {
            // Each thing starts 0.1 above the one before, so that they do not all begin inside
            // each other. The ranges of 2.5 and 4.5 to either side keep the centres within the
            // walls.
            var thing = Drop(page, kinds[i % kinds.Count], new(chance.NextSingle() * 5 - 2.5f, 1 + i * 0.1f, chance.NextSingle() * 9 - 4.5f), chance.NextSingle() * 360);
            // True for 81 to 89, the nine that were dropped last.
            thing.Material = i > Count - 10 ? picked : null;
        }
    }

    static SceneObject Shine(SceneObject page, LightRole role, Color color)
    {
        var light = new SceneObject($"{role}", page).Add<Light>();
        (light.Role, light.Color) = (role, color);
        return light.Object;
    }

    /// <summary>
    /// Body and collider sit on the outer object, which is turned about the upright axis alone,
    /// while the child lays the mesh on its back. Returns the child's renderer, so that the caller
    /// can choose the material.
    /// </summary>
    static MeshRenderer Drop(SceneObject page, (Sprite Sprite, Mesh Mesh) kind, Vector3 at, float angle)
    {
        var thing = new SceneObject(kind.Mesh.Name, page) { LocalPosition = at, LocalAngles = new(0, angle, 0), LocalScale = new(0.85f) };
        var look = new SceneObject("Look", thing) { Layer = Things, LocalAngles = new(90, 0, 0) }.Add<MeshRenderer>();
        (look.Mesh, look.Sprite) = (kind.Mesh, kind.Sprite);
        var size = kind.Mesh.Bounds.Size * 0.85f;
        // The quarter turn of the child swaps height and depth, and the collider is on the parent,
        // which lacks that turn. Bounds of 1 by 2 by 0.5 thus need a box of 1 by 0.5 by 2.
        thing.Add<BoxCollider>().Size = new(size.X, size.Z, size.Y);
        var body = thing.Add<Body>();
        (body.Friction, body.LeanLimit, body.SettlesSoon) = (0.5f, 25, true);
        return look;
    }

    /// <summary>A part of the tray that is seen; things lie on it.</summary>
    static void Plank(SceneObject page, Vector3 at, Vector3 size, string color)
    {
        // On its back, as everything lies whose shadow is seen from above.
        var plank = new SceneObject("Plank", page) { Layer = Things, LocalPosition = at, LocalAngles = new(90, 0, 0) };
        // Callers give the size as it stands in the world. Mesh and collider are both on the
        // turned object, so both need it swapped: the floor's 7 by 1 by 10.8 becomes 7 by 10.8 by
        // 1.
        size = new(size.X, size.Z, size.Y);
        (plank.Add<MeshRenderer>().Mesh, plank.Get<MeshRenderer>()!.Color) = (Mesh.Cushion(size, 0.1f), Color.Parse(color));
        plank.Add<BoxCollider>().Size = size;
    }

    /// <summary>Keeps things in; nobody sees it.</summary>
    static void Wall(SceneObject page, Vector3 at, Vector3 size) => new SceneObject("Wall", page) { LocalPosition = at }.Add<BoxCollider>().Size = size;
}
