namespace Willowmend.ContentBuilder.Balance;

/// <summary>How somebody plays: visits a day, the longest one in minutes, which part of the good moves remains unseen, and whether he takes what is given for films.</summary>
public sealed record PlayerKind(string Name, int Visits, double Minutes, double Missed = 0, bool Films = false)
{
    public static readonly PlayerKind Careful = new("careful", 4, 40), Careless = new("careless", 3, 20, 0.25), Hurried = new("short of time", 2, 6),
        Watcher = new("fond of films", 3, 20, Films: true);

    public static IReadOnlyList<PlayerKind> All { get; } = [Careful, Careless, Hurried, Watcher];
}
