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

    [Theory]
    [InlineData("careful")]
    [InlineData("careless")]
    [InlineData("short of time")]
    public void Nobody_gets_stuck_or_is_asked_for_what_cannot_be_made(string kind)
    {
        foreach (var player in Play(PlayerKind.All.Single(one => one.Name == kind), days: 14))
        {
            Assert.Empty(player.Impossible);
            Assert.All(player.Days, day => Assert.True(day.Served >= 3, $"Only {day.Served} orders were served on day {player.Days.IndexOf(day) + 1}."));
            Assert.True(player.Days[^1].Free >= 5, $"Only {player.Days[^1].Free} cells are free.");
            Assert.True(player.Places.Count >= 20, $"Only {player.Places.Count} places are mended.");
        }
    }

    static List<SimulatedPlayer> Play(PlayerKind kind, int days)
    {
        var content = new AssetLibrary();
        BuiltContent.AddTo(content);
        return [.. Enumerable.Range(0, Players).Select(seed => SimulatedPlayer.PlayDays(kind, seed, days, content))];
    }
}
