using System.Numerics;

namespace Willowmend.Engine.Tests.Drawing;

public sealed class MeshTests : RuntimeTest
{
    [Fact]
    public void A_cushion_is_closed_has_its_size_and_faces_outwards()
    {
        var cushion = Mesh.Cushion(new(2, 1, 0.5f), 0.2f);
        Near(new(2, 1, 0.5f), cushion.Bounds.Size);
        Closed.Check(cushion);
        foreach (var corner in cushion.Corners)
            Assert.True(Vector3.Dot(corner.Facing, corner.Position) > 0);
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

    static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 0.001f, $"expected {expected}, got {actual}");
}
