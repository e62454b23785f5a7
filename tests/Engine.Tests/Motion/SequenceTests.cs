using System.Numerics;

namespace Willowmend.Engine.Tests.Motion;

public sealed class SequenceTests : RuntimeTest
{
    readonly SceneObject item;
    readonly List<string> story = [];

    public SequenceTests() => item = new SceneObject("item");

    [Fact]
    public void Parts_follow_each_other_join_and_begin_at_given_times()
    {
        new Sequence()
            .Then(item.MoveXTo(10, 0.5f).Ease(Ease.Linear))
            .With(item.MoveYTo(10, 0.25f).Ease(Ease.Linear))
            .Then(() => Say("there"))
            .Then(item.MoveXTo(0, 0.5f).Ease(Ease.Linear).WhenDone(() => Say("back")))
            .At(0.75f, () => Say("half way"))
            .ThenWait(0.5f)
            .WhenDone(() => Say("over"));

        Frames(15);
        Assert.Equal((5f, 10f), (MathF.Round(item.LocalPosition.X, 2), item.LocalPosition.Y));
        Frames(30);
        Assert.Equal(5, item.LocalPosition.X, 2);
        Frames(60);
        Assert.Equal(["there at 30", "half way at 45", "back at 60", "over at 90"], story);
    }

    [Fact]
    public void Each_round_starts_from_the_same_place_and_calls_again()
    {
        item.LocalPosition = new(3, 0, 0);
        var sequence = new Sequence()
            .Then(() => story.Add("begin"))
            .Then(item.MoveXTo(10, 0.3f).Ease(Ease.Linear))
            .Then(item.MoveXTo(20, 0.6f).Ease(Ease.Linear))
            .At(0.89f, () => story.Add("near the end"))
            .Loop();
        Frames(54);
        Assert.Equal(3, item.LocalPosition.X, 1);
        Frames(54 + 17);
        Assert.Equal(["begin", "near the end", "begin", "near the end", "begin"], story);
        Assert.Equal(9.5f, item.LocalPosition.X, 0);
        sequence.Kill();
    }

    [Fact]
    public void A_swinging_sequence_undoes_its_parts_in_reverse()
    {
        new Sequence().Then(item.MoveXTo(10, 0.5f)).Then(item.MoveXTo(30, 0.5f)).Swing(2).Ease(Ease.Linear);
        Frames(60);
        Assert.Equal(30, item.LocalPosition.X, 1);
        Frames(30);
        Assert.Equal(10, item.LocalPosition.X, 1);
        Frames(31);
        Assert.Equal(0, item.LocalPosition.X);
    }

    [Fact]
    public void One_ease_may_bend_the_whole_time_line()
    {
        new Sequence().Then(item.MoveXTo(1, 0.5f).Ease(Ease.Linear)).Then(item.MoveXTo(2, 0.5f).Ease(Ease.Linear)).Ease(Ease.QuadIn);
        Frames(30);
        Assert.Equal(0.5f, item.LocalPosition.X, 2);
    }

    [Fact]
    public void It_belongs_to_all_its_things_and_ends_when_the_last_is_gone()
    {
        var other = new SceneObject("other");
        var trail = new SceneObject("trail");
        Sequence Both() => new Sequence().Then(other.MoveTo(Vector3.One, 1)).With(trail.MoveTo(Vector3.One, 1));

        var first = Both().WhenDone(() => story.Add("first"));
        trail.Destroy();
        Frames(90);
        Assert.Equal(["first"], story);

        var second = new Sequence().Then(item.MoveTo(Vector3.One, 1)).With(other.ScaleTo(0, 1)).WhenDone(() => story.Add("never"));
        item.KillTweens();
        Assert.False(second.IsRunning);

        var third = new Sequence().Then(() => { }).Then(other.MoveTo(Vector3.Zero, 1)).WhenDone(() => story.Add("never"));
        other.Destroy();
        Frames(2);
        Assert.False(third.IsRunning);
        Assert.Equal(["first"], story);
    }

    [Fact]
    public void Completing_runs_all_that_was_still_to_come()
    {
        var part = item.MoveXTo(10, 1);
        var sequence = new Sequence().Then(part).Then(() => story.Add("called")).Then(item.ScaleTo(3, 1)).WhenDone(() => story.Add("done"));
        sequence.Complete();
        Assert.Equal((10, 3), (item.LocalPosition.X, item.LocalScale.X));
        Assert.True(part.IsComplete);
        Assert.Equal(["called", "done"], story);
    }

    void Say(string what) => story.Add($"{what} at {Time.Frame}");
}
