using Willowmend.ContentBuilder.Balance;

namespace Willowmend.ContentBuilder.Tests;

/// <summary>What the tables promise a player, seen by simulated ones.</summary>
public sealed class BalanceTests : IDisposable
{
    readonly GameSheets sheets = new();

    public void Dispose() => sheets.Dispose();

    [Fact]
    public void The_first_visit_flows_until_the_energy_is_gone()
    {
        var first = new FirstSession(new GameTables(sheets.Build()), players: 20);

        Assert.InRange(first.FirstLevelUp, 0, 2);
        Assert.InRange(first.OutOfEnergy, 25, 40);
        Assert.Equal(0, first.EnergyLeft);
        Assert.Equal(0, first.Thrown);
    }

    [Fact]
    public void Two_weeks_later_orders_are_still_filled_and_the_board_has_room()
    {
        var tables = new GameTables(sheets.Build());
        foreach (var player in Enumerable.Range(0, 20).Select(seed => new SimulatedPlayer(tables, seed)))
        {
            for (var day = 0; day < 13; day++)
                player.PlayDay();
            var before = player.Orders;
            player.PlayDay();

            Assert.InRange(player.Orders - before, 4, 40);
            Assert.True(player.Free >= 5, $"Only {player.Free} cells are free.");
        }
    }
}
