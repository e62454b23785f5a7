/// <summary>Knows moments that are worth a picture, beside what windows show when they open. "--screens" draws them by their names.</summary>
public interface IPictured
{
    static abstract IEnumerable<Moment> Moments { get; }
}

/// <summary>A moment of the game. It begins in the village, for a player who has been there for a while.</summary>
public sealed record Moment(string Name, Action Show)
{
    /// <summary>Seconds until there is something to see.</summary>
    public double Settles { get; init; } = 1;

    /// <summary>Changes the save before the player comes home.</summary>
    public Action? Prepare { get; init; }
}
