/*
 * Checks how a SceneObject's local position, angles and scale combine with those of its parents,
 * and how a rectangle's anchors and offsets lead to the same local position. The tests build small
 * trees, change one end and compare the result with places worked out by hand. Near allows for
 * rounding, while rectangle sizes and corners are compared exactly.
 */
using System.Numerics;

namespace Willowmend.Engine.Tests.Scene;

public sealed class PlaceTests : RuntimeTest
{
    [Fact]
    public void A_camera_turned_by_90_about_x_looks_down_with_z_up_the_screen()
    {
        var camera = new SceneObject("camera") { LocalAngles = new(90, 0, 0) };
        Near(-Vector3.UnitY, camera.Forward);
        Near(Vector3.UnitZ, camera.Up);
        Near(Vector3.UnitX, camera.Right);
        Near(new(90, 0, 0), camera.LocalAngles);
    }

    /// <summary>
    /// Angles must come back as the same numbers, not just as an equal rotation: 350 may not return
    /// as -10.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(350, 179, 271)]
    [InlineData(45, 300, 0)]
    public void Angles_survive_the_way_through_a_rotation(float x, float y, float z) =>
        Near(new(x, y, z), Angles.Of(Angles.ToRotation(new(x, y, z))), 0.01f);

    [Fact]
    public void Points_find_their_way_through_turned_and_scaled_parents()
    {
        var parent = new SceneObject("parent") { LocalPosition = new(1, 2, 3), LocalAngles = new(0, 0, 90), LocalScale = new(2, 2, 2) };
        var child = new SceneObject("child", parent) { LocalPosition = new(1, 0, 0) };
        // Scale comes first, then the turn, then the move: (1, 0, 0) doubles to (2, 0, 0), turns
        // to (0, 2, 0) and lands at (1, 4, 3).
        Near(new(1, 4, 3), child.Position);
        Near(new(3, 4, 5), child.PointToWorld(child.PointToLocal(new(3, 4, 5))));

        var other = new SceneObject("other") { LocalPosition = new(5, 6, 7), LocalScale = new(4, 4, 4) };
        var copy = child.Copy(other, Placing.KeepWorld);
        Near(new(1, 4, 3), copy.Position);
        // The child's world scale is 2 and the new parent's is 4, so keeping the world size needs
        // 2 / 4 = 0.5.
        Near(new(0.5f), copy.LocalScale);
        child.SetParent(null, Placing.KeepWorld);
        Near(new(1, 4, 3), child.Position);
        Near(new(2, 2, 2), child.LocalScale);
        // Moving the former parent shows that the child no longer depends on it.
        parent.LocalPosition = Vector3.Zero;
        Near(new(1, 4, 3), child.Position);
    }

    [Fact]
    public void Scale_zero_gives_zeros_not_nonsense()
    {
        var parent = new SceneObject("parent") { LocalScale = Vector3.Zero };
        var child = new SceneObject("child", parent) { LocalPosition = Vector3.One };
        Near(Vector3.Zero, child.Position);
        // Undoing a scale of zero gives zero instead of a division by zero, and taking off the
        // child's own position of 1 leaves -1.
        Near(-Vector3.One, child.PointToLocal(new(5, 5, 5)));
        child.SetParent(null, Placing.KeepWorld);
        Assert.False(float.IsNaN(child.LocalScale.X + child.Position.X));
    }

    [Fact]
    public void Rectangles_follow_anchors_and_keep_both_positions_in_step()
    {
        var parent = new SceneObject("parent").MakeRect();
        parent.Size = new(400, 300);
        var child = new SceneObject("child", Runtime.Scene.Find("parent"));
        var rect = child.MakeRect();
        rect.Stretch(left: 10, bottom: 20, right: 30, top: 40);
        Assert.Equal(new Vector2(360, 240), rect.Size);
        // Local is measured from the child's own position, so adding that gives the corner in the
        // parent: -200 + 10 and -150 + 20.
        Assert.Equal(new Vector2(-190, -130), rect.Local.Min + new Vector2(child.LocalPosition.X, child.LocalPosition.Y));

        parent.Size = new(500, 300);
        Assert.Equal(new Vector2(460, 240), rect.Size);

        (rect.AnchorMin, rect.AnchorMax) = (Vector2.One, Vector2.One);
        rect.Size = new(50, 50);
        rect.AnchoredPosition = new(-60, -70);
        // Both anchors sit in the parent's upper right corner at (250, 150), and (-60, -70) from
        // there is (190, 80).
        Near(new(190, 80, 0), child.LocalPosition);
        child.LocalPosition = new(0, 0, 0);
        Assert.Equal(new Vector2(-250, -150), rect.AnchoredPosition);

        rect.OffsetMin = new(-100, -100);
        Assert.Equal(new Vector2(-100, -100), rect.OffsetMin);
        // Moving one corner leaves the opposite one where it was: half the size of 50 beyond
        // (-250, -150).
        Assert.Equal(new Vector2(-225, -125), rect.OffsetMax);
    }

    static void Near(Vector3 expected, Vector3 actual, float tolerance = 0.0005f) =>
        Assert.True((expected - actual).Length() < tolerance, $"expected {expected}, got {actual}");
}
