using System.Numerics;

namespace Willowmend.Desktop.Gallery;

/// <summary>A heap of round things that fell into a box.</summary>
sealed class PhysicsPage : GalleryPage
{
    const int Things = 8;
    const int Count = 160;
    const float HalfWidth = 3.4f;
    const float HalfDepth = 5.2f;

    static readonly string[] names =
    [
        "Star", "Gem", "Coin", "Trophy", "PiggyBank", "Juice", "Pumpkin", "Sun", "Purse", "Chocolate", "KitchenTimer", "NestingDoll",
    ];

    public override string Name => "physics";

    protected override void Build(SceneObject page)
    {
        var camera = new SceneObject("Heap camera", page) { LocalPosition = new(0, 12, -4.5f), LocalAngles = new(70, 0, 0) }.Add<Camera>();
        (camera.Layers, camera.Depth, camera.HalfHeight) = (1 << Things, 1, 6.8f);
        new SceneObject("Sun", page) { LocalAngles = new(50, -30, 0) }.Add<Light>();
        Wall(page, new(0, -0.5f, 0), new(HalfWidth * 2, 1, HalfDepth * 2));
        foreach (var side in new[] { -1, 1 })
        {
            Wall(page, new(side * (HalfWidth + 0.5f), 5, 0), new(1, 12, HalfDepth * 2));
            Wall(page, new(0, 5, side * (HalfDepth + 0.5f)), new(HalfWidth * 2, 12, 1));
        }
        var kinds = names.Select(name => Runtime.Current.Assets.Sprite($"MergeIconAtlas/{name}")).Select(sprite => (sprite, Mesh.Puffed(sprite, 0.5f))).ToList();
        var chance = new Random(7);
        for (var i = 0; i < Count; i++)
            Drop(page, kinds[i % kinds.Count], new(chance.NextSingle() * 5 - 2.5f, 1 + i * 0.06f, chance.NextSingle() * 9 - 4.5f), chance.NextSingle() * 360);
    }

    static void Drop(SceneObject page, (Sprite Sprite, Mesh Mesh) kind, Vector3 at, float angle)
    {
        var thing = new SceneObject(kind.Mesh.Name, page) { Layer = Things, LocalPosition = at, LocalAngles = new(90, angle, 0), LocalScale = new(1.3f) };
        var look = thing.Add<MeshRenderer>();
        (look.Mesh, look.Texture) = (kind.Mesh, kind.Sprite.Texture);
        thing.Add<BoxCollider>().Size = kind.Mesh.Bounds.Size * 0.85f;
        thing.Add<Body>().Friction = 0.4f;
    }

    static void Wall(SceneObject page, Vector3 at, Vector3 size) => new SceneObject("Wall", page) { LocalPosition = at }.Add<BoxCollider>().Size = size;
}
