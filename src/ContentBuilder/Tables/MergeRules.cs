namespace Willowmend.ContentBuilder.Tables;

/// <summary>What the merge tables must hold beyond the rules of single fields.</summary>
sealed class MergeRules(TableSet tables, JobOutput output)
{
    const int Cells = MergeManager.BOARD_WIDTH * MergeManager.BOARD_HEIGHT;

    /// <summary>Items and lines that the game's code knows by id.</summary>
    static readonly int[] itemsInCode =
        [1001, 10001, 10201, 10203, 20101, 30101, 60000, 100003, 100004, 100104, 101107, 3000011, 3000012, 3000013, 3000014];
    static readonly int[] linesInCode = [21101, 21111, 22101, 22111, 22112, 23101, 23111, 30201];

    readonly Dictionary<int, TableMergeItem> items = tables.ById<TableMergeItem>();
    readonly Dictionary<int, TableChoiceChest> chests = tables.ById<TableChoiceChest>();

    public void Check()
    {
        tables.Check<TableMergeItem>("configs/merge/mergeitem", output, FaultsOf);
        foreach (var id in itemsInCode.Where(id => !items.ContainsKey(id)))
            Report("mergeitem", $"The game's code needs the item {id}.");
        var lines = tables.ById<TableMergeLine>();
        foreach (var id in linesInCode.Where(id => !lines.ContainsKey(id)))
            Report("mergeline", $"The game's code needs the line {id}.");

        if (tables["configs/merge/boardgrid"].Rows.Count != Cells)
            Report("boardgrid", $"The board has {Cells} cells, but the sheet {tables["configs/merge/boardgrid"].Rows.Count} rows.");
        var places = tables["configs/merge/bag"].Rows.Select(row => ((TableBag)row.Data).CointCost).ToList();
        if (!places.SequenceEqual(places.OrderBy(cost => cost > 0)))
            Report("bag", "The free places must come first.");
        CheckLevels("level");
        CheckLevels("zalevel");
    }

    IEnumerable<string> FaultsOf(TableMergeItem item)
    {
        if (item.output.Length > 0 && item.output_amount == 0)
            yield return "output_amount: A producer must give at least one thing.";
        if (item.max_output_amount > 0 && item.original_count > item.max_output_amount)
            yield return "original_count: The first refill would take away what is above max_output_amount.";
        if (item.output_cost is not ([] or [1, >= 0]))
            yield return "output_cost: Write 1 and the energy of one tap, \"1;1\".";
        if (item.timeOutput_cost is not ([] or [2, > 0]))
            yield return "timeOutput_cost: Write 2 and the seconds between two outputs, \"2;3600\".";
        if (item.active_cost is not ([] or [3 or 4, > 0]))
            yield return "active_cost: Write 3 (opens by itself) or 4 (opened by the player) and the minutes, \"4;30\".";

        var hasClock = item.cd_time > 0 || item.big_smale_cd.Length > 0 || item.active_cost.Length > 0;
        if (hasClock ? item.cdspeed_cost is not [1, > 0] : item.cdspeed_cost.Length > 0)
            yield return "cdspeed_cost: An item with a clock needs 1 and the gems that skip it, \"1;5\"; others need nothing.";
        if (item.timeOutput_cost.Length > 0 && item.time_cdspeed_cost is not [1, > 0])
            yield return "time_cdspeed_cost: Write 1 and the gems that skip the wait, \"1;5\".";
        if (item.big_smale_cdspeed.Split(';').Any(step => step.Split(',').Length > Math.Max(1, item.cdspeed_cost.Length)))
            yield return "big_smale_cdspeed: A step has more values than cdspeed_cost.";

        if (item.onelife > 0 && item.out_death == 0)
            yield return "out_death: Say what is left when the item is used up.";
        if (item.sold_gold > 0
            && items.TryGetValue(item.next_level, out var next)
            && next.sold_gold >= 0
            && next.sold_gold < 2 * item.sold_gold)
            yield return $"sold_gold: Two of these sell for more than the {next.id} that they merge into.";
        if (item.gallery_award.Length is not (0 or 2))
            yield return "gallery_award: Write a resource and its amount, \"101;1\".";
        var type = (MergeItemType)item.type;
        if (type == MergeItemType.energy && item.level > 5)
            yield return "type: Lines of energy have no more than five levels.";
        if (type == MergeItemType.energy && !output.Names("sprite").Has($"MergeIconAtlas/{item.image}1"))
            yield return $"image: Energy also needs the sprite \"{item.image}1\", its picture on the board.";
        if (type == MergeItemType.choiceChest && (!chests.TryGetValue(item.id, out var chest) || chest.item.Length != 3))
            yield return "type: A chest to choose from needs a row with three items in choicechest.csv.";
        if (ComesFrom(item, item.in_line, []))
            yield return "output: The item is made, in the end, from itself.";
    }

    /// <summary>True when the item's sources, or theirs, belong to the line.</summary>
    bool ComesFrom(TableMergeItem item, int line, HashSet<int> visited) => item.re_line
        .Where(id => visited.Add(id) && items.ContainsKey(id))
        .Any(id => items[id].in_line == line || ComesFrom(items[id], line, visited));

    void CheckLevels(string table)
    {
        foreach (var (index, row) in tables["configs/merge/" + table].Rows.Index())
            if (((TableLevel)row.Data).lv != index + 1)
                output.Error(row.File, row.Line, $"lv: Levels must count from 1 without gaps; this should be {index + 1}.");
    }

    void Report(string table, string message) => output.Error(tables["configs/merge/" + table].File, 1, message);
}
