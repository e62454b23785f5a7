/*
 * Checks the JSON tables of an activity against a short notation of columns, and writes them out
 * as text for clients. Check goes from the type to its tables and from each table to its rows, and
 * the first slip ends it with a FormatException whose message names what is wrong. A battle pass
 * gets a further check of its values, which must come last because it counts on cells of the right
 * kind. Text expects tables that are already in order, and adds the weeks of a weekly challenge
 * from its start and end.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Willowmend.GameServer;

/// <summary>Which tables each kind of activity takes, and the check that finds a slip of the pen before a player does.</summary>
static class ActivityTables
{
    /// <summary>
    /// Named because these two types are also handled apart in code, and not only looked up in the
    /// list.
    /// </summary>
    const string WeeklyChallenge = "OPS_EVENT_TYPE_WEEKLYCHALLENGE", BattlePass = "OPS_EVENT_TYPE_BATTLEPASS";

    /// <summary>The shop row that opens a season that is over already.</summary>
    const int SoldAfterTheEnd = 7013;

    // A column is a whole number, "name$" a text, "name?" true or false, "name[]" a list of whole numbers,
    // and "ids[]=counts[]" two lists of equal length.
    static readonly Dictionary<string, Dictionary<string, string>> types = new()
    {
        [BattlePass] = new()
        {
            ["battlepassconfig"] = "id eventCoinId mergeRateLittle mergeRateBig mergeRateLittleLimit mergeRateBigLimit shopItemId buyReward[] extraDays extraDaysShopId extraShowDays",
            ["battlepassreward"] = "id normalRewardId[]=normalRewardNum[] keyRewardId[]=keyRewardNum[] exchangeItemNum",
            ["battlepasstask"] = "id contentKey$ image$ type mergeid number difficulty reward",
        },
        ["OPS_EVENT_TYPE_CLIMB_TREE"] = new()
        {
            ["climbtreeconfig"] = "id level score rewardId[]=rewardNum[] rewardShowIndex",
            ["bananaitemconfig"] = "id name$ value",
        },
        ["OPS_EVENT_TYPE_COIN_RUSH"] = new()
        {
            ["coinrushtaskconfig"] = "Id Level Coin RewardId[]=RewardNum[]",
            ["preheatconfig"] = "Id PreheatTime",
            ["lastrewardconfig"] = "Id Name$ RewardId[]=RewardNum[]",
        },
        ["OPS_EVENT_TYPE_DAILY_RANK"] = new()
        {
            ["drdifficulty"] = "id defaultValue loseCount loseChangeValue winCount winChangeValue",
            ["drbotscore"] = "id le_Min_80 le_Max_80 gr_Min_100 gr_Max_100 defaultMin defaultMax",
            ["drreward"] = "id rank rewardType rewardNum",
        },
        ["OPS_EVENT_TYPE_DOG_HOPE"] = new() { ["doghopereward"] = "Id Score RewardId[]=RewardNum[]" },
        ["OPS_EVENT_TYPE_EASTER"] = new()
        {
            ["easterconfig"] = "Id PreheatTime StartBuild",
            ["easterreward"] = "Id Score RewardId[]=RewardNum[] IsBuild? Image$",
        },
        ["OPS_EVENT_TYPE_EASTER_GIFT"] = new()
        {
            ["easterbundle"] = "Id ShopItemId Name$ Description$ Icon$ Image$ BundleItemList[]=BundleItemCountList[] BundleItemType[]",
        },
        ["OPS_EVENT_TYPE_GARAGE_CLEANUP"] = new()
        {
            ["garagecleanupconfig"] = "Id Level RowReward[]=RowRewardCount[] DiagonalsReward[]=DiagonalsRewardCount[] FullReward[]=FullRewardCount[] UnlockConsume[]",
            ["garagecleanupboard"] = "Id Index ItemId Level UnlockReward[]=UnlockRewardCount[]",
        },
        ["OPS_EVENT_TYPE_GIFT_BAG_LINK"] = [],
        ["OPS_EVENT_TYPE_MERMAID"] = new()
        {
            ["mermaidconfig"] = "Id PreheatTime ExtendBuyWaitTime ExtendBuyTime ExtendBuyShopId",
            ["exchangereward"] = "Id ExchangeScore RewardId Image$",
            ["stagereward"] = "Id ExchangeTimes RewardId RewardNum",
            ["taskreward"] = "Id Max_value Output",
        },
        ["OPS_EVENT_TYPE_MULTIPLE_SCORE"] = new() { ["multiplescore"] = "id influenceFunction[]=multiple[]" },
        ["OPS_EVENT_TYPE_PAY_REBATE"] = new() { ["payrebateconfig"] = "Id RewardID[]=RewardNum[]" },
        ["OPS_EVENT_TYPE_PIGGY_BANK"] = [],
        [WeeklyChallenge] = new() { ["base"] = "id" },
    };

    /// <summary>Throws for an unknown type, a missing or unknown table, an unknown column, a wrong kind of value and uneven lists.</summary>
    public static void Check(string type, JsonObject config)
    {
        // Type and table names must match in case, unlike the names of columns.
        if (!types.TryGetValue(type, out var tables))
            throw new FormatException($"There is no activity type \"{type}\". Known are: {string.Join(", ", types.Keys)}.");

        // The loop never reaches a second round: it throws at the first stray table. A type with
        // an empty list, such as the piggy bank, accepts only an empty object.
        foreach (var name in config.Select(member => member.Key).Except(tables.Keys))
            throw new FormatException($"{type} has no table \"{name}\". It has: {string.Join(", ", tables.Keys)}.");
        foreach (var (name, columns) in tables)
        {
            // A missing table, a value that is no array and an empty array all end here.
            if (config[name] is not JsonArray { Count: > 0 } rows)
                throw new FormatException($"{type} needs the table \"{name}\" with at least one row.");
            foreach (var row in rows)
                CheckRow(name, columns, row as JsonObject ?? throw new FormatException($"A row of \"{name}\" is no object."));
        }
        // Runs after the rows are checked, since CheckSeason reads numbers and first rows without
        // testing for them.
        if (type == BattlePass)
            CheckSeason(config);
    }

    /// <summary>A season that is sold must give something, and its levels must be within reach.</summary>
    static void CheckSeason(JsonObject config)
    {
        // Only the first row of settings is looked at. Check has made sure that there is one.
        var settings = config["battlepassconfig"]![0]!;
        // A missing column reads as 0 and is refused as well.
        if (Number(settings, "shopItemId") is 0 or SoldAfterTheEnd)
            throw new FormatException($"\"shopItemId\" must be the shop row of the ticket, not {Number(settings, "shopItemId")}.");
        // CheckRow has already found whole numbers in the list, so only their count is left to
        // test.
        if (settings["buyReward"] is not JsonArray { Count: 2 })
            throw new FormatException("\"buyReward\" must be a thing and how many of it come with the ticket, such as [101, 30].");
        // Starting from 0 makes the first level need at least 1. Each level must be strictly above
        // the one before: 10, 25, 25 fails at the third row, and a row without the column fails as
        // 0.
        var before = 0;
        foreach (var level in config["battlepassreward"]!.AsArray())
            before = Number(level!, "exchangeItemNum") > before
                ? Number(level!, "exchangeItemNum")
                : throw new FormatException($"\"exchangeItemNum\" must rise from level to level: {level!.ToJsonString()}");
        if (config["battlepasstask"]!.AsArray().FirstOrDefault(task => Number(task!, "number") < 1) is { } empty)
            throw new FormatException($"\"number\" must be above 0: {empty.ToJsonString()}");
    }

    /// <summary>
    /// Gives 0 for a missing column, which the callers' tests then refuse. GetValue throws on
    /// anything but a whole number, so the row must have passed CheckRow.
    /// </summary>
    static int Number(JsonNode row, string column) => row[column]?.GetValue<int>() ?? 0;

    /// <summary>The tables as the client reads them.</summary>
    public static string Text(ActivityFile file, DateTimeOffset start, DateTimeOffset end)
    {
        if (file.Type != WeeklyChallenge)
            return file.Config.ToJsonString();

        // Works on a copy, so that the weeks of one run do not stay behind in the tables that the
        // file holds.
        var config = file.Config.DeepClone().AsObject();
        config["eventweeklychallenge"] = new JsonArray([.. Weeks(start, end)]);
        return config.ToJsonString();
    }

    /// <summary>
    /// Gives whole weeks only, each beginning where the last one ended. A run of 17 days gives
    /// weeks 1 and 2 and no row for the last three days; one shorter than 7 days gives none. Both
    /// times are milliseconds written as text.
    /// </summary>
    static IEnumerable<JsonNode> Weeks(DateTimeOffset start, DateTimeOffset end)
    {
        for (var week = 1; start.AddDays(7) <= end; week++, start = start.AddDays(7))
            yield return new JsonObject
            {
                ["week"] = week,
                ["starTimeSec"] = $"{start.Milliseconds()}",
                ["endTimeSec"] = $"{start.AddDays(7).Milliseconds()}",
            };
    }

    static void CheckRow(string table, string columns, JsonObject row)
    {
        // Keys lose their marks and values keep them: "rewardId[]=rewardNum[]" gives rewardId with
        // "rewardId[]" and rewardNum with "rewardNum[]". Case is ignored because the tables spell
        // their columns both ways, as in "id" and "Id".
        var known = columns.Split(' ', '=').ToDictionary(column => column.TrimEnd('$', '?', '[', ']'), StringComparer.OrdinalIgnoreCase);
        // Goes through what the row has, not what it could have, so a column that is left out
        // passes here.
        foreach (var (name, value) in row)
        {
            if (!known.TryGetValue(name, out var column))
                throw new FormatException($"The table \"{table}\" has no column \"{name}\".");
            if (!Fits(column, value))
                throw new FormatException($"\"{name}\" in the table \"{table}\" cannot be {value?.ToJsonString() ?? "null"}.");
        }

        // A missing list counts as empty. Two missing lists agree, but RewardId [101, 102] with
        // RewardNum [5] fails as 2 against 1, and so does either list without its partner.
        foreach (var pair in columns.Split(' ').Where(column => column.Contains('=')).Select(column => column.Replace("[]", "").Split('=')))
            if (Length(row, pair[0]) != Length(row, pair[1]))
                throw new FormatException($"\"{pair[0]}\" and \"{pair[1]}\" in the table \"{table}\" differ in length: {row.ToJsonString()}");
    }

    /// <summary>
    /// The last character of the notation decides the kind. A null fits no kind, while an empty
    /// list fits "[]".
    /// </summary>
    static bool Fits(string column, JsonNode? value) => column[^1] switch
    {
        '$' => value?.GetValueKind() == JsonValueKind.String,
        '?' => value?.GetValueKind() is JsonValueKind.True or JsonValueKind.False,
        ']' => value is JsonArray list && list.All(IsWhole),
        _ => IsWhole(value),
    };

    /// <summary>
    /// Refuses fractions, numbers beyond the range of int, and digits in quotes such as "5".
    /// </summary>
    static bool IsWhole(JsonNode? value) => value is JsonValue number && number.TryGetValue<int>(out _);

    /// <summary>
    /// Searches the members one by one to ignore case, as CheckRow does, so that a column accepted
    /// there under another spelling is also found here.
    /// </summary>
    static int Length(JsonObject row, string column) =>
        row.FirstOrDefault(member => member.Key.Equals(column, StringComparison.OrdinalIgnoreCase)).Value is JsonArray list ? list.Count : 0;
}
