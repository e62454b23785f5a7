namespace Willowmend.Game.Tests.Decoration;

public sealed class PathTests : TableTest
{
    readonly PathSegment way;

    public PathTests()
    {
        var map = new SceneObject("Way");
        way = map.Add<PathSegment>();
        (way.p1, way.p2) = (At(0, 0).Add<PathPoint>(), At(10, 0).Add<PathPoint>());

        SceneObject At(float x, float y) => new("Point", map) { LocalPosition = new(x, y, 0) };
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(2, 2.25f)]
    public void A_way_is_bent_by_up_to_two_points_and_the_same_in_both_directions(int bends, float height)
    {
        var map = way.Object;
        if (bends > 0)
            way.cp1 = new("Bend", map) { LocalPosition = new(2, bends == 2 ? 3 : 0, 0) };
        if (bends > 1)
            way.cp2 = new("Bend", map) { LocalPosition = new(8, 3, 0) };

        Assert.Equal(height, PathMap.GetBezierPoint(way, 0.5f, reverseDirection: false).Y, 4);
        for (var part = 0f; part <= 1; part += 0.25f)
            Assert.True(Vector2.Distance(PathMap.GetBezierPoint(way, part, false), PathMap.GetBezierPoint(way, 1 - part, true)) < 0.0001f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    [InlineData(2000)]
    public void Whoever_walks_comes_as_far_in_few_frames_as_in_many(int frames)
    {
        var (at, part) = (Vector2.Zero, 0f);
        for (var i = 0; i < frames; i++)
            at = PathMap.GetBezierPointWithDistance(way, at, ref part, 4f / frames, reverseDirection: false);

        Assert.Equal(4, at.X, 2);
        Assert.Equal(0.4f, part, 2);
    }
}
