namespace TMatch;

public static partial class CommonUtils
{
    /// <summary>Adds to a number in a map, which counts as 0 before.</summary>
    public static void AddValue<TKey>(this IDictionary<TKey, int> dictionary, TKey key, int value) where TKey : notnull =>
        dictionary[key] = dictionary.GetValue(key) + value;

    public static int GetValue<TKey>(this IDictionary<TKey, int> dictionary, TKey key) where TKey : notnull =>
        dictionary.TryGetValue(key, out var value) ? value : 0;

    /// <summary>Adds what a map lacks of another one.</summary>
    public static void Merge<TKey, TValue>(this IDictionary<TKey, TValue>? first, IDictionary<TKey, TValue>? second) where TKey : notnull
    {
        if (first == null || second == null)
            return;
        foreach (var (key, value) in second)
            first.TryAdd(key, value);
    }

    /// <summary>A list with copies of all that is in it.</summary>
    public static List<T> CloneWithJson<T>(IReadOnlyList<T> list) => Json.Read<List<T>>(Json.Write(list));

    public static void Swap<T>(T[] array, int one, int other) => (array[one], array[other]) = (array[other], array[one]);

    /// <summary>Also exchanges the two places, so that each goes on naming its thing.</summary>
    public static void Swap<T>(T[] array, ref int one, ref int other)
    {
        Swap(array, one, other);
        (one, other) = (other, one);
    }
}
