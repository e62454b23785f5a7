using Willowmend.ContentBuilder.Balance;

namespace Willowmend.ContentBuilder.Tests;

/// <summary>What the tables promise a player, seen by simulated ones who play by the game's own rules.</summary>
public sealed class BalanceTests
{
    public BalanceTests() => new ProcessScope().Enter();

    [Fact]
    public void The_first_visit_flows_until_the_energy_is_gone()
    {
        var players = Play(PlayerKind.Careful, days: 1, count: 4);

        Assert.All(players, player => Assert.InRange(player.Levels[0], 0, 2));
        Assert.InRange(players.Average(player => player.FirstRest), 25, 40);
        Assert.All(players, player => Assert.InRange(player.Days[0].Thrown, 0, 2));
    }

    /// <summary>Until the last place is mended, every week is about as good as the best one before it. Two players have more luck and less of it than the forty of the report.</summary>
    [Theory]
    [InlineData("careful")]
    [InlineData("careless")]
    [InlineData("short of time")]
    [InlineData("fond of films")]
    public void Ten_weeks_flow_for_everybody(string kind)
    {
        const int Week = 7, Weeks = 10;
        const double Luck = 0.75;
        var players = Play(PlayerKind.All.Single(one => one.Name == kind), days: Weeks * Week, count: 2);
        foreach (var player in players)
        {
            Assert.Empty(player.Impossible);
            Assert.All(player.Days.Index(), static day => Assert.True(day.Item.Served > 0, $"No order was served on day {day.Index + 1}."));
            Assert.All(player.Days.Index(), static day => Assert.True(day.Item.Wait <= 4, $"On day {day.Index + 1} an order has waited for {day.Item.Wait:0.0} days."));
            // Somebody lucky may fill the clock at once. A race is a day long, and the mermaid's places stay mended from one visit to the next.
            Assert.InRange(player.Events.Count(static run => run.Key.Event is not ("boats" or "mermaid") && run.Value is { Way: >= 1 } way && way.First == way.Last), 0, 1);
            Assert.True(player.Days.Skip(Week).Average(static day => day.Free) >= 5, "The board is full at the end of most days.");
        }
        var weeks = Enumerable.Range(0, Weeks).TakeWhile(week => players.All(player => player.LastPlace > (week + 1) * Week)).ToList();
        Grows("coins", static week => week.Average(static day => day.Earned));
        Grows("things", static week => week.SelectMany(static day => day.Given).Distinct().Count());
        Assert.All(weeks.Skip(1), week => Assert.True(players.All(player => player.Days[(week + 1) * Week - 1].Places > player.Days[week * Week - 1].Places), $"Week {week + 1} mends no place."));

        void Grows(string what, Func<IEnumerable<DayEnd>, double> figure)
        {
            var means = weeks.ConvertAll(week => players.Average(player => figure(player.Days.Skip(week * Week).Take(Week))));
            Assert.All(means.Index().Skip(1), week => Assert.True(week.Item >= Luck * means.Take(week.Index).Max(), $"Week {week.Index + 1} falls behind, in {what}: {string.Join(", ", means.Select(static mean => $"{mean:0}"))}"));
        }
    }

    static List<Diary> Play(PlayerKind kind, int days, int count)
    {
        var events = new EventCalendar(Checkout.Folder);
        return [.. Enumerable.Range(0, count).AsParallel().AsOrdered().Select(seed =>
        {
            new ProcessScope().Enter();
            var content = new AssetLibrary();
            BuiltContent.AddTo(content);
            return SimulatedPlayer.PlayDays(kind, seed, days, content, events);
        })];
    }
}
