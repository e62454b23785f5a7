namespace ZorvanSDK;

/// <summary>Picks by chance.</summary>
public static partial class Utils
{
    /// <summary>A key picked by the weights behind the keys; the last one when all weigh nothing.</summary>
    public static int RandomByWeight(IReadOnlyDictionary<int, int> weights)
    {
        if (weights.Count == 0)
            return 0;
        var index = PickIndex(weights.Values.ToArray());
        return index < 0 ? weights.Keys.Last() : weights.Keys.ElementAt(index);
    }

    /// <summary>An index picked by its weight; 0 when all weigh nothing.</summary>
    public static int RandomByWeight(IReadOnlyList<int> weights) => Math.Max(0, PickIndex(weights));

    /// <summary>All numbers from the first to the last, each once, in random order.</summary>
    public static List<int> GetRandomList(int beginInt, int endInt)
    {
        var numbers = endInt < beginInt ? [] : Enumerable.Range(beginInt, endInt - beginInt + 1).ToArray();
        Runtime.Current.Random.Shuffle(numbers);
        return [.. numbers];
    }

    /// <summary>An index picked by its weight; -1 when all weigh nothing.</summary>
    public static int PickIndex(IReadOnlyList<int> weights)
    {
        var total = 0;
        foreach (var weight in weights)
            total += weight;
        var pick = Chance.Range(0, total);
        for (var i = 0; i < weights.Count; i++)
            if ((pick -= weights[i]) < 0)
                return i;
        return -1;
    }
}
