namespace Willowmend.ContentBuilder.Balance;

/// <summary>A day of a simulated player.</summary>
/// <param name="Thrown">Things sold only to make room.</param>
/// <param name="Given">Which things the neighbours got.</param>
/// <param name="Wait">Days for which the oldest order has waited.</param>
public sealed record DayEnd(int Taps, int Served, int Earned, int Thrown, int Free, int Places, int Level, IReadOnlyCollection<int> Given, double Wait);

/// <summary>How far somebody came in a run of an event.</summary>
/// <param name="First">The day of his first step.</param>
/// <param name="Last">The day of his last one.</param>
/// <param name="Way">How much of the way to the end, up to 1.</param>
public sealed record EventWay(int First, int Last, double Way);

/// <summary>How a simulated player got on. It stays when he and his game are gone.</summary>
public sealed class Diary
{
    /// <summary>What each day brought, and how things stood at its end.</summary>
    public List<DayEnd> Days { get; } = [];

    /// <summary>The minute in which each place was mended and each level reached, the first one first.</summary>
    public List<double> Places { get; } = [];
    public List<double> Levels { get; } = [];

    /// <summary>The events in which he took a step, by name and run.</summary>
    public Dictionary<(string Event, string Run), EventWay> Events { get; } = [];

    /// <summary>Orders that came while nothing on the board could lead to what they ask for.</summary>
    public List<string> Impossible { get; } = [];

    /// <summary>The minute in which the energy was gone for the first time, and nothing was left to do without.</summary>
    public double FirstRest { get; internal set; } = double.PositiveInfinity;

    /// <summary>The day on which the last place was mended; never for who is not there yet.</summary>
    public double LastPlace { get; internal set; } = double.PositiveInfinity;
}
