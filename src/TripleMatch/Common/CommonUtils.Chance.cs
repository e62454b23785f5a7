namespace TMatch;

/// <summary>Small helpers of this game. Where the village has one of the same name, this one may differ: see what it says.</summary>
public static partial class CommonUtils
{
    /// <summary>
    /// Puts a list into another order. Not every order is equally likely, and two things always change places: levels that
    /// were mixed with it stay as they are.
    /// </summary>
    public static void ListRandom<T>(IList<T> list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            var other = Chance.Range(0, list.Count - 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }

    /// <summary>Draws a place of a list by weight; -1 when none has any.</summary>
    public static int RandomIndexByWeight(IReadOnlyList<int> weights) => Reached(weights, Chance.Range(1, weights.Sum() + 1));

    /// <inheritdoc cref="RandomIndexByWeight"/>
    public static int RandomWeightIndex(IReadOnlyList<int> weights) => RandomIndexByWeight(weights);

    /// <summary>Draws a place of a list by percent; the list's length stands for nothing, which is likely where they are less than 100.</summary>
    public static int GetRandomWeightResult(IReadOnlyList<int> weight) => Reached(weight, Chance.Range(0, 100) + 1) is >= 0 and var place ? place : weight.Count;

    /// <summary>Draws a place of a sequence by the weight of what stands there; 0 when nothing has any.</summary>
    public static int RandomOneIndexByWeight<T>(IEnumerable<T> all, Func<T, int> weight) => Math.Max(0, RandomIndexByWeight([.. all.Select(weight)]));

    /// <summary>The multiple of three that lies nearest.</summary>
    public static int UpToMultipleOf3(int value) => (value / 3 + (value % 3 == 2 ? 1 : 0)) * 3;

    /// <summary>Where the weights, added up, reach a number; -1 if they never do.</summary>
    static int Reached(IReadOnlyList<int> weights, int number)
    {
        for (var i = 0; i < weights.Count; i++)
            if (weights[i] > 0 && (number -= weights[i]) <= 0)
                return i;
        return -1;
    }
}
