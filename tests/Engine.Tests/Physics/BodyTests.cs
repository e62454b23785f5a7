/*
 * Runs bodies, colliders and ray casts in a real physics world and compares places and speeds with
 * figures worked out by hand. Floor and Ball build the usual scene: a floor whose upper face lies
 * at y = 0 and balls of radius 0.5, so a ball at rest has its centre at y = 0.5. Most tests let
 * frames drive the world; two call World.Step themselves, to separate stepping from frames or to
 * time it. Near compares with a tolerance, since the solver does not land on exact numbers.
 */
using System.Diagnostics;
using System.Numerics;

namespace Willowmend.Engine.Tests.Physics;

public sealed class BodyTests : RuntimeTest
{
    /// <summary>
    /// A layer's number, not a mask: casts take 1 &lt;&lt; Items, which is 8.
    /// </summary>
    const int Items = 3;

    PhysicsWorld World => Runtime.Physics;

    [Fact]
    public void A_thing_falls_on_the_floor_and_falls_asleep_there()
    {
        Floor();
        var ball = Ball(new(0, 3, 0));
        Frames(240);
        Near(new(0, 0.5f, 0), ball.Object.Position);
        Assert.True(ball.IsAsleep);
        Assert.Equal(0, ball.Velocity.Length(), 3);
    }

    [Fact]
    public void Flat_things_are_solid_too()
    {
        Floor();
        var leaf = new SceneObject("leaf") { LocalPosition = new(0, 1, 0) }.Add<Body>();
        // A height of 0 leaves the box without volume. It must still be stopped by the floor, and
        // with no thickness it comes to rest at y = 0.
        leaf.Object.Add<BoxCollider>().Size = new(1, 0, 1);
        Frames(120);
        Near(Vector3.Zero, leaf.Object.Position);
    }

    [Fact]
    public void Stepped_by_hand_without_gravity_overlapping_things_only_part()
    {
        // From here frames leave the world alone, which the unchanged place after ten frames
        // proves.
        World.StepsItself = false;
        var (left, right) = (Ball(new(-0.1f, 2, 0)), Ball(new(0.1f, 2, 0)));
        (left.UsesGravity, right.UsesGravity) = (false, false);
        Frames(10);
        Near(new(-0.1f, 2, 0), left.Object.Position);

        // The centres start 0.2 apart and the balls are 1 wide, so they have to be pushed about
        // 0.8 further. The hundred steps cover 1.6 seconds. The height must stay at 2, because
        // parting is the only thing that moves them.
        for (var i = 0; i < 100; i++)
            World.Step(0.016f);
        Assert.True(right.Object.Position.X - left.Object.Position.X > 0.95f);
        Assert.Equal(2, left.Object.Position.Y, 2);

        (left.UsesGravity, World.StepsItself) = (true, true);
        Frames(30);
        Assert.True(left.Object.Position.Y < 1.5f);
        Assert.Equal(2, right.Object.Position.Y, 2);
    }

    [Fact]
    public void Pushes_act_for_one_step_and_weigh_mass_unless_asked_not_to()
    {
        World.Gravity = default;
        var (light, heavy) = (Ball(new(-5, 0, 0)), Ball(new(5, 0, 0)));
        heavy.Mass = 4;
        foreach (var body in new[] { light, heavy })
        {
            // The expected speeds fit one step of 0.02 seconds. The push gives 100 / 1 * 0.02 = 2
            // to the light ball and 100 / 4 * 0.02 = 0.5 to the heavy one; the acceleration
            // ignores mass and gives 500 * 0.02 = 10 to both. A force that lasted into a second
            // step would double these figures.
            body.Push(new(0, 0, 100));
            body.Accelerate(new(0, 500, 0));
        }
        Frames(5);
        Near(new(0, 10, 2), light.Velocity, 0.1f);
        Near(new(0, 10, 0.5f), heavy.Velocity, 0.1f);

        light.Twist(new(0, 0, 5));
        Frames(5);
        Assert.True(light.Spin.Z > 0.5f);
    }

    [Fact]
    public void A_blast_weakens_with_distance_and_ends_at_its_radius()
    {
        World.Gravity = default;
        var bodies = new[] { Ball(new(0.2f, 0, 0)), Ball(new(0, 0, -0.8f)), Ball(new(0, 1.01f, 0)) };
        // The balls overlap, and with their colliders on they would push each other apart and
        // spoil the speeds.
        foreach (var body in bodies)
            body.Object.Get<Collider>()!.Enabled = false;
        foreach (var body in bodies)
            body.Blast(Vector3.Zero, 450, 1);
        Frames(2);
        // The blast fades evenly to nothing at radius 1. At distance 0.2 that is 450 * 0.8 * 0.02
        // = 7.2, at 0.8 it is 450 * 0.2 * 0.02 = 1.8, and at 1.01 nothing is left.
        Near(new(7.2f, 0, 0), bodies[0].Velocity, 0.2f);
        Near(new(0, 0, -1.8f), bodies[1].Velocity, 0.1f);
        Near(default, bodies[2].Velocity);
    }

    [Fact]
    public void Rays_see_moves_of_the_same_frame_and_only_their_layers()
    {
        var floor = Floor();
        var (low, high) = (Ball(new(0, 1, 0)), Ball(new(0, 3, 0)));
        low.Object.Layer = high.Object.Layer = Items;
        // No frame runs in this test, so each cast has to see the changes made just before it.
        var down = new Ray(new(0, 10, 0), -Vector3.UnitY);

        var hit = World.Cast(down, 100, 1 << Items)!.Value;
        Assert.Same(high.Object, hit.Object);
        Near(new(0, 3.5f, 0), hit.Point);
        Near(Vector3.UnitY, hit.Normal);
        // Without a mask the floor counts too, and the hits come nearest first.
        Assert.Equal([high.Object, low.Object, floor], World.CastAll(down, 100).Select(each => each.Object));
        // A ray of length 5 from y = 10 ends at y = 5, above the higher ball's top at 3.5.
        Assert.Null(World.Cast(down, 5, 1 << Items));

        high.Object.Position = new(4, 3, 0);
        Assert.Same(low.Object, World.Cast(down, 100, 1 << Items)!.Value.Object);
        low.Object.Get<Collider>()!.Enabled = false;
        Assert.Same(floor, World.Cast(down, 100)!.Value.Object);
        floor.Position += new Vector3(0, -2, 0);
        Near(new(0, -2, 0), World.Cast(down, 100)!.Value.Point);
        floor.ActiveSelf = false;
        Assert.Null(World.Cast(down, 100));
    }

    [Fact]
    public void A_placed_body_goes_on_from_there_and_takes_its_scale_along()
    {
        Floor();
        var ball = Ball(new(0, 0.5f, 0));
        Frames(120);
        // Twice the scale makes the radius 1, so the ball must now rest at y = 1, and at x = 3,
        // where it was put.
        ball.Object.LocalScale = new(2);
        ball.Object.Position = new(3, 2, 0);
        ball.Wake();
        Frames(120);
        Near(new(3, 1, 0), ball.Object.Position);
    }

    [Fact]
    public void Colliders_below_a_body_move_with_it_and_stand_still_without_it()
    {
        Floor();
        var table = new SceneObject("table") { LocalPosition = new(0, 3, 0) };
        var top = new SceneObject("top", table) { LocalPosition = new(0, 1, 0) }.Add<BoxCollider>();
        top.Size = new(2, 0.2f, 2);
        new SceneObject("leg", table).Add<BoxCollider>().Size = new(1, 1.8f, 1);
        var body = table.Add<Body>();
        Frames(120);
        // The leg is 1.8 high and centred on the table's origin, which therefore rests 0.9 above
        // the floor.
        Near(new(0, 0.9f, 0), table.Position, 0.05f);

        // Without the body the colliders stay as fixed ones. The top's upper face is at 0.9 + 1 +
        // 0.1 = 2, so a ball lying on it has its centre at 2.5.
        body.Enabled = false;
        var ball = Ball(new(0, 4, 0));
        Frames(120);
        Near(new(0, 2.5f, 0), ball.Object.Position, 0.05f);
    }

    [Fact]
    public void Two_hundred_things_in_a_box_take_a_few_milliseconds_a_step()
    {
        Floor();
        // The walls stand at 3 on each side, and with half their thickness of 0.5 taken off they
        // leave room up to 2.75. A wall is 7 long along the axis on which it sits at 0.
        foreach (var (x, z) in new[] { (-3f, 0f), (3f, 0f), (0f, -3f), (0f, 3f) })
            new SceneObject("wall") { LocalPosition = new(x, 10, z) }.Add<BoxCollider>().Size = new(x == 0 ? 7 : 0.5f, 20, z == 0 ? 7 : 0.5f);
        // Eight layers of 5 by 5 balls, a distance of 1 apart, so they touch from the start. Ball
        // 32, for example, goes to x = 0, y = 2, z = -1.
        for (var i = 0; i < 200; i++)
            Ball(new(i % 5 - 2, 1 + i / 25, i / 5 % 5 - 2));
        var times = new List<double>();
        for (var i = 0; i < 150; i++)
        {
            var start = Stopwatch.GetTimestamp();
            World.Step(Clocks.FixedStep);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        // After sorting, entry 75 of 150 is the median, so a few steps slowed down by the machine
        // do not fail the test.
        Assert.True(times[75] < 25, $"a step took {times[75]} ms");
        // The walls and the floor have no body and drop out through OfType. For the balls that
        // remain, a place beyond a wall or below the floor means that one was squeezed through.
        foreach (var body in Runtime.Scene.Roots.Select(root => root.Get<Body>()).OfType<Body>())
            Assert.True(MathF.Abs(body.Object.Position.X) < 3 && body.Object.Position.Y > 0);
    }

    static SceneObject Floor()
    {
        var floor = new SceneObject("floor") { LocalPosition = new(0, -0.5f, 0) };
        floor.Add<BoxCollider>().Size = new(20, 1, 20);
        return floor;
    }

    static Body Ball(Vector3 at)
    {
        var ball = new SceneObject("ball") { LocalPosition = at };
        ball.Add<SphereCollider>();
        return ball.Add<Body>();
    }

    /// <summary>
    /// Measures the length of the difference, so the tolerance holds for the three axes together.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual, float tolerance = 0.03f) =>
        Assert.True((expected - actual).Length() < tolerance, $"expected {expected}, got {actual}");
}
