namespace Willowmend.ContentBuilder.Balance;

/// <summary>Lets simulated players play each level of find three alike some times and prints how often they won, beside what was aimed at.</summary>
static class FerryReport
{
    const int Levels = 60;

    static readonly string[] difficulties = ["easy", "hard", "very hard"];

    /// <summary>Who plays after how many failures, and how many levels of a hundred he should win for each difficulty.</summary>
    static readonly (string Name, FerryKind Kind, int Failures, int?[] Aims)[] players =
    [
        ("steady", FerryKind.All[0], 0, [100, 100, 100]),
        ("careless", FerryKind.All[1], 0, [77, 43, 12]),
        ("careless, after two failures", FerryKind.All[1], 2, [null, 60, 31]),
    ];

    public static void Write(string content, int runs, TextWriter to)
    {
        to.WriteLine($"{"won of 100 (aims in brackets)",-32}" + string.Concat(difficulties.Select(name => $"{name,-12}")) + "time left");
        foreach (var (name, kind, failures, aims) in players)
        {
            var ends = Enumerable.Range(0, runs).SelectMany(seed => Play(kind, failures, seed, content)).ToList();
            to.WriteLine($"{name,-32}" + string.Concat(difficulties.Select((_, i) =>
                $"{$"{ends.Where(end => end.Difficulty == i + 1).Average(end => end.IsWon ? 100 : 0):0}{aims[i]: (0)}",-12}"))
                + $"{ends.Where(end => end.IsWon).Average(end => end.TimeLeft):0%}");
            foreach (var lost in ends.Where(end => !end.IsWon && kind.Careless == 0))
                to.WriteLine($"  level {lost.Level} was lost with {lost.TimeLeft:0%} of the time left");
        }
    }

    static List<FerryEnd> Play(FerryKind kind, int failures, int seed, string content)
    {
        using var player = new FerryPlayer(kind, seed, content);
        return [.. Enumerable.Range(1, Levels).Select(level => player.Play(level, failures))];
    }
}
