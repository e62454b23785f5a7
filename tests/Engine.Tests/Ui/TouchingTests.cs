/*
 * Drives presses, moves and releases through `Hand` and checks which elements hear of them and in
 * what order. `Listen` makes an element write its events into `told`, and `Told` hands these over
 * and empties the record, so each check covers what came since the last. Other tests ask
 * `Runtime.Interface` directly which elements lie under a point, or read `WorldTouches` for
 * touches that no element took. Places are offsets from the middle of a layout of 768 x 1366.
 */
using System.Numerics;

namespace Willowmend.Engine.Tests.Ui;

/// <summary>How touches become events of elements.</summary>
public sealed class TouchingTests : InterfaceTest
{
    string told = "";

    string Told()
    {
        var all = told.TrimEnd();
        told = "";
        return all;
    }

    /// <summary>Notes events of an element by its name and their kind.</summary>
    SceneObject Listen(SceneObject thing, params UiEventKind[] kinds)
    {
        foreach (var kind in kinds)
            thing.On(kind, _ => told += $"{thing.Name}.{kind} ");
        return thing;
    }

    static readonly UiEventKind[] gestures =
        [UiEventKind.Press, UiEventKind.Release, UiEventKind.Click, UiEventKind.DragBegin, UiEventKind.Drag, UiEventKind.DragEnd];

    [Fact]
    public void A_drag_on_one_element_comes_in_order_with_its_places()
    {
        var shield = Listen(Put<TouchArea>("shield", width: 768, height: 1366).Object, gestures);
        UiEvent? last = null;
        shield.On(UiEventKind.Drag, happened => last = happened);
        var start = Layout.Size / 2;
        Hand.Press(start);
        // Nine units are too few for a drag, so only the press is heard.
        Hand.MoveTo(start + new Vector2(9, 0), frames: 1);
        Assert.Equal("shield.Press", Told());
        Hand.MoveTo(start + new Vector2(100, 50), frames: 2);
        Hand.Release();
        // The click still comes after a drag, because the same element takes both; compare the
        // test where a parent takes the drag.
        Assert.Equal("shield.DragBegin shield.Drag shield.Drag shield.Release shield.Click shield.DragEnd", Told());
        Assert.Equal((start, start + new Vector2(100, 50), shield), (last!.PressPosition, last.Position, last.Target));
        // 100 layout units make one world unit, with the origin in the middle of the layout.
        Assert.Equal(new Vector3(1, 0.5f, 0), last.WorldPoint);
    }

    [Fact]
    public void The_first_handler_up_the_tree_gets_the_event()
    {
        var card = Listen(Put<Image>("card", width: 400, height: 400).Object, UiEventKind.Click, UiEventKind.Enter, UiEventKind.Exit);
        var button = Listen(Put<Image>("button", card, x: 100).Object, UiEventKind.Click, UiEventKind.Enter, UiEventKind.Exit);
        var label = Put<Image>("label", button, width: 50, height: 50).Object;
        // The label listens to nothing, so its click goes to the button and stops there, whereas
        // enter and exit reach the card as well.
        Hand.Tap(label);
        Assert.Equal("button.Enter card.Enter button.Click button.Exit card.Exit", Told());
        // Pressed on the button but let go at the card's middle, so neither gets a click.
        Hand.Drag(label, card);
        Assert.Equal("button.Enter card.Enter button.Exit card.Exit", Told());
        Assert.Equal(button, label.Send(UiEventKind.Click, new()));
        Assert.Null(Root.Send(UiEventKind.Click, new()));
    }

    [Fact]
    public void A_drag_that_a_parent_takes_costs_the_click()
    {
        var area = Listen(Put<Image>("area", width: 400, height: 400).Object, UiEventKind.DragBegin, UiEventKind.Drag, UiEventKind.DragEnd);
        var row = Listen(Put<Image>("row", area, width: 300).Object, UiEventKind.Press, UiEventKind.Release, UiEventKind.Click);
        Hand.Press(row);
        Hand.MoveTo(Layout.Size / 2 + new Vector2(0, 20), frames: 1);
        // The row hears its release as soon as the area takes the drag, while the finger is still
        // down, so the real lift brings it neither release nor click.
        Assert.Equal("row.Press area.DragBegin row.Release area.Drag", Told());
        Hand.Release();
        Assert.Equal("area.DragEnd", Told());
    }

    [Fact]
    public void A_press_ends_without_a_click_when_input_goes_off_or_the_focus_is_lost()
    {
        var shield = Listen(Put<TouchArea>("shield", width: 768, height: 1366).Object, gestures);
        Hand.Press(shield);
        Hand.MoveTo(new(500, 500), frames: 1);
        Told();
        var owner = shield.Get<TouchArea>()!;
        // Switching input off ends the press at once with release and drag end but no click. The
        // later lift and tap are then not heard at all.
        Runtime.Input.Switch.TurnOff(owner);
        Hand.WaitFrames(2);
        Assert.Equal("shield.Release shield.DragEnd", Told());
        Hand.Release();
        Hand.Tap(shield);
        Assert.Equal("", Told());
        Assert.Empty(Runtime.Input.WorldTouches);

        Runtime.Input.Switch.TurnOn();
        Hand.Press(shield);
        Runtime.Focus(false);
        Hand.WaitFrames(2);
        Assert.Equal("shield.Press shield.Release", Told());
    }

    [Fact]
    public void Elements_under_a_point_come_topmost_first_as_far_as_they_take_touches()
    {
        var back = Put<Image>("back", width: 768, height: 1366).Object;
        var window = Put<Canvas>("window", width: 400, height: 400);
        window.Order = 5;
        var frame = Put<Image>("frame", window.Object, width: 400, height: 400).Object;
        var ghost = Put<Image>("ghost", window.Object);
        ghost.CatchesTouches = false;
        // Covers 50 to 150 across. The row in it reaches from -50 to 150, so at 0 it is cut off,
        // and at 60 it is on top.
        var clip = Put<ClipArea>("clip", window.Object, x: 100, width: 100);
        var row = Put<Image>("row", clip.Object, x: -50, width: 200).Object;
        Put<Image>("later", width: 50, height: 50);

        Assert.Equal("row frame back", At(60, 0));
        // "later" was put last, but the window's order of 5 keeps the frame above it.
        Assert.Equal("frame later back", At(0, 0));
        Assert.Equal("frame back", At(0, 0, but: "later"));
        Assert.Equal("row frame", string.Join(' ', Runtime.Interface.ElementsAt(Layout.Size / 2 + new Vector2(60, 0), below: window.Object)));
        Assert.Equal("back", At(-300, 0));

        // From here on the window's elements are taken out and brought back in several ways;
        // "later" moves up whenever the frame is out.
        window.Object.Add<TouchReceiver>().Enabled = false;
        Assert.Equal("later back", At(0, 0));
        window.Object.Get<TouchReceiver>()!.Enabled = true;
        var group = frame.Add<Group>();
        group.BlocksTouches = false;
        Assert.Equal("later back", At(0, 0));
        // Transparency alone does not stop touches: with `BlocksTouches` back on, the frame is
        // found at an alpha of 0.
        group.Alpha = 0;
        group.BlocksTouches = true;
        Assert.Equal("frame later back", At(0, 0));
        // The filter counts although it is disabled: the middle is let through, and 150 away the
        // frame catches again.
        window.Object.Add<Hole>().Enabled = false;
        Assert.Equal("later back", At(0, 0));
        Assert.Equal("frame back", At(0, 150));
        // With a height scaled to 0 the window has no area left to hit.
        window.Object.LocalScale = new(1, 0, 1);
        Assert.Equal("back", At(0, 150));

        string At(float x, float y, string? but = null) => string.Join(' ', Runtime.Interface.ElementsAt(
            Layout.Size / 2 + new Vector2(x, y), except: but == null ? null : Root.Find(but)).Select(element => element.Name));
    }

    [Fact]
    public void A_shield_can_pass_touches_on_to_what_lies_below()
    {
        var button = PutButton("button", width: 300, height: 300);
        button.Clicked += () => told += "clicked ";
        var shield = Put<TouchArea>("shield", width: 768, height: 1366).Object;
        SceneObject? pressed = null;
        // Leaves the shield itself out of the search, or it would find itself on top. `Send`
        // returns the element that handled the press, and that one gets the release and click
        // later, wherever the finger is by then.
        shield.On(UiEventKind.Press, happened =>
            pressed = Runtime.Interface.ElementsAt(happened.Position, except: shield)[0].Send(UiEventKind.Press, happened));
        shield.On(UiEventKind.Release, happened =>
        {
            pressed.Send(UiEventKind.Release, happened);
            pressed.Send(UiEventKind.Click, happened);
        });
        // Added after the handler above and runs after it, hence "clicked" first. The kind still
        // reads `Release` although the same event was just sent on as a click.
        shield.On(UiEventKind.Release, happened => told += happened.Kind);
        Hand.Press(shield);
        Assert.Equal(button.PressedScale, button.Object.LocalScale.X);
        Hand.Release();
        Assert.Equal("clicked Release", told);
        Assert.Equal(1, button.Object.LocalScale.X, 0.0001f);
    }

    [Fact]
    public void An_image_may_be_touched_by_its_outline_only()
    {
        var image = Put<Image>("hill", width: 200, height: 100);
        var whole = SpriteOf("hill", 100, 100);
        image.Sprite = new()
        {
            Name = "hill", Texture = whole.Texture, Pixels = whole.Pixels, Size = whole.Size, Pivot = new(0.5f, 0),
            Outline = [new(-50, 0), new(0, 100), new(50, 0)],
        };
        // The triangle is stretched to a base of 200 at -50 and a tip at 50. At a height of -48 it
        // is still 98 wide to each side, so 90 hits; at 48 only 2 remain, so 90 misses although it
        // lies in the rectangle.
        image.HitsOutline = true;
        var centre = Layout.Size / 2;
        Assert.NotNull(Runtime.Interface.ElementAt(centre + new Vector2(90, -48)));
        Assert.Null(Runtime.Interface.ElementAt(centre + new Vector2(90, 48)));
        Assert.NotNull(Runtime.Interface.ElementAt(centre + new Vector2(0, 40)));
    }

    [Fact]
    public void A_touch_belongs_to_the_world_if_it_began_there_and_ends_when_input_goes_off()
    {
        var bar = Put<Image>("bar", y: 600, width: 768);
        var (onBar, onWorld) = (new Vector2(384, 1283), new Vector2(384, 500));
        Hand.Press(onBar);
        Assert.True(Runtime.Input.Touches[0].IsOnInterface);
        // Where a touch began decides for its whole life: this one stays with the interface out in
        // the world, and the next stays with the world over the bar.
        Hand.MoveTo(onWorld, frames: 1);
        Assert.Equal("", World());
        Hand.Release();

        Hand.Press(onWorld);
        Assert.Equal("Began", World());
        Hand.MoveTo(onBar, frames: 1);
        Assert.Equal("Moved", World());
        Runtime.Input.Switch.TurnOff(bar);
        Hand.WaitFrames();
        Assert.Equal("Cancelled", World());
        // The finger is still down, but a cancelled touch does not come back when input does.
        Runtime.Input.Switch.TurnOn();
        Hand.WaitFrames();
        Assert.Equal("", World());
        Hand.Release();

        Hand.Press(onWorld);
        Hand.Release();
        Assert.Equal("Ended", World());

        string World() => string.Join(' ', Runtime.Input.WorldTouches.Select(touch => touch.Phase));
    }

    /// <summary>
    /// Lets touches through within 100 units of the layout's middle, the rim included, wherever its
    /// own element stands.
    /// </summary>
    sealed class Hole : Component, ITouchFilter
    {
        public bool Catches(Vector2 point) => Vector2.Distance(point, Layout.Size / 2) > 100;
    }
}
