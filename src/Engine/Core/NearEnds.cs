using System.Runtime.InteropServices;

namespace Willowmend.Engine;

/// <summary>Finds things in long lists that mostly come and go at an end: what is cleared away goes from the first to the last, or back.</summary>
static class NearEnds
{
    /// <summary>The place of a thing, or -1. Looks from both ends at once.</summary>
    internal static int PlaceOf<T>(this List<T> list, T thing) where T : class?
    {
        var all = CollectionsMarshal.AsSpan(list);
        for (int low = 0, high = all.Length - 1; low <= high; low++, high--)
        {
            if (ReferenceEquals(all[high], thing))
                return high;
            if (ReferenceEquals(all[low], thing))
                return low;
        }
        return -1;
    }

    /// <summary>Removes a thing if it is there.</summary>
    internal static void Drop<T>(this List<T> list, T thing) where T : class?
    {
        if (list.PlaceOf(thing) is >= 0 and var place)
            list.RemoveAt(place);
    }
}
