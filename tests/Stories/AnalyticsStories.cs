using System.Text.RegularExpressions;

namespace Willowmend.Stories;

/// <summary>What the game tells its makers.</summary>
public partial class AnalyticsStories
{
    [Fact]
    public void Every_event_reaches_the_server_once_and_in_order_through_a_cut_line_and_restarts()
    {
        var folder = "";
        var game = Story.AtHome(withServer: true);
        Tell(0, 200);
        game.Wait(18);
        // Part of it is on its way when the program ends.
        game = game.StartAgain(left => folder = left);
        game.WaitFor(() => game.Scene == StatusType.Login, "the login");
        game.Runtime.Device.Network = NetworkState.None;
        Tell(200, 300);
        game.Wait(40);
        game.Runtime.Device.Network = NetworkState.Local;
        Tell(300, 310);
        // The server will not have this one.
        BIManager.Instance.SendDebugEvent(new Dictionary<string, string> { ["heap"] = new('x', 600_000) });
        Tell(310, 320);
        game.WaitFor(() => { game.Wait(1); return Told().Count >= 320; }, "the events to arrive");

        Assert.Equal(Enumerable.Range(0, 320), Told());
        Assert.Contains("The server does not take an event of 600", Assert.Single(game.Complaints));
        game.ForgetComplaints();
        game.Dispose();

        static void Tell(int from, int to)
        {
            for (var i = from; i < to; i++)
                BIManager.Instance.SendDebugEvent(new Dictionary<string, string> { ["mark"] = $"{i}" });
        }

        List<int> Told() => [.. LinesIn(folder).Select(line => Mark().Match(line)).Where(found => found.Success).Select(found => int.Parse(found.Groups[1].Value))];
    }

    [Fact]
    public void Exceptions_of_the_log_can_be_reported()
    {
        using var game = Story.AtHome(withServer: true);
        SDK.LogMessageReceived(LogLevel.Error, "The oven is cold");
        SDK.LogMessageReceived(LogLevel.Error, "Baking: System.Exception: no wood\n   at Oven.Bake()\n   at Baker.Work()");
        string[] lines = [];
        game.WaitFor(() =>
        {
            game.Wait(1);
            return (lines = [.. LinesIn(game.Runtime.DataFolder!)]).Any(static line => line.Contains("no wood"));
        }, "the report");

        Assert.Contains("at Baker.Work()", lines.Single(static line => line.Contains("at Oven.Bake()")));
        Assert.DoesNotContain(lines, static line => line.Contains("oven is cold"));
    }

    [Fact]
    public void Whoever_leaves_a_question_in_a_hurry_is_counted_once()
    {
        using var game = Story.AtHome(withServer: true);
        UIPopupRateUsController.PopUpRateUs();
        for (var press = 0; press < 6; press++)
        {
            game.Wait(0.1);
            game.PressBack();
        }
        BIManager.Instance.SendDebugEvent(new Dictionary<string, string> { ["mark"] = "0" });
        string[] lines = [];
        game.WaitFor(() =>
        {
            game.Wait(1);
            return (lines = [.. LinesIn(game.Runtime.DataFolder!)]).Any(Mark().IsMatch);
        }, "the events to arrive");
        Assert.Single(lines, static line => line.Contains("RATE_US_CLOSE"));
    }

    /// <summary>What the server of a story was told.</summary>
    static IEnumerable<string> LinesIn(string folder) =>
        Directory.CreateDirectory(Path.Combine(folder, "server", "events")).EnumerateFiles().OrderBy(static file => file.Name).SelectMany(static file => File.ReadAllLines(file.FullName));

    [GeneratedRegex("\"mark\": \"(\\d+)\"")]
    private static partial Regex Mark();
}
