/*
 * Checks flat shapes: whether a point lies in a polygon, and which colliders overlap another one.
 * The polygon test works on bare points, while the overlap test builds scaled colliders through
 * Shape.
 */
using System.Numerics;

namespace Willowmend.Engine.Tests.Physics;

public sealed class FlatTests : RuntimeTest
{
    /// <summary>
    /// A U that is open at the top: the gap lies between x = 1 and x = 2, above y = 1. The point
    /// (1.5, 2) is in that gap and so outside, though it is within the bounds, while (1.5, 0.5) is
    /// in the base.
    /// </summary>
    static readonly Vector2[] horseshoe = [new(0, 0), new(0, 3), new(1, 3), new(1, 1), new(2, 1), new(2, 3), new(3, 3), new(3, 0)];

    [Theory]
    [InlineData(0.5f, 2, true)]
    [InlineData(1.5f, 2, false)]
    [InlineData(1.5f, 0.5f, true)]
    [InlineData(-0.1f, 1, false)]
    [InlineData(3.1f, 3, false)]
    public void A_point_lies_in_a_hollow_shape_or_not(float x, float y, bool inside) =>
        Assert.Equal(inside, Polygon.Contains(horseshoe, new(x, y)));

    [Fact]
    public void Shapes_find_those_they_overlap()
    {
        var tool = Shape("tool", 0, 0, 1);
        // The first overlaps the tool by 0.1 at its side. The second encloses it fully, so no
        // outlines cross and it still has to be found.
        var (touched, around, _) = (Shape("touched", 0.9f, 0.2f, 1), Shape("around", 0, 0, 5), Shape("far", 7, 0, 1));
        Assert.Equal([touched, around], tool.Overlapping());
        Assert.Equal([touched], tool.Overlapping(1));

        touched.Enabled = false;
        // Depth does not count: the tool is found in the same place after a move of 100 along z,
        // and the disabled shape drops out.
        tool.Object.Position = new(0, 0, 100);
        Assert.Equal([around], tool.Overlapping());
        Assert.True(tool.Contains(new(0.4f, 0.4f)));
        // Turned by 45 degrees, the unit square reaches only 0.5 along the diagonal, while (0.4,
        // 0.4) is about 0.57 away from the centre.
        tool.Object.LocalAngles = new(0, 0, 45);
        Assert.False(tool.Contains(new(0.4f, 0.4f)));
    }

    static FlatCollider Shape(string name, float x, float y, float size) =>
        new SceneObject(name) { LocalPosition = new(x, y, 0), LocalScale = new(size) }.Add<FlatCollider>();
}
