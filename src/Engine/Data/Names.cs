namespace Willowmend.Engine;

/// <summary>Names that somebody may refer to, such as those of all sprites.</summary>
public sealed class Names(IEnumerable<string> names)
{
    readonly HashSet<string> known = [.. names];

    public IReadOnlyCollection<string> All => known;

    public bool Has(string name) => known.Contains(name);

    /// <summary>The name that is nearest to a misspelt one, or null when none is near.</summary>
    static string? Nearest(string name, IEnumerable<string> among)
    {
        string? best = null;
        var least = Math.Max(2, name.Length / 3) + 1;
        foreach (var candidate in among.Order(StringComparer.Ordinal))
            if (Math.Abs(candidate.Length - name.Length) < least && Distance(name, candidate) is var distance && distance < least)
                (best, least) = (candidate, distance);
        return best;
    }

    /// <summary>" Did you mean ...?", or nothing when no known name is near.</summary>
    public static string Hint(string name, IEnumerable<string> among) => Nearest(name, among) is { } near ? $" Did you mean \"{near}\"?" : "";

    /// <summary>How many letters must be changed, added, dropped or swapped with their neighbour; letter case is free.</summary>
    static int Distance(string a, string b)
    {
        var rows = new int[a.Length + 1, b.Length + 1];
        for (var i = 0; i <= a.Length; i++)
            for (var j = 0; j <= b.Length; j++)
            {
                if (i == 0 || j == 0)
                {
                    rows[i, j] = i + j;
                    continue;
                }
                var same = Same(a[i - 1], b[j - 1]);
                rows[i, j] = Math.Min(rows[i - 1, j - 1] + (same ? 0 : 1), Math.Min(rows[i - 1, j], rows[i, j - 1]) + 1);
                if (i > 1
                    && j > 1
                    && Same(a[i - 1], b[j - 2])
                    && Same(a[i - 2], b[j - 1]))
                    rows[i, j] = Math.Min(rows[i, j], rows[i - 2, j - 2] + 1);
            }
        return rows[a.Length, b.Length];

        static bool Same(char x, char y) => char.ToLowerInvariant(x) == char.ToLowerInvariant(y);
    }
}
