using System.Reflection;
using System.Text.RegularExpressions;
using Willowmend.ContentBuilder.Orders;
using Willowmend.Tables;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>What the tables of orders must hold beyond the rules of single fields.</summary>
sealed class OrderRules(TableSet tables, JobOutput output)
{
    static readonly string[] needed = ["mergelineweight", "tasknum", "adaptrules", "attenuation", "readilytask", "readilydogreward",
        "easytask", "easytasklist", "taskheadspine", "tritaskrate", "freenormaltask", "freespecialtask"];

    /// <summary>Rows that name things without giving them.</summary>
    static readonly Type[] asking = [typeof(TableTask), typeof(TableRandomTask), typeof(TableEasyTaskList), typeof(TableMergeLine), typeof(TableMergeLineUnlock), typeof(GarageCleanupBoard)];

    public void Check()
    {
        foreach (var name in needed.Where(name => Table(name).Rows.Count == 0))
            output.Error(Table(name).File, 1, "The table needs at least one row.");

        CheckBands<TableTaskNum>("tasknum", row => row.level_max);
        CheckBands<TableMergeLineWeight>("mergelineweight", row => row.level_max);
        CheckBands<TableAdaptRules>("adaptrules", row => row.level);
        CheckBands<TableReadilyDogReward>("readilydogreward", row => row.price);
        CheckBands<TableEasyTaskList>("easytasklist", row => row.level);
        CheckRewards();
        CheckAsked();
        CheckGarage();
        tables.CheckRounds<TableTask>("configs/task/task", nameof(TableTask.frontTaskIds), output, order => order.frontTaskIds);
        foreach (var row in Table("readilytask").Rows)
            CheckLevels(row, (TableReadilyTask)row.Data);
    }

    /// <summary>The game takes the first row whose bound is not below the player's, so bounds must rise.</summary>
    void CheckBands<T>(string name, Func<T, int> bound) where T : TableBase
    {
        var highest = 0;
        foreach (var row in Table(name).Rows)
        {
            if (bound((T)row.Data) < highest)
                output.Error(row.File, row.Line, $"The upper bound {bound((T)row.Data)} comes after {highest}, so the row is never used.");
            highest = Math.Max(highest, bound((T)row.Data));
        }
    }

    void CheckRewards()
    {
        var rewards = tables.ById<TableAdaptReward>();
        var lines = tables.ById<TableMergeLine>();
        foreach (var row in Table("mergelineunlock").Rows)
            if (lines.TryGetValue(((TableMergeLineUnlock)row.Data).mergeline_id, out var line))
                foreach (var id in line.output.Where(id => !rewards.ContainsKey(id)))
                    output.Error(row.File, row.Line, $"Orders can ask for the item {id}, but orderlines.csv does not have its line, or orderpay.csv its level.");
    }

    /// <summary>
    /// What players make has to be good for something: orders that make themselves ask for its line, or a written one does. What is
    /// asked for has to come from somewhere, or the order waits for ever, and with it all that follow.
    /// </summary>
    void CheckAsked()
    {
        var (items, lines) = (tables.ById<TableMergeItem>(), tables.ById<TableMergeLine>());
        var asked = Table("task").Rows.Select(static row => (TableTask)row.Data).SelectMany(static order => order.free_itemId.Concat(order.pay_itemId)).ToHashSet();
        foreach (var row in Table("mergelineunlock").Rows)
            if (lines.TryGetValue(((TableMergeLineUnlock)row.Data).mergeline_id, out var line))
                asked.UnionWith(line.output);
        var given = GivenLines(items);
        tables.Check<TableMergeLine>("configs/merge/mergeline", output, line => line switch
        {
            { type: not (int)MergeItemType.item } => [],
            _ when line.output.Any(asked.Contains) => given.Contains(line.id) ? []
                : ["Orders ask for things of this line, but nothing gives any. Put its first thing into the \"output\" of a tool in mergeitem.producers.csv, or into a present."],
            _ when line.output.Any(id => items.TryGetValue(id, out var item) && item.output.Length > 0) => [],
            _ => ["No order ever asks for anything of this line. Give it a row in mergelineunlock.csv, and one in orderlines.csv."],
        });
    }

    /// <summary>The lines of which something comes out of other things, lies on the board, is a present or can be bought: whatever names a thing gives it, but for what asks for it.</summary>
    HashSet<int> GivenLines(Dictionary<int, TableMergeItem> items)
    {
        var things = items.Values.ToDictionary(static thing => $"{thing.id}");
        return (
            from table in tables.All
            from field in table.Fields
            where MayGive(table, field)
            from row in table.Rows
            from value in RowRules.Each(field.GetValue(row.Data))
            from number in Regex.Matches($"{value}", @"\d+")
            let thing = things.GetValueOrDefault(number.Value)
            where thing != null && thing.in_line != (row.Data as TableMergeItem)?.in_line
            select thing.in_line).ToHashSet();
    }

    /// <summary>Scenes and some presents name things in a text. Where a resource could stand, too, it is a present.</summary>
    static bool MayGive(Table table, FieldInfo field) => field.GetCustomAttribute<RefersAttribute>() is { } refers
        ? refers.Rows.Contains(typeof(TableMergeItem)) && (refers.Rows.Count > 1 || !asking.Contains(table.RowType))
        : field.FieldType == typeof(string) || field.FieldType == typeof(string[]);

    /// <summary>Players bring to the garage what their tools drop, whichever they have, and with the frenzy on.</summary>
    void CheckGarage()
    {
        var (items, small) = (tables.ById<TableMergeItem>(), new SmallThings(tables));
        tables.Check<GarageCleanupBoard>("events/garage-cleanup/garagecleanupboard", output, place =>
            items.TryGetValue(place.ItemId, out var thing) && thing.level < small.LevelOf(thing.in_line)
                ? [$"ItemId: {thing.id} no longer comes out of the best tools. Take a thing of level {small.LevelOf(thing.in_line)} or more."] : []);
    }

    void CheckLevels(TableRow row, TableReadilyTask day)
    {
        if (day.mergeLineLevel.Length != 1 && day.mergeLineLevel.Length != day.mergeLine.Length)
            output.Error(row.File, row.Line, "mergeLineLevel: Write one range for all lines, or one for each.");
        foreach (var range in day.mergeLineLevel)
            if (range.Split(';') is not [var least, var most]
                || !int.TryParse(least, out var min)
                || !int.TryParse(most, out var max)
                || min > max)
                output.Error(row.File, row.Line, $"mergeLineLevel: \"{range}\" is no range such as \"2;4\".");
    }

    Table Table(string name) => tables["configs/task/" + name];
}
