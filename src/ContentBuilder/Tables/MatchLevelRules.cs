/*
 * Checks levels, heaps and things of the triple-match mode, and the designs from which unwritten
 * levels are mixed. Check first runs the rules for single rows, then two checks that need whole
 * tables: CheckFirstLevel counts the things in level 1, and CheckMixing makes sure that the
 * designs cover the numbers of levels without gaps. The two dictionaries resolve ids between the
 * tables, and a rule that meets an unknown id in them may pass over it.
 */
using Quelmar.Config.TMatch;
using Layout = Quelmar.Config.TMatch.Layout;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>What levels and heaps of the triple-match mode must hold beyond the rules of single fields.</summary>
sealed class MatchLevelRules(TableSet tables, JobOutput output)
{
    /// <summary>Who belongs to no group of players gets these levels.</summary>
    const int UsualGroup = 100;

    /// <summary>The first level lies in three rows of three.</summary>
    const int ThingsOfFirstLevel = 9;

    /// <summary>The last one falls from above all others.</summary>
    static readonly int[] layers = [1, 2, 3, 4, 999];

    readonly Dictionary<int, Item> things = tables.ById<Item>();
    readonly Dictionary<int, Layout> layouts = tables.ById<Layout>();

    public void Check()
    {
        tables.Check<Layout>("configs/tmatch/layout", output, FaultsOf);
        tables.Check<Level>("configs/tmatch/level", output, FaultsOf);
        tables.Check<Item>("configs/tmatch/item", output, FaultsOf);
        tables.Check<LayoutDesign>("configs/tmatch/layoutdesign", output, FaultsOf);
        CheckFirstLevel();
        CheckMixing();
    }

    IEnumerable<string> FaultsOf(Layout layout)
    {
        // LayoutCheck holds the basic rules of a heap and gets the lookup of things as a function.
        // The rules below add what concerns random things and the easier heap.
        foreach (var fault in LayoutCheck.FaultsOf(layout, layout.id, things.ContainsKey))
            yield return fault;
        // A missing list makes the comparison false and passes. Of 3, 6 and 7, the 7 is reported.
        if (layout.randomItemCntRange?.Any(more => more % 3 != 0) == true)
            yield return "randomItemCntRange: What may be added must be a multiple of three, too.";
        // If the things that are always there number 4 and the least is 3, the row is reported. A
        // missing randomItemMustHold leaves just the comparison of least and most.
        if (layout.randomItemIdCntMin > layout.randomItemIdCntMax || layout.randomItemMustHold?.Sum() > layout.randomItemIdCntMin)
            yield return "randomItemIdCntMin: It must lie between the number of things that are always there and randomItemIdCntMax.";
        if (layout.specialType == 1 && !layouts.ContainsKey(layout.specialEasierLayoutId))
            yield return $"specialEasierLayoutId: No Layout has the id {layout.specialEasierLayoutId}.";
    }

    IEnumerable<string> FaultsOf(Level level)
    {
        // Looks for the first row with the same level and group. If that is another row, this one
        // is the repetition, so the first row of a pair goes unreported.
        if (tables.RowsOf(typeof(Level)).Select(row => (Level)row.Data).First(other => (other.levelId, other.levelUserGroup) == (level.levelId, level.levelUserGroup)) != level)
            yield return $"levelId: The group {level.levelUserGroup} already has a level {level.levelId}.";
        // Whatever the usual heap wants must also be wanted in the easier one: with the targets
        // 126 and 236 against 126 alone, 236 is reported. If either heap is unknown, the
        // comparison is left out.
        if (layouts.TryGetValue(level.layoutId, out var heap) && layouts.TryGetValue(level.easierLayoutId, out var easier))
            foreach (var thing in heap.targetItemId.Except(easier.targetItemId))
                yield return $"easierLayoutId: {thing} is wanted, but not in the heap {easier.id}.";
    }

    static IEnumerable<string> FaultsOf(Item thing)
    {
        if (!layers.Contains(thing.layer))
            yield return $"layer: {thing.layer} is none of {string.Join(", ", layers)}.";
        if (!IsTriple(thing.layRot))
            yield return $"layRot: \"{thing.layRot}\" is no turn such as \"-90,0,0\".";
        if (!IsTriple(thing.scalingRatio))
            yield return $"scalingRatio: \"{thing.scalingRatio}\" is no size such as \"1,1,1\".";
    }

    /// <summary>
    /// Finds the fields by reflection, so any new field of type int[] in LayoutDesign falls under
    /// this rule at once. Missing lists pass; 2;1 is reported and 2;2 is not.
    /// </summary>
    static IEnumerable<string> FaultsOf(LayoutDesign design) =>
        from field in Table.FieldsOf(typeof(LayoutDesign))
        let pair = field.GetValue(design) as int[]
        where pair != null && (pair.Length != 2 || pair[0] > pair[1])
        select $"{field.Name}: Write a least and a most, \"1;2\".";

    void CheckFirstLevel()
    {
        // Level 1 can occur once for each group of players, and each such row is checked. Wanted
        // and other things are added up, so 6 and 3 pass, and a missing normalItemCnt counts as 0.
        foreach (var row in tables.RowsOf(typeof(Level)))
            if (row.Data is Level { levelId: 1 } first && layouts.TryGetValue(first.layoutId, out var heap)
                && heap.targetItemCnt.Sum() + (heap.normalItemCnt?.Sum() ?? 0) is var count and not ThingsOfFirstLevel)
                output.Error(row.File, row.Line, $"layoutId: The first level lies in rows of {ThingsOfFirstLevel} things, not {count}.");
    }

    /// <summary>Levels that nobody wrote down are mixed; that must work for each of them.</summary>
    void CheckMixing()
    {
        // The number at which the next row has to begin. The rows must therefore stand in rising
        // order.
        var next = 1;
        foreach (var row in Sheet("layoutdesign").Rows)
        {
            var design = (LayoutDesign)row.Data;
            if (design.levelMin != next)
                output.Error(row.File, row.Line, $"levelMin: Levels must go on without gaps; this should be {next}.");
            // Goes on from the row's own end, even after a fault, so that one gap gives one error.
            // A row that ends at 20 makes the next one begin at 21.
            next = design.levelMax + 1;
        }
        // Relies on overflow: after a last row that ends at int.MaxValue, adding 1 wraps round to
        // a negative number, and no error follows. In a checked context the addition would throw
        // instead. An empty table leaves 1 here and is reported.
        if (next > 0)
            output.Error(Sheet("layoutdesign").File, 1, $"The last row must reach to the last level there can be, {int.MaxValue}.");
        foreach (var difficulty in new[] { 1, 2, 3 }.Except(tables.ById<TargetDesign>().Keys))
            output.Error(Sheet("targetdesign").File, 1, $"The difficulty {difficulty} has no row.");
        if (!tables.ById<LayoutGroupDesign>().ContainsKey(UsualGroup))
            output.Error(Sheet("layoutgroupdesign").File, 1, $"The group {UsualGroup} has no row.");
    }

    /// <summary>
    /// An empty text passes. Otherwise there must be three numbers with a point as decimal sign,
    /// whatever the machine's culture: "1,1" fails for having two parts.
    /// </summary>
    static bool IsTriple(string text) => text == "" || text.Split(',') is { Length: 3 } parts && parts.All(part => float.TryParse(part, System.Globalization.CultureInfo.InvariantCulture, out _));

    Table Sheet(string name) => tables["configs/tmatch/" + name];
}
