/// <summary>Finds rows by their ids.</summary>
public static class TableIndex
{
    /// <summary>Fills the map anew. A repeated id is logged, and its first row stays.</summary>
    public static void Refill<T>(this Dictionary<int, T> index, IReadOnlyList<T> rows) where T : TableBase
    {
        index.Clear();
        foreach (var row in rows)
            if (!index.TryAdd(row.GetID(), row))
                Log.Error($"重复的key 表: {typeof(T).Name}\t ID: {row.GetID()} (two rows have this id)");
    }

    /// <summary>Adds a row to the group of a key; the first one makes the group.</summary>
    public static void Group<TKey, T>(this Dictionary<TKey, List<T>> groups, TKey key, T row) where TKey : notnull
    {
        if (!groups.TryGetValue(key, out var group))
            groups[key] = group = [];
        group.Add(row);
    }

    /// <summary>The first row whose bound is no lower than a value, else the last one; null when there are none.</summary>
    public static T? Band<T>(this IReadOnlyList<T> rows, int value, Func<T, int> bound) where T : class
    {
        for (var i = 0; i < rows.Count; i++)
            if (bound(rows[i]) >= value)
                return rows[i];
        return rows.Count > 0 ? rows[^1] : null;
    }

    /// <summary>Rows with the same bound together, in the order in which the bounds first occur.</summary>
    public static List<List<T>> InBands<T>(this List<T> rows, Func<T, int> bound)
    {
        var bands = new List<List<T>>();
        foreach (var row in rows)
        {
            var band = bands.Find(band => bound(band[0]) == bound(row));
            if (band == null)
                bands.Add(band = []);
            band.Add(row);
        }
        return bands;
    }
}
