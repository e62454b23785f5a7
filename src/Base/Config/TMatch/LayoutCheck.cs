/*
 * Checks a heap in three stages, each reached only if the one before found nothing: the lengths
 * and counts of its lists, then whether the named items exist, then whether a wanted item also
 * stands in another list. The first stage stops at its first fault, while the later two gather all
 * of theirs. Each message is prefixed with the id that the caller gave.
 */
namespace Quelmar.Config.TMatch;

/// <summary>Tells whether a heap can be played, for the game's log and for those who write heaps.</summary>
public static class LayoutCheck
{
    /// <summary>What is wrong with a heap; none if it is sound. A fault in its lists hides those in what they name.</summary>
    /// <param name="id">The heap's name in the messages.</param>
    public static List<string> FaultsOf(Layout? layout, int id, Func<int, bool> isItem)
    {
        var fault = layout == null ? "can not find" : FaultOfCounts(layout);
        // A null layout already has its fault, so Missing and WantedTwice are reached only with a
        // real one whose lists have passed the first stage.
        var faults = fault != null ? [fault] : Missing(layout!, isItem).ToList();
        if (faults.Count == 0)
            faults.AddRange(WantedTwice(layout!));
        return faults.ConvertAll(one => $"layout : {id} {one}");
    }

    static string? FaultOfCounts(Layout layout)
    {
        var wanted = layout.targetItemId;
        if (wanted.Length == 0)
            return "TargetItemId is empty";
        if (wanted.Length != layout.targetItemCnt.Length)
            return "TargetItemId.size != TargetItemCnt.size";
        if (FaultOfCounts("TargetItemCnt", layout.targetItemCnt, mayBeNone: false) is { } wrong)
            return wrong;
        if (wanted.Distinct().Count() != wanted.Length)
            return "TargetItemId has same value!";
        // Two missing lists compare as null with null and pass; a missing list beside an empty one
        // is null against 0 and is reported.
        if (layout.normalItemId?.Length != layout.normalItemCnt?.Length)
            return "NormalItemId.size != NormalItemCnt.size";
        return FaultOfCounts("NormalItemCnt", layout.normalItemCnt) ?? (layout.levelType == 2 ? FaultOfRandom(layout) : null);
    }

    static string? FaultOfRandom(Layout layout)
    {
        var count = layout.randomItemId?.Length;
        if (layout.randomItemCnt?.Length != count || layout.randomItemCntRange?.Length != count || layout.randomItemMustHold?.Length != count)
            return "RandomItemId.size != RandomItemCnt.size ||RandomItemId.size != RandomItemCntRange.size ||RandomItemId.size != RandomItemMustHold.size ||";
        // A missing list counts as 0 kinds, so it passes only while RandomItemIdCntMax is not
        // above 0.
        if ((count ?? 0) < layout.randomItemIdCntMax)
            return "RandomItemIdCntMax > RandomItemId.Count";
        return FaultOfCounts("RandomItemCnt", layout.randomItemCnt);
    }

    static string? FaultOfCounts(string name, int[]? counts, bool mayBeNone = true)
    {
        // Counts of 3, 4, 6 stop the search at index 1, value 4. A 0 is a fault only when
        // mayBeNone is false, as for wanted things; a missing list gives -1, no fault.
        var wrong = Array.FindIndex(counts ?? [], count => count % 3 != 0 || count == 0 && !mayBeNone);
        return wrong < 0 ? null : $"{name} index {wrong}, value is {counts![wrong]} (things lie in threes)";
    }

    /// <summary>
    /// Random items are looked up whatever the levelType, while their counts are checked for type 2
    /// alone.
    /// </summary>
    static IEnumerable<string> Missing(Layout layout, Func<int, bool> isItem) =>
        from list in new[] { ("TargetItemId", layout.targetItemId), ("NormalItemId", layout.normalItemId), ("RandomItemId", layout.randomItemId) }
        from item in list.Item2 ?? []
        where !isItem(item)
        select $"{list.Item1} : {item} can not find in items";

    static IEnumerable<string> WantedTwice(Layout layout) =>
        from item in layout.targetItemId
        from list in new[] { ("NormalItemId", layout.normalItemId), ("RandomItemId", layout.randomItemId) }
        where list.Item2?.Contains(item) == true
        select $"TargetItemId : {item} should not exist in {list.Item1}";
}
