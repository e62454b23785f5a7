using System.Numerics;

namespace Willowmend.Engine.Tests.Drawing;

public sealed class MeshTests : RuntimeTest
{
    [Fact]
    public void A_cushion_is_closed_has_its_size_and_faces_outwards()
    {
        var cushion = Mesh.Cushion(new(2, 1, 0.5f), 0.2f);
        Near(new(2, 1, 0.5f), cushion.Bounds.Size);
        AssertClosed(cushion);
        foreach (var corner in cushion.Corners)
            Assert.True(Vector3.Dot(corner.Facing, corner.Position) > 0);
    }

    [Fact]
    public void A_puffed_picture_is_closed_and_as_thick_as_asked_for()
    {
        // A disc of 32 pixels across in the middle of 64.
        var pixels = new byte[64 * 64 * 4];
        for (var i = 0; i < 64 * 64; i++)
            pixels[i * 4 + 3] = (byte)((new Vector2(i % 64 + 0.5f, i / 64 + 0.5f) - new Vector2(32)).Length() < 16 ? 255 : 0);
        var sprite = new Sprite { Name = "disc", Texture = new("disc", 64, 64, pixels), Pixels = new(default, new(64)), Size = new(200) };

        var body = Mesh.Puffed(sprite, 0.6f);
        Assert.InRange(body.Bounds.Size.X, 0.9f, 1.05f);
        Assert.InRange(body.Bounds.Size.Z, 0.5f, 0.6f);
        AssertClosed(body);
    }

    [Fact]
    public void Equal_things_share_a_run_and_tell_where_they_stand()
    {
        new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        var mesh = Mesh.Cushion(new(1), 0.2f, steps: 1);
        for (var i = 0; i < 3; i++)
            new SceneObject("thing") { LocalPosition = new(i, 0, 0), LocalAngles = new(0, 0, 90), LocalScale = new(0.5f) }.Add<MeshRenderer>().Mesh = mesh;
        Runtime.Frame();
        var list = Runtime.Stage.Pictures[0].List;
        Assert.Equal((mesh, 3), (Assert.Single(list.Runs.ToArray()).Mesh, list.Runs[0].Count));
        Near(new(2, 0.5f, 0), list.Places[2].At(Vector3.UnitX));
    }

    /// <summary>Every edge of a closed surface belongs to two quads, which run along it in opposite directions.</summary>
    static void AssertClosed(Mesh mesh)
    {
        var edges = new Dictionary<(Vector3, Vector3), int>();
        var corners = mesh.Corners;
        for (var i = 0; i < corners.Length; i++)
        {
            var (from, to) = (Round(corners[i].Position), Round(corners[i % 4 == 3 ? i - 3 : i + 1].Position));
            if (from == to)
                continue;
            edges[(from, to)] = edges.GetValueOrDefault((from, to)) + 1;
            edges[(to, from)] = edges.GetValueOrDefault((to, from)) - 1;
        }
        Assert.All(edges.Values, count => Assert.Equal(0, count));

        static Vector3 Round(Vector3 place) => new(MathF.Round(place.X, 3) + 0f, MathF.Round(place.Y, 3) + 0f, MathF.Round(place.Z, 3) + 0f);
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 0.001f, $"expected {expected}, got {actual}");
}
