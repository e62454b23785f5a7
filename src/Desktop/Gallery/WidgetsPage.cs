namespace Willowmend.Desktop.Gallery;

/// <summary>Everything that the player presses, drags or turns over, and the layouts that hold it.</summary>
sealed class WidgetsPage : GalleryPage
{
    public override string Name => "widgets";

    protected override void Build(SceneObject page)
    {
        var root = Runtime.Current.Interface.Root;
        var panel = Show("Panel", root, 0, 0, 720, 1290);
        var buttons = Row(panel, 540);
        foreach (var color in new[] { "Green", "Orange", "Blue", "Red" })
            PutButton(color, color, buttons);
        var states = Row(panel, 430);
        PutButton("Green", "Usual", states);
        PutText("Pressed", "OnGreen", 30, Show("Common_Button_Green_Pressed", states, 0, 0, 150, 90));
        PutButton("Green", "Disabled", states).Interactable = false;
        PutField(states);

        var switches = Row(panel, 325);
        foreach (var isOn in new[] { true, false })
            PutToggle(switches, isOn);
        var group = switches.Add<ToggleGroup>();
        for (var i = 0; i < 3; i++)
        {
            var tab = Show("Tab_Off", switches, 0, 0, 110, 60).Add<Toggle>();
            tab.Mark = Show("Tab_On", tab.Object, 0, 0, 110, 60);
            tab.Group = group;
            tab.IsOn = i == 1;
        }

        PutSlider(panel, 220, "Bar_Gold", 0.4f);
        PutSlider(panel, 170, "Bar_Green", 0.03f);
        PutSlider(panel, 120, "Bar_Blue", 1);
        var clock = Row(panel, 40);
        for (var i = 0; i < 5; i++)
        {
            var part = Show("Circle", clock, 0, 0, 70, 70).Get<Image>()!;
            (part.Color, part.FillWay, part.FillAmount) = (Color.Parse("#3FA9EE"), FillWay.Clockwise, 0.15f + i * 0.2f);
        }
        PutList(panel);
    }

    static SceneObject Row(SceneObject parent, float y)
    {
        var row = Put("Row", parent, 0, y, 660, 100).Add<RowLayout>();
        (row.Gap, row.Align) = (new(14, 0), new(0.5f));
        return row.Object;
    }

    static void PutField(SceneObject parent)
    {
        var field = Show("Field", parent, 0, 0, 180, 64).Add<TextField>();
        var view = Put("View", field.Object, 0, 0, 160, 50);
        view.Add<ClipArea>();
        field.Label = PutText("", "OnCream", 28, view);
        field.Label.Align = new(0, 0.5f);
        field.Text = "Willowmend";
        field.TakeKeys();
        field.Select(6..10);
    }

    static Button PutButton(string color, string text, SceneObject parent)
    {
        var button = Show($"Common_Button_{color}", parent, 0, 0, 150, 90).Add<Button>();
        PutText(text, $"On{color}", 30, button.Object);
        button.PressedSprite = Runtime.Current.Assets.Sprite($"CoomonAtlas/Common_Button_{color}_Pressed");
        return button;
    }

    static void PutToggle(SceneObject parent, bool isOn)
    {
        var toggle = Show("Toggle_Off", parent, 0, 0, 96, 52).Add<Toggle>();
        toggle.Object.Get<Image>()!.TakeSpriteSize();
        var size = toggle.Object.Rect!.Size;
        Show("Toggle_Knob", toggle.Object, size.Y / 2 - size.X / 2, 0, size.Y, size.Y).Get<Image>()!.TakeSpriteSize();
        toggle.Mark = Show("Toggle_On", toggle.Object, 0, 0, size.X, size.Y);
        Show("Toggle_Knob", toggle.Mark, size.X / 2 - size.Y / 2, 0, size.Y, size.Y).Get<Image>()!.TakeSpriteSize();
        toggle.IsOn = isOn;
    }

    static void PutSlider(SceneObject parent, float y, string sprite, float value)
    {
        var bar = Show("Bar", parent, 0, y, 600, 32);
        var track = Put("Track", bar, 0, 0, 590, 22);
        var slider = bar.Add<Slider>();
        slider.Fill = Show(sprite, track, 0, 0, 0, 22);
        slider.Handle = Show("Knob", track, 0, 0, 40, 40);
        slider.Value = value;
    }

    static void PutList(SceneObject parent)
    {
        var area = Show("Field", parent, -20, -310, 560, 560).Add<ScrollArea>();
        var view = Put("View", area.Object, 0, 0, 540, 540);
        view.Add<ClipArea>();
        var grid = Put("Content", view, 0, 0, 540, 0).Add<GridLayout>();
        grid.Cell = new(120);
        grid.Gap = new(10);
        grid.Columns = 4;
        grid.Padding = new(0, 10, 0, 10);
        grid.Object.Add<SizeFitter>().Height = true;
        (grid.Object.Rect!.AnchorMin, grid.Object.Rect.AnchorMax, grid.Object.Rect.Pivot) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1));
        grid.Object.Rect.AnchoredPosition = new(0, 60);
        string[] cells = ["Cell", "Cell_Green", "Cell_Grey"];
        for (var i = 0; i < 40; i++)
            Show(cells[i % 3], grid.Object, 0, 0, 120, 120);
        area.Content = grid.Object;
        var bar = Show("Scroll", parent, 285, -310, 14, 560).Add<ScrollBar>();
        (bar.IsVertical, bar.Area, bar.Handle) = (true, area, Show("Scroll_Handle", bar.Object, 0, 0, 14, 100));
    }
}
