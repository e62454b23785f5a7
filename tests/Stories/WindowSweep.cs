namespace Willowmend.Stories;

/// <summary>Opens every window there is in the running game. It finds each misspelt name of a part, and each text that has no room.</summary>
public class WindowSweep
{
    /// <summary>The smallest letters that can be read, and how far a text may reach beyond its place, in units of the screen.</summary>
    const float LeastSize = 14, Slack = 6;

    [Fact]
    public void Every_window_opens_and_closes_without_an_error_and_can_be_read_in_every_language()
    {
        using var game = Story.AtHome();
        foreach (var path in WindowSamples.Paths)
        {
            WindowSamples.Open(path);
            Read(game, path, UIManager.Instance.GetOpenedWindowByPath(path));
            UIManager.Instance.CloseWindow(path, destroy: true);
            AssertQuiet(game, path);
        }
    }

    [Fact]
    public void Every_window_of_the_ferry_does_so_over_a_level()
    {
        using var game = Story.AtHome();
        game.BeginLevel(30);
        Read(game, "the level", TMatch.UIViewSystem.Instance.Get<TMatch.UITMatchMainController>());
        foreach (var path in TMatch.WindowSamples.Paths.ToArray())
        {
            game.Do(() => TMatch.WindowSamples.Open(path));
            Read(game, path, TMatch.WindowSamples.Find(path));
            game.Do(() => TMatch.WindowSamples.Close(path));
            AssertQuiet(game, path);
        }
    }

    /// <summary>Looks at an open window in each language.</summary>
    static void Read(Story game, string path, Window? window)
    {
        Assert.True(window != null, $"{path} did not open. {string.Join('\n', game.Complaints)}");
        game.Wait(1.5);
        foreach (var language in LocalizationManager.supportedLocale.Reverse())
        {
            LocalizationManager.Instance.SetCurrentLocale(language);
            game.Wait(0.02);
            foreach (var label in window.Object.GetAllBelow<Label>())
                Assert.True(label.Text == "" || HasRoom(label), $"{path} in {language}: \"{label.Text}\" has no room at {label.Object.Path}");
        }
    }

    static void AssertQuiet(Story game, string path)
    {
        game.Wait(0.05);
        Assert.True(game.Complaints.Count == 0, $"{path}: {string.Join('\n', game.Complaints)}");
    }

    static bool HasRoom(Label label)
    {
        var (text, room) = (label.TextSize, label.Object.Rect!.Size);
        var size = label.CaretAt(0).Height / (label.Font!.Ascent + label.Font.Descent);
        return size >= LeastSize && text.X <= room.X + Slack && text.Y <= room.Y + Slack;
    }
}
