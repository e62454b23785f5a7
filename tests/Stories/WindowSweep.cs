using Xunit.Abstractions;

namespace Willowmend.Stories;

/// <summary>Opens every window there is in the running game. It finds each misspelt name of a part.</summary>
public class WindowSweep(ITestOutputHelper output)
{
    [Fact]
    public void Every_window_opens_and_closes_without_an_error()
    {
        using var game = Story.AtHome();
        foreach (var path in WindowSamples.Paths)
        {
            WindowSamples.Open(path);
            Assert.True(UIManager.Instance.GetOpenedWindowByPath(path) != null, $"{path} did not open. {string.Join('\n', game.Complaints)}");
            game.Wait(1.5);
            UIManager.Instance.CloseWindow(path, destroy: true);
            game.Wait(0.05);
            Assert.True(game.Complaints.Count == 0, $"{path}: {string.Join('\n', game.Complaints)}");
        }
        output.WriteLine($"To come: {string.Join(", ", WindowSamples.Missing)}");
    }
}
