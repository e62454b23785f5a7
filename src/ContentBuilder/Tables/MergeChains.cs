using System.Globalization;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>
/// Fills in what follows from the merge lines, so that a line is written down once, as its list of items: the line, the
/// level, the neighbours and the sources of every item, the keys of its name and description, and how likely each of its
/// outputs is.
/// </summary>
static class MergeChains
{
    public static void Fill(TableSet tables, JobOutput output)
    {
        var items = tables.ById<TableMergeItem>();
        var lineOf = new Dictionary<int, int>();
        foreach (var row in tables["configs/merge/mergeline"].Rows)
        {
            var line = (TableMergeLine)row.Data;
            foreach (var twice in line.output.Where(id => !lineOf.TryAdd(id, line.id)))
                output.Error(row.File, row.Line, $"output: The item {twice} is already in line {lineOf[twice]}.");
            Chain(line, [.. line.output.Where(items.ContainsKey).Select(id => items[id])]);
        }

        var sources = SourcesOfLines(items);
        foreach (var row in tables["configs/merge/mergeitem"].Rows)
        {
            var item = (TableMergeItem)row.Data;
            if (!lineOf.ContainsKey(item.id))
                output.Error(row.File, row.Line, $"The item {item.id} is in no line of mergeline.csv.");
            if (item.re_line.Length == 0)
                item.re_line = sources.GetValueOrDefault(item.in_line, [-1]);
            if (item.name_key.Length == 0)
                item.name_key = "item_" + item.id.ToString(CultureInfo.InvariantCulture);
            if (item.item_des.Length == 0)
                item.item_des = item.name_key + "_text";
            if (item.output_probability.Length == 0)
                item.output_probability = Percent(Weights(item));
        }
    }

    /// <summary>How often each output comes in a round, compared with the others. Some are certain, and chance has the rest.</summary>
    static int[] Weights(TableMergeItem item)
    {
        var (all, certain) = (item.power.Sum(), item.level_box_produce.Where(static id => id > 0).ToList());
        return [.. item.output.Zip(item.power, (output, weight) => weight * (item.output_amount - certain.Count) + all * certain.Count(id => id == output))];
    }

    /// <summary>The share of each weight in whole percent, together 100.</summary>
    static int[] Percent(int[] weights)
    {
        var all = weights.Sum();
        var (sum, told) = (0, 0);
        return all == 0 ? [] : [.. weights.Select(weight =>
        {
            sum += weight;
            var share = (int)Math.Round(100.0 * sum / all) - told;
            told += share;
            return share;
        })];
    }

    static void Chain(TableMergeLine line, List<TableMergeItem> items)
    {
        for (var i = 0; i < items.Count; i++)
        {
            items[i].in_line = line.id;
            items[i].level = i + 1;
            items[i].pre_level = i == 0 ? 0 : items[i - 1].id;
            items[i].next_level = i + 1 == items.Count ? -1 : items[i + 1].id;
        }
    }

    /// <summary>
    /// For each line, the lowest item of every other line that drops something of it; the higher ones do too. What is used up
    /// counts only if it drops the line's first.
    /// </summary>
    static Dictionary<int, int[]> SourcesOfLines(Dictionary<int, TableMergeItem> items) => (
        from source in items.Values
        from id in source.output.Concat(source.timeOutput)
        where items.TryGetValue(id, out var item)
            && item.in_line != source.in_line
            && (source.onelife == 0 || item.level == 1)
        group source by items[id].in_line into drops
        select (drops.Key, drops.OrderBy(source => source.level).DistinctBy(source => source.in_line).Select(source => source.id).Order().ToArray())
    ).ToDictionary();
}
