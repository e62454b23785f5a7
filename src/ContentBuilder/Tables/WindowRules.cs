namespace Willowmend.ContentBuilder.Tables;

/// <summary>Tables whose rows have fixed places in a window: what has no place there would never be seen, and an empty place leads nowhere.</summary>
sealed class WindowRules(TableSet tables, JobOutput output)
{
    const int Days = DailyBonusModel.DailyDays;

    /// <summary>How many rows a table may have, and what changes along with their number.</summary>
    static readonly (string Table, int Least, int Most, string Together)[] all =
    [
        ("offers/dailybonus", Days, Days, "DailyBonusModel.DailyDays and the beds (DayBed) of templates/Prefabs/Home/UIDailyBouns.xml"),
        ("offers/dailybonuschest", 3, int.MaxValue, "the chests below Slider in templates/Prefabs/Home/UIDailyBouns.xml"),
        ("task/dailyreward", 0, 3, "the places of the chests (GoalChest) in kit/goals.xml"),
        ("task/weekreward", 0, 3, "the places of the chests (GoalChest) in kit/goals.xml"),
        ("tmatch/glodenhatter", 3, 3, "LuckBar.cs and the part BoatLuckWins of the kit"),
    ];

    public void Check()
    {
        foreach (var (name, least, most, together) in all)
        {
            var table = tables["configs/" + name];
            if (table.Rows.Count < least || table.Rows.Count > most)
                output.Error(table.File, 1, $"The window shows {(table.Rows.Count < least ? least : most)} rows, and here are {table.Rows.Count}. Whoever wants another number also changes {together}.");
            else if (least == most)
                foreach (var row in table.Rows.Where(row => row.Data.GetID() > most))
                    output.Error(row.File, row.Line, $"id: Rows count from 1 to {most}.");
        }
    }
}
