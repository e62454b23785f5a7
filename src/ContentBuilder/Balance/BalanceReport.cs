namespace Willowmend.ContentBuilder.Balance;

/// <summary>Lets simulated players play the built tables for some days and prints how they got on.</summary>
static class BalanceReport
{
    const int Players = 20;

    public static void Write(AssetLibrary library, int days, TextWriter to)
    {
        var tables = new GameTables(library);
        var firstDay = new FirstSession(tables, Players);
        to.WriteLine($"first session: level 2 after {firstDay.FirstLevelUp:0.0} min, out of energy after {firstDay.OutOfEnergy:0} min "
            + $"at level {firstDay.Level:0.0} with {firstDay.Orders:0} orders, {firstDay.Free:0} cells free, {firstDay.Thrown:0} things sold for room, at most {firstDay.EnergyLeft} energy left");
        to.WriteLine(" day  level  orders  taps/order   coins  free cells  still boxed  sold for room");
        var players = Enumerable.Range(0, Players).Select(seed => new SimulatedPlayer(tables, seed)).ToList();
        for (var day = 1; day <= days; day++)
        {
            var (orders, taps) = (players.Sum(player => player.Orders), players.Sum(player => player.Taps));
            foreach (var player in players)
                player.PlayDay();
            var tapsForOne = (players.Sum(player => player.Taps) - taps) / Math.Max(1.0, players.Sum(player => player.Orders) - orders);
            to.WriteLine($"{day,4}{Mean(player => player.Level),7:0.0}{Mean(player => player.Orders),8:0}{tapsForOne,12:0.0}"
                + $"{Mean(player => player.Coins),8:0}{Mean(player => player.Free),12:0}{Mean(player => player.Boxed),13:0}{Mean(player => player.Thrown),15:0}");
        }

        double Mean(Func<SimulatedPlayer, int> number) => players.Average(number);
    }
}
