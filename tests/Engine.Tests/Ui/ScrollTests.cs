/*
 * Checks scrolling by moving simulated fingers and the wheel over a `ScrollArea` and reading where
 * its content ends up. `PutList` builds the list, `Hand` or `Runtime.Input` moves the fingers
 * while frames run, and `Scrolled` reads the result; the page tests build a `PageView` instead.
 * The expected numbers rest on one rule: the move that begins a drag scrolls nothing, so a small
 * first move comes before the one that counts.
 */
using System.Numerics;

namespace Willowmend.Engine.Tests.Ui;

public sealed class ScrollTests : InterfaceTest
{
    static readonly Vector2 centre = Layout.Size / 2;

    /// <summary>A view of 300 x 400 over a content of 300 x 1000 that begins at its top.</summary>
    ScrollArea PutList(float height = 1000)
    {
        var area = Put<TouchArea>("list", width: 300, height: 400).Object.Add<ScrollArea>();
        area.Content = new SceneObject("content", area.Object);
        // Anchors and pivot all sit at the middle of the top edge, so an anchored Y of 0 is the
        // beginning whatever the height.
        var content = area.Content.MakeRect();
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1));
        (content.Size, content.AnchoredPosition) = (new(300, height), Vector2.Zero);
        Runtime.Frame();
        return area;
    }

    /// <summary>
    /// Grows as the content moves up: 0 at the beginning, 1000 - 400 = 600 at the end of the usual
    /// list, negative when pulled down past the beginning.
    /// </summary>
    static float Scrolled(ScrollArea area) => area.Content!.Rect!.AnchoredPosition.Y;

    [Fact]
    public void The_content_follows_the_finger_glides_on_and_springs_back()
    {
        var area = PutList();
        var told = 0;
        area.Scrolled += _ => told++;
        Assert.Equal(new Vector2(0, 1), area.Position);
        Hand.Press(centre);
        Hand.MoveTo(centre + new Vector2(0, 20), frames: 1);
        Hand.MoveTo(centre + new Vector2(0, 120), frames: 4);
        Assert.Equal(100, Scrolled(area), 0.01f);
        Hand.Release();
        Hand.Wait(3);
        Assert.InRange(Scrolled(area), 250, 600);
        Assert.True(told > 20);

        Hand.Drag(centre, centre - new Vector2(0, 600));
        Assert.True(Scrolled(area) < -20);
        Hand.Wait(2);
        Assert.Equal(0, Scrolled(area), 0.001f);
        // At rest the area must fall silent: another second may not raise `Scrolled` again.
        var after = told;
        Hand.Wait(1);
        Assert.Equal(after, told);
    }

    /// <summary>
    /// Pulls down from 190, just inside the view's edge at 200, to -410. The first 10 units begin
    /// the drag and the other 590 lead past the beginning, where `Clamped` holds the content at 0
    /// and `Free` leaves it at -590, even after the lift.
    /// </summary>
    [Theory]
    [InlineData(ScrollEnd.Clamped, 0)]
    [InlineData(ScrollEnd.Free, -590)]
    public void Ends_hold_or_let_go(ScrollEnd end, float expected)
    {
        var area = PutList();
        (area.End, area.Glides) = (end, false);
        Hand.Press(centre + new Vector2(0, 300 - 110));
        Hand.MoveTo(centre + new Vector2(0, 180), frames: 1);
        Hand.MoveTo(centre - new Vector2(0, 410), frames: 5);
        Assert.Equal(expected, Scrolled(area), 0.01f);
        Hand.Release();
        Hand.Wait(1);
        Assert.Equal(expected, Scrolled(area), 0.01f);
    }

    [Fact]
    public void A_place_that_code_sets_or_tweens_wins()
    {
        var area = PutList();
        Hand.Drag(centre, centre + new Vector2(0, 150));
        // The drag may have left a glide. Setting a place must end it, or the wait would carry the
        // content away from 600 / 2 = 300.
        area.VerticalPosition = 0.5f;
        Hand.Wait(1);
        Assert.Equal(300, Scrolled(area), 0.01f);
        Assert.Equal(0.5f, area.VerticalPosition, 0.001f);

        // Beyond the end, as a list that parks its content there wants it.
        for (var y = 300; y <= 900; y += 20)
        {
            // Goes past the end at 600 without being pulled back, unlike a finger's drag, which
            // springs back.
            area.Content!.Rect!.AnchoredPosition = new(0, y);
            Runtime.Frame();
            Assert.Equal(y, Scrolled(area));
        }
        Hand.Wait(1);
        Assert.Equal(900, Scrolled(area));
        // A new height brings the end back into force: 1100 - 400 = 700.
        area.Content!.Rect!.Height = 1100;
        Hand.Wait(2);
        Assert.Equal(700, Scrolled(area), 0.01f);
    }

    [Fact]
    public void A_list_may_shift_its_content_under_the_finger()
    {
        var area = PutList(height: 5000);
        area.VerticalPosition = 0.5f;
        Hand.Press(centre);
        Hand.MoveTo(centre + new Vector2(0, 20), frames: 1);
        var before = Scrolled(area);
        // Rows that left at one end came in at the other.
        Runtime.MainLoop.AtFrameEnd(() => area.Content!.Rect!.AnchoredPosition -= new Vector2(0, 500));
        Hand.MoveTo(centre + new Vector2(0, 30), frames: 1);
        Hand.MoveTo(centre + new Vector2(0, 40), frames: 1);
        // The first move left the content at half of 4600, so 2300 - 500 + 20 = 1820. Reckoning
        // from the place at the press would undo the shift of 500.
        Assert.Equal(before - 500 + 20, Scrolled(area), 0.01f);
    }

    [Fact]
    public void A_content_that_fits_stays_at_its_beginning()
    {
        // The content is shorter than the view, so no distance is left to divide by; the position
        // must still read as the beginning.
        var area = PutList(height: 100);
        Assert.Equal(new Vector2(0, 1), area.Position);
        Hand.Drag(centre, centre + new Vector2(0, 150));
        Hand.Wait(2);
        Assert.Equal(0, Scrolled(area));
        area.Position = new(0, float.NaN);
        Assert.Equal(0, Scrolled(area));
    }

    [Fact]
    public void The_wheel_scrolls_and_a_drag_across_belongs_to_the_area_around()
    {
        var area = PutList();
        Runtime.Input.Move(centre);
        Runtime.Input.TurnWheel(-1);
        Hand.Wait(1);
        Assert.Equal(120, Scrolled(area), 0.5f);

        var pages = Put<TouchArea>("pages", area.Content, width: 300, height: 1000).Object.Add<ScrollArea>();
        (pages.Horizontal, pages.Vertical) = (true, false);
        pages.Content = new SceneObject("row", pages.Object);
        pages.Content.MakeRect().Size = new(900, 100);
        // The finger lies on the row of pages, which scrolls sideways only, so a drag upwards
        // passes to the list around it: 120 from the wheel and 80 - 30 = 50 from the finger.
        Hand.Press(centre);
        Hand.MoveTo(centre + new Vector2(0, 30), frames: 1);
        Hand.MoveTo(centre + new Vector2(0, 80), frames: 1);
        Assert.Equal(170, Scrolled(area), 0.5f);
        Assert.Equal(0, pages.Content.LocalPosition.X);
    }

    [Fact]
    public void One_finger_leads_until_it_is_lifted_and_then_the_other()
    {
        var area = PutList();
        Runtime.Input.Press(centre - new Vector2(0, 100));
        Runtime.Input.Press(centre + new Vector2(0, 50), id: 1);
        Hand.WaitFrames();
        // Finger 0 begins its drag here and then scrolls twice by 10. The jump of finger 1 by 100
        // in between adds nothing.
        Move(0, -80);
        Move(0, -70);
        Move(1, 150);
        Move(0, -60);
        Assert.Equal(20, Scrolled(area), 0.01f);
        Runtime.Input.Lift();
        Hand.WaitFrames();
        // Ends any glide left by the lift, which would blur the measure. Finger 1 then moves once
        // before `before` is read, so that only its last 20 units count.
        area.Stop();
        Move(1, 151);
        var before = Scrolled(area);
        Move(1, 171);
        Assert.Equal(before + 20, Scrolled(area), 0.01f);

        void Move(int finger, float y)
        {
            Runtime.Input.Move(centre + new Vector2(0, y), finger);
            Hand.WaitFrames();
        }
    }

    [Fact]
    public void An_area_outlives_its_content()
    {
        var area = PutList();
        Hand.Press(centre);
        // Destroyed in the middle of a press: the move, the lift, the setter and `Stop` must all
        // get by without content, and the position then reads as the beginning, not as 0.5.
        area.Content!.DestroyNow();
        Hand.MoveTo(centre + new Vector2(0, 100));
        Hand.Release();
        area.VerticalPosition = 0.5f;
        area.Stop();
        Assert.Equal(new Vector2(0, 1), area.Position);
    }

    [Fact]
    public void Pages_can_be_set_before_they_are_first_shown()
    {
        var window = Put<Canvas>("window");
        window.Object.ActiveSelf = false;
        var pages = Put<TouchArea>("pages", window.Object).Object.Add<PageView>();
        pages.Object.Add<ScrollArea>().Content = Put<TouchArea>("content", pages.Object).Object;
        for (var i = 0; i < 3; i++)
            Put<Image>("page", pages.Object.Get<ScrollArea>()!.Content);
        pages.TurnTo(2, atOnce: true);
        Assert.Equal(2, pages.Page);
    }

    [Fact]
    public void Pages_turn_by_drags_and_by_themselves_there_and_back()
    {
        var pages = Put<TouchArea>("pages", width: 300, height: 200).Object.Add<PageView>();
        var area = pages.Object.Get<ScrollArea>()!;
        (area.Horizontal, area.Vertical) = (true, false);
        area.Content = Put<RowLayout>("content", pages.Object).Object;
        // The row becomes 3 x 300 = 900 wide in a view of 300, so page 1 stands at 300 / 600 =
        // 0.5.
        area.Content.Add<SizeFitter>().Width = true;
        for (var i = 0; i < 3; i++)
            Put<Image>("page", area.Content, width: 300, height: 200);
        var turned = "";
        pages.Turned += page => turned += page;
        pages.TurnTo(0, atOnce: true);
        Hand.Drag(centre, centre - new Vector2(30, 0));
        Hand.Wait(0.5);
        Assert.Equal(0.5f, area.HorizontalPosition, 0.001f);
        Hand.Drag(centre, centre + new Vector2(200, 0));
        Hand.Drag(centre, centre + new Vector2(200, 0));
        // One digit for each report: `TurnTo`, the short drag on, the drag back, and a last drag
        // that finds no page before the first but still reports 0.
        Assert.Equal("0100", turned);

        pages.RestSeconds = 5;
        // Time for five turns and half a second to spare: 1, 2, back over 1 to 0, and 1 again.
        Hand.Wait(25.5);
        Assert.Equal("010012101", turned);

        area.Content.Children[0].DestroyNow();
        area.Content.Children[0].DestroyNow();
        // One page is left, so 7 is brought down to index 0, and with nothing to scroll the
        // position is 0.
        pages.TurnTo(7, atOnce: true);
        Assert.Equal((0, 0f), (pages.Page, area.HorizontalPosition));
    }
}
