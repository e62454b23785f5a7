namespace Willowmend.ContentBuilder.Balance;

/// <summary>Lets simulated players of each kind play the built tables for some days and prints how they got on, beside what was aimed at.</summary>
static class BalanceReport
{
    const int Players = 5;

    /// <param name="FromDay">The day that has to be over for it.</param>
    sealed record Figure(string Name, int FromDay, Func<SimulatedPlayer, double> Of, params double[] Aims);

    static readonly Figure[] figures =
    [
        new("minutes to place 1", 1, static player => player.Places.ElementAtOrDefault(0), 0.4, 0.4, 0.4),
        new("minutes to place 5", 2, static player => player.Places.ElementAtOrDefault(4), 8, 10, 9),
        new("minutes to place 12", 4, static player => player.Places.ElementAtOrDefault(11), 52, 62, 44),
        new("minutes to level 2", 1, static player => player.Levels.ElementAtOrDefault(0)),
        new("minutes until the energy is gone", 1, static player => player.FirstRest, 28, 33, double.PositiveInfinity),
        .. Weekly("taps for an order", static days => days.Sum(static day => day.Taps) / (double)Math.Max(1, days.Sum(static day => day.Served)), [12, 13, 7], [29, 30, 20], [52, 86, 48]),
        .. Weekly("free cells", static days => days.Average(static day => day.Free), [27, 27, 15], [18, 22, 24], [9, 3, 9]),
        .. Weekly("coins a day", static days => days.Average(static day => day.Earned), [], [780, 620, 330], [640, 340, 300]),
        .. Weekly("places", static days => days[^1].Places, [], [34, 31, 18], [74, 59, 43]),
        .. Weekly("level", static days => days[^1].Level, [], [13, 12, 9], [25, 21, 16]),
        .. Weekly("fewest orders on a day", static days => days.Min(static day => day.Served), [], [], []),
        .. Weekly("things sold for room", static days => days.Sum(static day => day.Thrown), [], [], []),
    ];

    public static void Write(AssetLibrary content, int days, TextWriter to)
    {
        var groups = PlayerKind.All.Select(kind => Enumerable.Range(0, Players).Select(seed => SimulatedPlayer.PlayDays(kind, seed, days, content)).ToList()).ToList();
        to.WriteLine($"{"(aims in brackets)",-36}" + string.Concat(PlayerKind.All.Select(kind => $"{kind.Name,-20}")));
        foreach (var figure in figures.Where(figure => figure.FromDay <= days))
            to.WriteLine($"{figure.Name,-36}" + string.Concat(groups.Select((group, kind) =>
                $"{Write(Mean(group, figure.Of)) + (kind < figure.Aims.Length ? $" ({Write(figure.Aims[kind])})" : ""),-20}")));
        foreach (var impossible in groups.SelectMany(group => group).SelectMany(player => player.Impossible).Distinct())
            to.WriteLine(impossible);
    }

    /// <summary>A figure of the first day, of the rest of the first week, and of the last week of a month.</summary>
    static IEnumerable<Figure> Weekly(string name, Func<List<DayEnd>, double> of, params double[][] aims) =>
        (((Range, string)[])[(..1, "day 1"), (1..7, "week 1"), (23..30, "week 4")]).Select((time, i) => new Figure($"{name}, {time.Item2}", time.Item1.End.Value, player => of(player.Days[time.Item1]), aims[i]));

    static string Write(double number) => double.IsInfinity(number) ? "never" : $"{number:0.#}";

    static double Mean(List<SimulatedPlayer> players, Func<SimulatedPlayer, double> of) => players.Average(of);
}
