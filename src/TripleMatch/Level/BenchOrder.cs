namespace TMatch;

/// <summary>The rules by which things take their places on the bench: each beside its like, the others move up.</summary>
public static class BenchOrder
{
    public const int Free = 0;

    /// <summary>
    /// Where the things on the bench go when more of one kind arrive: for each place the old place of what stands there, or a
    /// number from the bench's length on for the first, second and so on of the new ones; -1 for none. Null without room.
    /// </summary>
    /// <param name="kinds">What is on each place; <see cref="Free"/> for nothing.</param>
    public static int[]? Place(ReadOnlySpan<int> kinds, int kind, int count)
    {
        var order = new int[kinds.Length];
        for (var i = 0; i < order.Length; i++)
            order[i] = kinds[i] == Free ? -1 : i;
        var last = kinds.LastIndexOf(kind);
        return last >= 0 ? PutBehind(order, last, count) : PutAtEnd(order, count);
    }

    /// <summary>The first of three places side by side with things of one kind that are all at rest; -1 without any.</summary>
    public static int FindThree(ReadOnlySpan<int> kinds)
    {
        for (var i = 0; i + 2 < kinds.Length; i++)
            if (kinds[i] != Free && kinds[i] == kinds[i + 1] && kinds[i] == kinds[i + 2])
                return i;
        return -1;
    }

    static int[]? PutBehind(int[] order, int last, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var place = last + 1 + i;
            var free = place < order.Length ? Array.IndexOf(order, -1, place) : -1;
            if (free < 0)
                return null;
            Array.Copy(order, place, order, place + 1, free - place);
            order[place] = order.Length + i;
        }
        return order;
    }

    static int[]? PutAtEnd(int[] order, int count)
    {
        var first = Array.FindLastIndex(order, static old => old >= 0) + 1;
        if (first + count > order.Length)
            return null;
        for (var i = 0; i < count; i++)
            order[first + i] = order.Length + i;
        return order;
    }
}
