using System.Collections;
using System.Numerics;

namespace Willowmend.Engine.Tests.Motion;

public sealed class TweenTests : RuntimeTest
{
    readonly SceneObject item;
    readonly List<string> story = [];

    public TweenTests() => item = new SceneObject("item");

    [Theory]
    [InlineData(1, 0.5f, 0.5f)]
    [InlineData(5, 0.5f, 0.25f)]
    [InlineData(6, 0.5f, 0.75f)]
    [InlineData(10, 0.25f, 0.0625f)]
    [InlineData(26, 0.5f, -0.0876975f)]
    [InlineData(27, 0.5f, 1.0876975f)]
    [InlineData(24, 0.5f, 1.015625f)]
    [InlineData(30, 0.5f, 0.765625f)]
    [InlineData(32, 0.25f, 0.75f)]
    [InlineData(33, 0.25f, 0.1875f)]
    [InlineData(40, 0.25f, 0.15625f)]
    public void Eases_keep_their_numbers_and_curves(int number, float part, float expected) =>
        Assert.Equal(expected, ((Ease)number).At(part), 5);

    [Fact]
    public void Every_ease_begins_at_the_start_and_ends_at_the_end()
    {
        foreach (var ease in Enum.GetValues<Ease>())
            Assert.Equal((0, 1), (MathF.Round(ease.At(0), 5), MathF.Round(ease.At(1), 5)));
    }

    [Fact]
    public void A_tween_takes_its_time_from_the_frame_of_its_start_and_ends_exactly()
    {
        item.MoveTo(new(10, 20, 0), 0.5f).WhenDone(() => story.Add($"done in frame {Time.Frame}"));
        Frames(15);
        Assert.Equal(10 * 0.75f, item.LocalPosition.X, 2);
        Frames(14);
        Assert.Empty(story);
        Frames(30);
        Assert.Equal(new(10, 20, 0), item.LocalPosition);
        Assert.Equal(["done in frame 30"], story);
    }

    [Fact]
    public void Nothing_moves_before_the_delay_and_a_length_of_zero_still_ends()
    {
        item.ScaleTo(2, 0.5f).Delay(1);
        item.MoveTo(Vector3.One, 0).WhenDone(() => story.Add("arrived"));
        item.LocalScale = new(4);
        Frames(1);
        Assert.Equal((Vector3.One, "arrived"), (item.LocalPosition, Assert.Single(story)));
        Frames(58);
        Assert.Equal(4, item.LocalScale.X);
        Frames(31);
        Assert.Equal(2, item.LocalScale.X);
    }

    [Fact]
    public void It_runs_on_while_hidden_and_ends_silently_with_its_thing()
    {
        var moved = item.MoveTo(new(8, 0, 0), 0.5f).WhenDone(() => story.Add("moved"));
        item.ActiveSelf = false;
        Frames(40);
        Assert.Equal((8, true), (item.LocalPosition.X, moved.IsComplete));

        var cut = item.MoveTo(Vector3.Zero, 0.5f).WhenDone(() => story.Add("never"));
        IEnumerator Waiting()
        {
            yield return cut;
            story.Add($"went on, complete: {cut.IsComplete}");
        }
        new RoutineHost("host").Start(Waiting());
        item.Destroy();
        Frames(2);
        Assert.Equal(["moved", "went on, complete: False"], story);
    }

    [Fact]
    public void A_task_learns_whether_the_tween_was_cut_short()
    {
        async void Fly(Tween tween) => story.Add($"{await tween}");
        Fly(item.MoveTo(Vector3.One, 0.1f));
        Fly(item.ScaleTo(3, 5));
        Frames(10);
        item.KillTweens();
        Frames(1);
        Assert.Equal(["True", "False"], story);
    }

    [Fact]
    public void Killing_keeps_the_place_completing_jumps_to_the_end_and_drops_endless_loops()
    {
        var graphic = item.Add<Patch>();
        item.MoveTo(new(10, 0, 0), 1).Ease(Ease.Linear).WhenDone(() => story.Add("moved"));
        item.SpinBy(360, 1).Loop().WhenDone(() => story.Add("never"));
        graphic.FadeTo(0, 1).Ease(Ease.Linear).WhenDone(() => story.Add("faded"));
        Frames(30);
        graphic.KillTweens();
        item.CompleteTweens();
        Assert.False(item.HasTweens());
        Frames(60);
        Assert.Equal(10, item.LocalPosition.X);
        Assert.Equal(0.5f, graphic.Color.A, 2);
        Assert.Equal(["moved"], story);
    }

    [Fact]
    public void A_failing_tween_still_calls_back_but_an_endless_one_stops()
    {
        static void Fail(float _) => throw new InvalidOperationException("on purpose");
        Tweens.Run(0, 1, 0.05f, Fail).WhenDone(() => story.Add("done"));
        Frames(10);
        Assert.Equal(["done"], story);
        Complaints.Clear();
        var endless = Tweens.Run(0, 1, 0.05f, Fail).Loop();
        Frames(10);
        Assert.False(endless.IsRunning);
        Assert.Single(Complaints);
        Complaints.Clear();
    }

    [Fact]
    public void An_end_callback_may_start_the_next_tween_of_the_same_thing()
    {
        void Next() { if (story.Count < 3) item.MoveTo(new(story.Count, 0, 0), 0).WhenDone(() => { story.Add("hop"); Next(); }); }
        Next();
        Frames(1);
        Assert.Single(story);
        Frames(5);
        Assert.Equal(3, story.Count);
        Assert.Equal(2, item.LocalPosition.X);
    }

    [Fact]
    public void Rounds_start_over_or_swing_back()
    {
        item.MoveXTo(10, 1).Ease(Ease.Linear).Repeat(2);
        item.MoveYTo(10, 1).Ease(Ease.Linear).Swing(2);
        Frames(75);
        Assert.Equal(2.5f, item.LocalPosition.X, 2);
        Assert.Equal(7.5f, item.LocalPosition.Y, 2);
        Frames(60);
        Assert.Equal((10, 0), (item.LocalPosition.X, item.LocalPosition.Y));
    }

    [Fact]
    public void Turning_takes_the_short_way_and_counting_stays_whole()
    {
        item.LocalAngles = new(0, 0, 350);
        item.TurnTo(new(0, 0, 10), 1).Ease(Ease.Linear);
        var seen = new List<long>();
        Tweens.Count(0, 9_000_000_000_000_000_001, 1, seen.Add);
        Frames(30);
        Assert.True(item.LocalAngles.Z is < 0.1f or > 359.9f);
        Frames(60);
        Assert.Equal(9_000_000_000_000_000_001, seen[^1]);
        Assert.Equal(seen.Order(), seen);
    }

    [Fact]
    public void A_curve_passes_its_points_at_even_speed()
    {
        var curve = Curve.Smooth(new(0, 0, 0), new(10, 10, 0), new(100, 0, 0));
        var steps = Enumerable.Range(0, 101).Select(i => curve.At(i / 100f)).ToArray();
        var lengths = steps.Zip(steps.Skip(1), Vector3.Distance).ToArray();
        Assert.InRange(lengths.Max() / lengths.Min(), 1, 1.3f);
        Assert.Contains(steps, step => Vector3.Distance(step, new(10, 10, 0)) < curve.Length / 100);

        item.LocalPosition = new(-50, 0, 0);
        item.MoveAlong(Curve.Straight(new Vector3(0, 0, 0), new Vector3(0, 50, 0)), 1).Ease(Ease.Linear);
        Frames(30);
        Assert.Equal(0, item.LocalPosition.Length(), 1);
    }

    [Fact]
    public void A_flight_follows_its_goal_and_lands_where_it_was_last()
    {
        var goal = new SceneObject("goal") { LocalPosition = new(5, 0, 3) };
        item.FlyTo(goal, new(0, 10, 0), 1);
        Frames(30);
        goal.LocalPosition = new(9, 9, 3);
        Frames(5);
        goal.Destroy();
        Frames(40);
        Assert.Equal(new(9, 9, 0), item.LocalPosition);
    }

    [Fact]
    public void Following_a_finger_and_running_many_tweens_leaves_no_garbage()
    {
        for (var i = 0; i < 200; i++)
        {
            var thing = new SceneObject("thing");
            thing.MoveTo(Vector3.One, 1000);
            new Sequence().Then(thing.ScaleTo(2, 5)).Then(thing.ScaleTo(1, 5)).Loop();
        }
        Frames(10);
        Garbage.IsNotMadeBy(() => Frames(100));
    }

    sealed class Patch : Graphic
    {
        protected override void Build(Shape shape) { }
    }
}
