/*
 * Pours a heap of 40 flat pieces twice and demands the same result to the last bit. Pour builds
 * the whole scene and runs it, and the runtime is restarted in between, so nothing from the first
 * heap can affect the second.
 */
using System.Numerics;

namespace Willowmend.Engine.Tests.Physics;

public sealed class HeapTests : RuntimeTest
{
    [Fact]
    public void Things_with_a_lean_limit_come_to_rest_flat_and_the_same_way_each_time()
    {
        var first = Pour();
        RestartRuntime();
        Assert.Equal(first, Pour());
    }

    List<Vector3> Pour()
    {
        // Set in here because the restart gives the second pour a new world.
        Runtime.Physics.Gravity = new(0, -50, 0);
        new SceneObject("floor").Add<BoxCollider>().Size = new(30, 1, 30);
        // A fixed seed, created anew for each pour, gives both heaps the same places and turns.
        var dice = new Random(3);
        // ToList builds the things once; without it each later pass over the query would create 40
        // more.
        var things = Enumerable.Range(0, 40).Select(i => Thing(new(dice.NextSingle() * 4 - 2, 2 + i * 0.1f, dice.NextSingle() * 4 - 2), dice.NextSingle() * 360)).ToList();
        Frames(150);
        // Allows two degrees beyond the lean limit of 25 that Thing sets.
        Assert.All(things, thing => Assert.True(thing.IsAsleep && thing.Object.Up.Y > MathF.Cos(27 * MathF.PI / 180)));
        return [.. things.Select(thing => thing.Object.Position)];
    }

    static Body Thing(Vector3 at, float turn)
    {
        var thing = new SceneObject("thing") { LocalPosition = at, LocalAngles = new(0, turn, 0) }.Add<Body>();
        (thing.LeanLimit, thing.SettlesSoon) = (25, true);
        // Eight corners on a circle of radius 0.6, each taken 0.2 below and above the middle: 16
        // points that make an eight-sided disc, 0.4 high.
        var corners = Enumerable.Range(0, 8).Select(i => new Vector3(MathF.Cos(i * MathF.PI / 4), 0, MathF.Sin(i * MathF.PI / 4)) * 0.6f);
        thing.Object.Add<HullCollider>().Points = [.. corners.SelectMany(corner => new[] { corner - new Vector3(0, 0.2f, 0), corner + new Vector3(0, 0.2f, 0) })];
        return thing;
    }
}
