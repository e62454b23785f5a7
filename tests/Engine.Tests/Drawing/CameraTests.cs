using System.Numerics;

namespace Willowmend.Engine.Tests.Drawing;

public sealed class CameraTests : RuntimeTest
{
    [Theory]
    [InlineData(true, 0, 0, -10)]
    [InlineData(false, 0, 0, -10)]
    [InlineData(true, 90, 5, 3)]
    [InlineData(false, 70, 10, -4.5f)]
    public void Points_go_to_the_screen_and_back_as_they_are_drawn(bool isOrthographic, float angle, float y, float z)
    {
        var camera = Camera(new(1, y, z));
        (camera.IsOrthographic, camera.Object.LocalAngles, camera.Viewport) = (isOrthographic, new(angle, 0, 0), new(new(0.25f, 0), new(0.5f, 1)));
        var world = camera.Object.PointToWorld(new(0.5f, -1, 7));

        var screen = camera.ToScreen(world);
        Assert.Equal(7, screen.Z, 4);
        Near(world, camera.ToWorld(screen));

        var drawn = Vector4.Transform(new Vector4(world, 1), camera.ViewProjection);
        var part = new Vector2(drawn.X, drawn.Y) / drawn.W / 2 + new Vector2(0.5f);
        Near(new(Layout.Width * (0.25f + part.X / 2), Layout.Height * part.Y, 7), screen, 0.05f);

        var ray = camera.RayThrough(new(screen.X, screen.Y));
        Near(world, ray.At(Vector3.Dot(world - ray.Origin, ray.Direction)));
    }

    [Fact]
    public void A_point_wanders_from_the_interface_into_a_world_seen_from_above()
    {
        var above = Camera(default);
        (above.Object.LocalAngles, above.HalfHeight, above.Near) = (new(90, 0, 0), 6.83f, 0.5f);
        var ui = Runtime.Interface.Camera;
        var anchor = new Vector3(-3, 2, 0);
        var world = above.ToWorld(ui.ToScreen(anchor));
        Assert.Equal(-3, world.X, 3);
        Assert.Equal(2, world.Z, 3);
    }

    [Fact]
    public void The_main_camera_is_the_oldest_marked_one_that_is_on()
    {
        Camera(default);
        var (first, second) = (Camera(default), Camera(default));
        (first.IsMain, second.IsMain, first.Depth) = (true, true, 5);
        Runtime.Frame();
        Assert.Same(first, Runtime.Stage.MainCamera);
        first.Enabled = false;
        Assert.Same(second, Runtime.Stage.MainCamera);
    }

    [Fact]
    public void A_picture_is_whole_only_while_all_cameras_have_drawn()
    {
        var before = Camera(default);
        Runtime.MainLoop.AtFrameEnd(() => Camera(default));
        Runtime.Frame();
        Assert.False(Runtime.Stage.IsWhole);
        before.Object.Destroy();
        Runtime.Frame();
        Assert.False(Runtime.Stage.IsWhole);
        Runtime.Frame();
        Assert.True(Runtime.Stage.IsWhole);
    }

    static Camera Camera(Vector3 at) => new SceneObject("camera") { LocalPosition = at }.Add<Camera>();

    static void Near(Vector3 expected, Vector3 actual, float tolerance = 0.001f) =>
        Assert.True((expected - actual).Length() < tolerance, $"expected {expected}, got {actual}");
}
