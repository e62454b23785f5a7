public static partial class CommonUtils
{
    /// <summary>Puts a list into a random order.</summary>
    public static IList<T> ListRandom<T>(IList<T> list)
    {
        for (var i = list.Count - 1; i > 0; i--)
        {
            var other = Chance.Range(0, i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
        return list;
    }

    /// <summary>Draws different whole numbers, from the lower end up to but without the upper one.</summary>
    public static List<int> GenerateRandom(int count, int min, int max)
    {
        if (max <= min || count < 0 || (long)max - min < count)
            throw new ArgumentOutOfRangeException(nameof(count), $"Range {min} to {max} ({(long)max - min} values), or count {count} is illegal");
        var drawn = new HashSet<int>(count);
        for (var highest = max - count; highest < max; highest++)
            if (!drawn.Add(Chance.Range(min, highest + 1)))
                drawn.Add(highest);
        return [.. drawn];
    }

    /// <summary>Draws an element, leaving out those before a place; nothing from an empty list.</summary>
    public static T? RandomPickOne<T>(IReadOnlyList<T> list, int startIdx = 0) =>
        list.Count == 0 ? default : list[Chance.Range(Math.Clamp(startIdx, 0, list.Count - 1), list.Count)];

    /// <summary>True by chance: with a rate of 30 in 30 of 100 cases.</summary>
    public static bool RateCheck(int rate, int maxRate = 100) => Chance.Range(0, maxRate) < rate;
}
