using Willowmend.ContentBuilder.Balance;

namespace Willowmend.ContentBuilder.Tests;

/// <summary>What the tables promise a player, seen by simulated ones who play by the game's own rules.</summary>
public sealed class BalanceTests
{
    const int Players = 4;

    public BalanceTests() => new ProcessScope().Enter();

    [Fact]
    public void The_first_visit_flows_until_the_energy_is_gone()
    {
        var players = Play(PlayerKind.Careful, days: 1);

        Assert.All(players, player => Assert.InRange(player.Levels[0], 0, 2));
        Assert.InRange(players.Average(player => player.FirstRest), 25, 40);
        Assert.All(players, player => Assert.Equal(0, player.Days[0].Thrown));
    }

    /// <param name="growth">What the second week earns and asks for, compared with the first, whose first day is the richest of all.</param>
    [Theory]
    [InlineData("careful", 0.95)]
    [InlineData("careless", 0.8)]
    [InlineData("short of time", 0.7)]
    public void Nobody_gets_stuck_or_is_asked_for_what_cannot_be_made(string kind, double growth)
    {
        const int Week = 7;
        var players = Play(PlayerKind.All.Single(one => one.Name == kind), days: 2 * Week);
        Assert.True(Mean(Week, Earned) >= growth * Mean(0, Earned), $"The second week earns {Mean(Week, Earned):0}, the first one {Mean(0, Earned):0}.");
        Assert.True(Mean(Week, Asked) >= growth * Mean(0, Asked), $"The second week asks for {Mean(Week, Asked):0} things, the first one for {Mean(0, Asked):0}.");
        foreach (var player in players)
        {
            Assert.Empty(player.Impossible);
            Assert.All(player.Days, day => Assert.True(day.Served >= 3, $"Only {day.Served} orders were served on day {player.Days.IndexOf(day) + 1}."));
            Assert.True(player.Days.Skip(Week).Average(static day => day.Free) >= 6, "The board is full at the end of most days.");
            Assert.True(player.Places.Count >= 20, $"Only {player.Places.Count} places are mended.");
        }

        double Mean(int from, Func<IEnumerable<DayEnd>, double> figure) => players.Average(player => figure(player.Days.Skip(from).Take(Week)));
        static double Earned(IEnumerable<DayEnd> week) => week.Average(static day => day.Earned);
        static double Asked(IEnumerable<DayEnd> week) => week.SelectMany(static day => day.Given).Distinct().Count();
    }

    static List<SimulatedPlayer> Play(PlayerKind kind, int days)
    {
        var content = new AssetLibrary();
        BuiltContent.AddTo(content);
        return [.. Enumerable.Range(0, Players).Select(seed => SimulatedPlayer.PlayDays(kind, seed, days, content))];
    }
}
