namespace Willowmend.ContentBuilder.Balance;

/// <summary>The first visit of some new players, on average.</summary>
public sealed class FirstSession
{
    /// <summary>How much longer a new player takes than one who knows the board.</summary>
    public const double Slowness = 1.7;

    public FirstSession(GameTables tables, int players)
    {
        for (var seed = 0; seed < players; seed++)
        {
            var player = new SimulatedPlayer(tables, seed);
            var firstLevelUp = double.MaxValue;
            player.LeveledUp += _ => firstLevelUp = Math.Min(firstLevelUp, player.Now / 60);
            player.Play(120, Slowness);
            FirstLevelUp += firstLevelUp / players;
            OutOfEnergy += player.Now / 60 / players;
            Level += player.Level / (double)players;
            Orders += player.Orders / (double)players;
            Free += player.Free / (double)players;
            Thrown += player.Thrown / (double)players;
            EnergyLeft = Math.Max(EnergyLeft, player.Energy);
        }
    }

    /// <summary>Minutes until the second level.</summary>
    public double FirstLevelUp { get; }

    /// <summary>Minutes until nothing more can be done.</summary>
    public double OutOfEnergy { get; }
    public double Level { get; }
    public double Orders { get; }
    public double Free { get; }

    /// <summary>Things sold only to make room.</summary>
    public double Thrown { get; }

    /// <summary>The most energy that any of them had left at the end; more than a little means stuck.</summary>
    public int EnergyLeft { get; }
}
