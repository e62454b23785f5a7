namespace Willowmend.ContentBuilder.Balance;

/// <summary>How somebody plays: visits a day, the longest one in minutes, and which part of the good moves remains unseen.</summary>
public sealed record PlayerKind(string Name, int Visits, double Minutes, double Missed = 0)
{
    public static readonly PlayerKind Careful = new("careful", 4, 40), Careless = new("careless", 3, 20, 0.25), Hurried = new("short of time", 2, 6);

    public static IReadOnlyList<PlayerKind> All { get; } = [Careful, Careless, Hurried];
}
