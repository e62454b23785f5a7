using System.Numerics;

namespace Willowmend.Engine.Tests.Input;

public sealed class TouchTests : RuntimeTest
{
    Engine.Input Input => Runtime.Input;

    string Phases()
    {
        Runtime.Frame();
        return string.Join(' ', Input.Touches.Select(touch => touch.Phase));
    }

    [Fact]
    public void Each_touch_shows_its_beginning_and_its_end_however_short_it_was()
    {
        Input.Press(new(100, 200));
        Input.Move(new(110, 200));
        Input.Lift();
        Input.Press(new(300, 300));
        Assert.Equal("Began", Phases());
        Assert.True(Input.WentDown);
        Assert.Equal(new Vector2(100, 200), Input.Position);
        Assert.Equal("Ended", Phases());
        Assert.Equal(new Vector2(110, 200), Input.Position);
        Assert.True(Input.WentUp);
        Assert.Equal("Began", Phases());
        Assert.Equal("Stationary", Phases());
        Input.Move(new(310, 300));
        Input.Move(new(310, 320));
        Assert.Equal("Moved", Phases());
        Assert.Equal(new Vector2(10, 20), Input.Touches[0].Movement);
        Runtime.Focus(false);
        Assert.Equal("Cancelled", Phases());
        Assert.Equal("", Phases());
        Input.Press(new(10, 10));
        Runtime.Focus(false);
        Assert.Equal("Began", Phases());
        Assert.Equal("Cancelled", Phases());
    }

    [Theory]
    [InlineData(-1, 200, false)]
    [InlineData(0, 0, true)]
    [InlineData(400, 1367, false)]
    public void Who_touches_what_surrounds_the_layout_touches_nothing(int x, int y, bool isFelt)
    {
        Input.Press(new(x, y));
        Assert.Equal(isFelt ? "Began" : "", Phases());
        Input.Move(new(100, 100));
        Input.Lift();
        Runtime.Frame();
        Assert.Equal("", Phases());
    }

    [Fact]
    public void The_mirrored_finger_goes_with_the_first_one()
    {
        Input.Mirror(true);
        Input.Press(new(100, 200));
        Assert.Equal("Began Began", Phases());
        Assert.Equal(new Vector2(668, 1166), Input.Touches[1].Position);
        Input.Move(new(150, 200));
        Assert.Equal("Moved Moved", Phases());
        Assert.Equal(new Vector2(-50, 0), Input.Touches[1].Movement);
        Input.Mirror(false);
        Assert.Equal("Stationary Ended", Phases());
        Input.Mirror(true);
        Assert.Equal("Stationary Began", Phases());
        Input.Lift();
        Assert.Equal("Ended Ended", Phases());
        Assert.Equal("", Phases());

        Input.Mirror(false);
        Input.SecondFinger = new(200, 300);
        Input.Press(new(100, 200));
        Assert.Equal("Began Began", Phases());
        Assert.Equal(new Vector2(300, 400), Input.Touches[1].Position);
        Input.Lift();
        Assert.Equal("Ended Ended", Phases());
        Assert.Equal("", Phases());

        Input.TakesManyTouches = false;
        Input.Press(new(100, 200));
        Input.Press(new(300, 200), id: 7);
        Assert.Equal("Began", Phases());
    }

    [Fact]
    public void A_notch_of_the_wheel_counts_a_tenth_and_only_once()
    {
        Input.TurnWheel(-1);
        Runtime.Frame();
        Assert.Equal(-0.1f, Input.Wheel);
        Runtime.Frame();
        Assert.Equal(0, Input.Wheel);
    }

    [Fact]
    public void The_back_key_runs_its_handlers_in_order_and_removal_drops_the_last()
    {
        var calls = "";
        Action first = () => calls += "a", second = () => calls += "b";
        Input.BackPressed.Add(first);
        Input.BackPressed.Add(second);
        Input.BackPressed.Add(first);
        Input.Strike(KeyCode.Back);
        Runtime.Frame();
        Assert.Equal("aba", calls);
        Input.BackPressed.Remove(first);
        Input.Strike(KeyCode.Back);
        Runtime.Frame();
        Assert.Equal("abaab", calls);
    }

    [Fact]
    public void Whoever_is_asked_something_can_answer_after_a_moment_at_most()
    {
        var owner = new SceneObject("scene").Add<Camera>();
        Input.Switch.IsAsked = static () => true;
        Input.Switch.TurnOff(owner.StartRoutine(Steps()));
        Assert.True(Input.Switch.IsOn);
        Input.Switch.TurnOff(owner.StartRoutine(Steps()), 1);
        Assert.False(Input.Switch.IsOn);
        for (var i = 0; i < 70; i++)
            Runtime.Frame(1 / 60.0);
        Assert.True(Input.Switch.IsOn);
        Input.Switch.IsAsked = static () => false;
        Assert.False(Input.Switch.IsOn);

        static System.Collections.IEnumerator Steps() { yield return Wait.Seconds(60); }
    }

    [Fact]
    public void An_off_switch_ends_with_its_owner_and_the_last_writer_wins()
    {
        var owner = new SceneObject("window").Add<Camera>();
        Input.Switch.TurnOff(owner.StartRoutine(Steps()));
        Assert.False(Input.Switch.IsOn);
        owner.StopAllRoutines();
        Assert.True(Input.Switch.IsOn);

        Input.Switch.TurnOff(owner);
        Input.Switch.TurnOff(owner.StartRoutine(Steps()));
        owner.StopAllRoutines();
        Assert.True(Input.Switch.IsOn);

        Input.Switch.TurnOff(owner);
        Assert.False(Input.Switch.IsOn);
        owner.Object.Destroy();
        Assert.False(Input.Switch.IsOn);
        Runtime.Frame();
        Assert.True(Input.Switch.IsOn);

        async Task Fly()
        {
            await owner.Object.MoveXTo(1, 0.1f);
            throw new InvalidOperationException("on purpose");
        }
        owner = new SceneObject("bird").Add<Camera>();
        Input.Switch.TurnOff(Fly());
        Assert.False(Input.Switch.IsOn);
        owner.Object.KillTweens();
        Runtime.Frame();
        Assert.True(Input.Switch.IsOn);

        static System.Collections.IEnumerator Steps() { yield return Wait.Seconds(60); }
    }
}
