namespace TMatch.Tests.Tables;

/// <summary>Tables that hold only what a test writes down.</summary>
static class MatchDocument
{
    static readonly string[] names = ["layout", "starchest", "levelchest", "global", "globalreward", "level", "item", "layoutdesign", "layoutgroupdesign",
        "targetdesign", "revive", "glodenhatter", "shopconfig", "weeklychallenge", "weeklychallengenew", "weeklychallengereward"];

    /// <summary>Puts some tables in use, each as the rows between its brackets; the others are empty.</summary>
    public static void Use(params (string Table, string Rows)[] tables) => TMatchConfigManager.Instance.InitConfig(
        "{" + string.Join(",", names.Select(name => $"\"{name}\":[{tables.FirstOrDefault(table => table.Table == name).Rows}]")) + "}");
}
