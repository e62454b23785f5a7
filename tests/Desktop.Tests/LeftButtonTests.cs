using System.Numerics;

namespace Willowmend.Desktop.Tests;

/// <summary>What the game feels of the left button, however long its frames are.</summary>
public sealed class LeftButtonTests : RuntimeTest
{
    static readonly Vector2 here = new(100, 200), there = new(300, 400), farAway = new(600, 900);

    readonly LeftButton button = new();
    readonly List<Vector2> pressed = [];

    [Fact]
    public void Taps_within_one_frame_are_felt_one_after_the_other_where_they_were_made()
    {
        Frame([new(true, here), new(false, here), new(true, there), new(false, there)]);
        Rest();
        Assert.Equal([here, there], pressed);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void A_tap_that_both_tell_of_counts_once(int heard, int seen)
    {
        for (var frame = 0; frame < 2; frame++)
            Frame(frame == heard ? [new(true, here)] : [], isPressSeen: frame == seen);
        Frame([new(false, here)], isLiftSeen: true);
        Rest();
        Assert.Single(pressed);

        Frame([new(true, there), new(false, there)]);
        Rest();
        Assert.Equal(there, pressed[^1]);
    }

    [Fact]
    public void A_touch_that_only_the_library_tells_of_is_felt_and_a_click_on_another_window_is_not()
    {
        Frame([], isPressSeen: true);
        Frame([], isLiftSeen: true);
        Frame([new(true, here), new(false, here)], isHere: false);
        Rest();
        Assert.Equal([farAway], pressed);
    }

    void Rest()
    {
        for (var i = 0; i < 10; i++)
            Frame([]);
        Assert.Empty(Runtime.Input.Touches);
    }

    void Frame(Click[] heard, bool isPressSeen = false, bool isLiftSeen = false, bool isHere = true)
    {
        button.Report(Runtime.Input, heard, isPressSeen, isLiftSeen, isHere, farAway);
        Runtime.Input.Move(farAway);
        Runtime.Frame();
        if (Runtime.Input.WentDown)
            pressed.Add(Runtime.Input.Touches[0].Position);
    }
}
