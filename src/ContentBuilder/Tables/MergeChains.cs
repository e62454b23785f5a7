using System.Globalization;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>
/// Fills in what follows from the merge lines, so that a line is written down once, as its list of items: the line, the
/// level and the neighbours of every item, and the keys of its name and description.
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

        foreach (var row in tables["configs/merge/mergeitem"].Rows)
        {
            var item = (TableMergeItem)row.Data;
            if (!lineOf.ContainsKey(item.id))
                output.Error(row.File, row.Line, $"The item {item.id} is in no line of mergeline.csv.");
            var key = "item_" + item.id.ToString(CultureInfo.InvariantCulture);
            item.name_key = key;
            item.item_des = key + "_text";
        }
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
}
