namespace Willowmend.ContentBuilder.Balance;

/// <summary>Lets simulated players play each level of find three alike some times and prints how often they won, beside what was aimed at.</summary>
static class FerryReport
{
    const int Levels = 60;

    static readonly string[] difficulties = ["easy", "hard", "very hard"];

    /// <summary>Wins of a hundred, for each kind of player and each difficulty.</summary>
    static readonly int[][] aims = [[100, 100, 100], [77, 43, 12]];

    public static void Write(string content, int runs, TextWriter to)
    {
        to.WriteLine($"{"won of 100 (aims in brackets)",-32}" + string.Concat(difficulties.Select(name => $"{name,-12}")) + "time left");
        for (var kind = 0; kind < FerryKind.All.Count; kind++)
        {
            var ends = Enumerable.Range(0, runs).SelectMany(seed => Play(FerryKind.All[kind], seed, content)).ToList();
            to.WriteLine($"{FerryKind.All[kind].Name,-32}" + string.Concat(difficulties.Select((_, i) =>
                $"{$"{ends.Where(end => end.Difficulty == i + 1).Average(end => end.IsWon ? 100 : 0):0} ({aims[kind][i]})",-12}"))
                + $"{ends.Where(end => end.IsWon).Average(end => end.TimeLeft):0%}");
            foreach (var lost in ends.Where(end => !end.IsWon && kind == 0))
                to.WriteLine($"  level {lost.Level} was lost with {lost.TimeLeft:0%} of the time left");
        }
    }

    static List<FerryEnd> Play(FerryKind kind, int seed, string content)
    {
        using var player = new FerryPlayer(kind, seed, content);
        return [.. Enumerable.Range(1, Levels).Select(player.Play)];
    }
}
