using Willowmend.Testers;

namespace Willowmend.Stories;

/// <summary>Testers let the whole way of the content be checked, and play on.</summary>
public class AssetCheckStories
{
    [Fact]
    public void All_content_of_the_installation_and_the_server_is_whole()
    {
        using var story = Story.AtHome(withServer: true, withCopies: true);
        Check(story);
        Assert.Equal([], Faults);
        Assert.Equal("success!!!", AssetCheck.Instance.Lines[^1].Text);
        story.EnterBoard();
    }

    [Fact]
    public void Without_a_server_the_check_says_so_and_ends()
    {
        using var story = Story.AtHome(withCopies: true);
        Check(story);
        Assert.Contains("Server unreachable?", Assert.Single(Faults), StringComparison.Ordinal);
        story.EnterBoard();
    }

    static IEnumerable<string> Faults => AssetCheck.Instance.Lines.Where(static line => line.IsFault).Select(static line => line.Text);

    static void Check(Story story)
    {
        AssetCheck.Instance.CheckStart();
        // All content is fetched, which a busy machine takes its time for.
        for (var looks = 0; AssetCheck.Instance.IsRunning && looks < 30_000; looks++)
        {
            story.Wait(0.05);
            Thread.Sleep(2);
        }
        Assert.False(AssetCheck.Instance.IsRunning);
    }
}
