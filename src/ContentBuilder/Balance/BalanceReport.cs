namespace Willowmend.ContentBuilder.Balance;

/// <summary>Lets simulated players of each kind play the built tables for some days and prints how they got on, beside what was aimed at.</summary>
static class BalanceReport
{
    /// <summary>Of each kind so many that luck moves the mean of a week by no more than a few coins in a hundred.</summary>
    const int Players = 40;

    const int Week = 7;

    sealed record Figure(string Name, Func<Diary, double> Of, params double[] Aims);

    /// <summary>A figure of a week.</summary>
    /// <param name="Of">Takes the days of the week, and those before it.</param>
    /// <param name="IsWorst">Tells of the player with the highest one, in place of all together.</param>
    sealed record Column(string Name, Func<IReadOnlyList<DayEnd>, IEnumerable<DayEnd>, double> Of, bool IsWorst = false);

    static readonly Figure[] beginning =
    [
        new("minutes to place 1", static player => player.Places.ElementAtOrDefault(0), 0.4, 0.4, 0.4),
        new("minutes to place 5", static player => player.Places.ElementAtOrDefault(4), 7, 7, 7),
        new("minutes to place 12", static player => player.Places.ElementAtOrDefault(11), 45, 45, 45),
        new("minutes to level 2", static player => player.Levels.ElementAtOrDefault(0)),
        new("minutes until the energy is gone", static player => player.FirstRest, 28, 33, double.PositiveInfinity),
        new("taps for an order on day 1", static player => player.Days[0].Taps / (double)Math.Max(1, player.Days[0].Served), 12, 12, 7),
        new("day of the last place", static player => player.LastPlace, 55),
    ];

    static readonly Column[] columns =
    [
        new("places", static (days, _) => days[^1].Places),
        new("level", static (days, _) => days[^1].Level),
        new("coins a day", static (days, _) => days.Average(static day => day.Earned)),
        new("orders a day", static (days, _) => days.Average(static day => day.Served)),
        new("things asked for", static (days, _) => days.SelectMany(static day => day.Given).Distinct().Count()),
        new("new ones", static (days, before) => days.SelectMany(static day => day.Given).Except(before.SelectMany(static day => day.Given)).Count()),
        new("longest wait", static (days, _) => days.Max(static day => day.Wait), IsWorst: true),
        new("free cells", static (days, _) => days.Average(static day => day.Free)),
        new("sold for room", static (days, _) => days.Sum(static day => day.Thrown)),
    ];

    /// <param name="folder">The checkout, with its built content.</param>
    public static void Write(string folder, int days, TextWriter to)
    {
        var events = new EventCalendar(folder);
        var groups = PlayerKind.All.SelectMany(static kind => Enumerable.Range(0, Players).Select(seed => (Kind: kind, Seed: seed)))
            .AsParallel().AsOrdered().Select(one => Play(one.Kind, one.Seed, days, folder, events)).ToList().Chunk(Players).ToList();
        to.WriteLine($"{"(aims in brackets)",-36}" + string.Concat(PlayerKind.All.Select(static kind => $"{kind.Name,-20}")));
        foreach (var figure in beginning)
            to.WriteLine($"{figure.Name,-36}" + string.Concat(groups.Select((group, kind) =>
                $"{Write(group.Average(figure.Of)) + (kind < figure.Aims.Length ? $" ({Write(figure.Aims[kind])})" : ""),-20}")));
        foreach (var (kind, group) in PlayerKind.All.Zip(groups))
        {
            to.WriteLine();
            to.WriteLine($"{kind.Name,-16}" + string.Concat(columns.Select(static column => $"{column.Name,-18}")));
            for (var from = 0; from < days; from += Week)
                to.WriteLine($"{$"week {from / Week + 1}",-16}" + string.Concat(columns.Select(column => $"{Write(Together(column, group, from)),-18}")));
        }
        WriteEvents(groups, to);
        foreach (var impossible in groups.SelectMany(static group => group).SelectMany(static player => player.Impossible).Distinct())
            to.WriteLine(impossible);
    }

    /// <summary>One run after the other: how much of an event those get done who take part, and on which of their days in it they take the last step.</summary>
    static void WriteEvents(IReadOnlyList<Diary[]> groups, TextWriter to)
    {
        const int Width = 48;
        var runs = groups.SelectMany(static group => group).SelectMany(static player => player.Events)
            .GroupBy(static run => run.Key, static run => run.Value.First).OrderBy(static run => run.Min()).ToLookup(static run => run.Key.Event, static run => run.Key);
        to.WriteLine();
        to.WriteLine($"{"% of each run",-16}" + string.Concat(PlayerKind.All.Select(static kind => kind.Name.PadRight(Width))));
        foreach (var one in runs)
            to.WriteLine($"{one.Key,-16}" + string.Concat(groups.Select(group => Tell([.. one.Select(run => group.Select(player => player.Events.GetValueOrDefault(run)).OfType<EventWay>())]).PadRight(Width))));

        static string Tell(IEnumerable<EventWay>[] ways) =>
            string.Join(' ', ways.Select(static run => run.Any() ? $"{100 * run.Average(static way => way.Way):0}" : "-"))
            + (ways.Any(static run => run.Any()) ? $" (day {Write(ways.SelectMany(static run => run).Average(static way => way.Last - way.First + 1))}) " : " ");
    }

    static double Together(Column column, Diary[] group, int from)
    {
        var players = group.Select(player => column.Of([.. player.Days.Skip(from).Take(Week)], player.Days.Take(from)));
        return column.IsWorst ? players.Max() : players.Average();
    }

    static Diary Play(PlayerKind kind, int seed, int days, string folder, EventCalendar events)
    {
        new ProcessScope().Enter();
        var library = new AssetLibrary();
        BuiltContent.AddTo(library, Path.Combine(folder, "build", "content"));
        return SimulatedPlayer.PlayDays(kind, seed, days, library, events);
    }

    static string Write(double number) => double.IsInfinity(number) ? "never" : $"{number:0.#}";
}
