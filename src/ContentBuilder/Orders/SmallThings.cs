using Willowmend.ContentBuilder.Tables;

namespace Willowmend.ContentBuilder.Orders;

/// <summary>The smallest thing of each line that always comes out of a tool. The best tools drop no first things, and in the frenzy all that leaves them is a level higher.</summary>
sealed class SmallThings
{
    readonly Dictionary<int, int> levels;

    /// <param name="tables">Know the levels of things already.</param>
    public SmallThings(TableSet tables)
    {
        var items = tables.ById<TableMergeItem>();
        var bestTools = items.Values.Where(static item => item.energy_frenzy).GroupBy(static tool => tool.in_line).Select(static line => line.MaxBy(static tool => tool.level)!);
        levels = bestTools.SelectMany(static tool => tool.output).Select(items.GetValueOrDefault).OfType<TableMergeItem>()
            .GroupBy(static thing => thing.in_line).ToDictionary(static line => line.Key, static line => line.Min(static thing => thing.level) + 1);
    }

    /// <summary>Its level; 1 for a line that no tool makes.</summary>
    public int LevelOf(int line) => levels.GetValueOrDefault(line, 1);
}
