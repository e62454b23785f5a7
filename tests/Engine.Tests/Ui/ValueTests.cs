/*
 * Checks the controls that hold a value: slider, toggle group and scroll bar. Each test builds its
 * control from plain images, changes it by code and by `Hand`, and compares the events told and
 * the places of its parts. Places are measured from the middle of the layout, where the slider
 * stands.
 */
using System.Numerics;

namespace Willowmend.Engine.Tests.Ui;

public sealed class ValueTests : InterfaceTest
{
    [Fact]
    public void A_slider_keeps_its_range_tells_changes_and_carries_what_is_on_its_fill()
    {
        var slider = Put<Image>("slider", width: 400, height: 40).Object.Add<Slider>();
        slider.Fill = Put<Image>("fill", slider.Object).Object;
        var number = Put<Image>("number", slider.Fill).Object;
        number.Rect!.AnchorMin = number.Rect.AnchorMax = new(1, 0.5f);
        slider.Handle = Put<Image>("handle", slider.Object, width: 30, height: 30).Object;
        var told = "";
        slider.Changed += value => told += $"{value} ";
        (slider.Minimum, slider.Maximum) = (0, 8);
        // Held to the maximum and told as 8. The three lines that follow add nothing: NaN is not
        // told, `SetSilently` is silent, and 2 is then no change.
        slider.Value = 20;
        slider.Value = float.NaN;
        slider.SetSilently(2);
        slider.Value = 2;
        Assert.Equal("8 ", told);
        // 2 of 8 fills a quarter of 400. The fill ends at -200 + 100 = -100, where the handle
        // stands and where the number, tied to its right edge, is at -1 in world units.
        Assert.Equal(100, slider.Fill.Rect!.Width);
        Assert.Equal(-1, number.Position.X, 0.001f);
        Assert.Equal(new Vector2(30), slider.Handle.Rect!.Size);
        Assert.Equal(-100, slider.Handle.LocalPosition.X);

        Hand.Drag(slider.Handle, Layout.Size / 2 + new Vector2(100, 0));
        // 100 right of the middle is 300 of 400 from the left, and 300 / 400 x 8 = 6. Counted from
        // the right, the same 6 puts the handle at 200 - 300 = -100.
        Assert.Equal(6, slider.Value, 0.001f);
        slider.Way = FillWay.RightToLeft;
        Assert.Equal(-100, slider.Handle.LocalPosition.X, 0.001f);

        var copy = slider.Object.Copy(Root).Get<Slider>()!;
        Assert.Equal(6, copy.Value, 0.001f);
        // The copy must refer to its own fill, not to that of the slider it was made from.
        Assert.Equal(copy.Object, copy.Fill!.Parent);
    }

    [Fact]
    public void One_toggle_of_a_group_is_on()
    {
        var group = Put<ToggleGroup>("tabs");
        var told = "";
        var tabs = new List<Toggle>();
        foreach (var x in new[] { -120, 0, 120 })
        {
            var tab = Put<Image>($"tab{tabs.Count}", group.Object, x).Object.Add<Toggle>();
            tab.Mark = Put<Image>("mark", tab.Object).Object;
            tab.Group = group;
            tab.Changed += on => told += $"{tab.Object.Name}:{on} ";
            tabs.Add(tab);
        }
        tabs[0].SetSilently(true);
        Hand.Tap(tabs[1].Object);
        // A second tap on the chosen tab neither turns it off nor tells anything while the group
        // may not be empty.
        Hand.Tap(tabs[1].Object);
        Assert.Equal("tab0:False tab1:True ", told);
        Assert.Equal([false, true, false], tabs.Select(tab => tab.Mark!.ActiveSelf));
        group.MayBeEmpty = true;
        // Removes the test's listener only in effect: the tap must still turn the toggle off.
        tabs[1].RemoveListeners();
        Hand.Tap(tabs[1].Object);
        Assert.DoesNotContain(tabs, tab => tab.IsOn);
    }

    [Fact]
    public void A_scroll_bar_shows_and_moves_its_area()
    {
        var area = Put<TouchArea>("list", width: 300, height: 400).Object.Add<ScrollArea>();
        area.Content = Put<Image>("content", area.Object, width: 300, height: 1600).Object;
        area.VerticalPosition = 1;
        var bar = Put<Image>("bar", x: 200, width: 20, height: 400).Object.Add<ScrollBar>();
        (bar.IsVertical, bar.Area) = (true, area);
        bar.Handle = Put<Image>("handle", bar.Object).Object;
        Runtime.Frame();
        // A quarter of the content is in view, so the handle is a quarter of 400, and at the top
        // its middle is at 200 - 50.
        Assert.Equal((100f, 150f), (bar.Handle.Rect!.Height, bar.Handle.LocalPosition.Y));
        Hand.Press(bar.Handle);
        Hand.MoveTo(Interface.ToScreen(bar.Handle.Position) - new Vector2(0, 10), frames: 1);
        // The first 10 units begin the drag, so 150 count, half of the handle's way of 400 - 100 =
        // 300.
        Hand.MoveTo(Interface.ToScreen(bar.Handle.Position) - new Vector2(0, 160), frames: 2);
        Assert.Equal(0.5f, area.VerticalPosition, 0.001f);
    }
}
