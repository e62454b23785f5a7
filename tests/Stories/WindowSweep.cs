using Xunit.Abstractions;

namespace Willowmend.Stories;

/// <summary>Opens every window there is in the running game. It finds each misspelt name of a part, and each text that has no room.</summary>
public class WindowSweep(ITestOutputHelper output)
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
            var window = UIManager.Instance.GetOpenedWindowByPath(path);
            Assert.True(window != null, $"{path} did not open. {string.Join('\n', game.Complaints)}");
            game.Wait(1.5);
            foreach (var language in LocalizationManager.supportedLocale.Reverse())
            {
                LocalizationManager.Instance.SetCurrentLocale(language);
                game.Wait(0.02);
                foreach (var label in window.Object.GetAllBelow<Label>())
                    Assert.True(label.Text == "" || HasRoom(label), $"{path} in {language}: \"{label.Text}\" has no room at {label.Object.Path}");
            }
            UIManager.Instance.CloseWindow(path, destroy: true);
            game.Wait(0.05);
            Assert.True(game.Complaints.Count == 0, $"{path}: {string.Join('\n', game.Complaints)}");
        }
        output.WriteLine($"To come: {string.Join(", ", WindowSamples.Missing)}");
    }

    static bool HasRoom(Label label)
    {
        var (text, room) = (label.TextSize, label.Object.Rect!.Size);
        var size = label.CaretAt(0).Height / (label.Font!.Ascent + label.Font.Descent);
        return size >= LeastSize && text.X <= room.X + Slack && text.Y <= room.Y + Slack;
    }
}
