using System.Reflection;
using System.Text.Json;
using Willowmend.Tables;

namespace Willowmend.ContentBuilder.Tests;

/// <summary>Builds a copy of the game's own tables, whole or with one fault put in.</summary>
public sealed class TableStepTests : IDisposable
{
    readonly GameSheets sheets = new();

    public void Dispose() => sheets.Dispose();

    [Fact]
    public void A_line_tells_its_items_their_places_and_sources()
    {
        var text = sheets.Build().Load<TextFile>("configs/merge/mergeitem")!.Text;
        var items = JsonDocument.Parse(text).RootElement.EnumerateArray().ToDictionary(item => item.GetProperty("id").GetInt32());
        var (first, second, top) = (items[1001], items[1002], items[1009]);

        Assert.Equal((1, 1002, "item_1001"), (first.GetProperty("level").GetInt32(), first.GetProperty("next_level").GetInt32(), first.GetProperty("name_key").GetString()));
        Assert.Equal((2, 1001, 1000), (second.GetProperty("level").GetInt32(), second.GetProperty("pre_level").GetInt32(), second.GetProperty("in_line").GetInt32()));
        Assert.False(top.TryGetProperty("next_level", out _), "The top keeps the field's default, which is -1.");
        Assert.Equal([100004], top.GetProperty("re_line").EnumerateArray().Select(id => id.GetInt32()));
        Assert.Equal([38, 22, 16, 24], items[100007].GetProperty("output_probability").EnumerateArray().Select(percent => percent.GetInt32()));
        // Two of its four things always come.
        Assert.Equal([40, 15, 7, 7, 31], items[50001].GetProperty("output_probability").EnumerateArray().Select(percent => percent.GetInt32()));
    }

    /// <summary>The game's reader looks for a table by the name of its class of rows.</summary>
    [Fact]
    public void Every_class_of_rows_names_the_table_that_the_game_looks_for()
    {
        foreach (var type in typeof(TableBase).Assembly.GetTypes())
            if (type.GetCustomAttributes<TableAttribute>().Where(table => table.Document == "").Select(table => table.Path[(table.Path.LastIndexOf('/') + 1)..]).ToList() is { Count: > 0 } names)
                Assert.Contains(type.Name.ToLowerInvariant().Replace("table", ""), names);
    }

    [Theory]
    [InlineData("merge/mergeitem", "1002,Sprout,Sprout,1,", "1002,Sprout,Sprout,one,", "type: \"one\" is not a whole number.")]
    [InlineData("merge/mergeitem", "1002,Sprout,Sprout,", "1002,Sprout,Spruot,", "There is no sprite \"MergeIconAtlas/Spruot\". Did you mean \"MergeIconAtlas/Sprout\"?")]
    [InlineData("merge/mergeitem", "1002,Sprout,", "1001,Sprout,", "id: 1001 is already used in content/tables/merge/mergeitem.csv(3).")]
    [InlineData("merge/mergeline", "1101;1102", "1101;1001", "output: The item 1001 is already in line 1000.")]
    [InlineData("global/bundle", "21102;101,1;140", "21102;101,1", "bundleItemCountList: There are 1 values, but 2 in bundleItemList.")]
    [InlineData("merge/mergeitem.others", "4;30", "2;30", "active_cost: Write 3 (opens by itself) or 4 (opened by the player) and the minutes, \"4;30\".")]
    [InlineData("merge/mergeitem", "PottedPlant,1,4,1,", "PottedPlant,1,4,2,", "sold_gold: Two of these sell for more than the 1004 that they merge into.")]
    [InlineData("merge/level", "\n2,2,", "\n2,3,", "lv: Levels must count from 1 without gaps; this should be 2.")]
    [InlineData("merge/choicechest", "100003;100103;10203", "100003;100103;10230", "item: No TableMergeItem has the id 10230.")]
    [InlineData("task/readilytask", "2;5", "5;2", "mergeLineLevel: \"5;2\" is no range such as \"2;4\".")]
    [InlineData("global/globalconfignumber", ",shop_unlock,", ",shop_unlcok,", "The game's code needs the key \"shop_unlock\".")]
    [InlineData("global/globalconfignumber", "MaxUserEnergy,100", "MaxUserEnergy,1OO", "value: \"1OO\" is not a whole number.")]
    [InlineData("offers/dailybonus", "6,50002,1\n", "", "The window shows 7 rows, and here are 6.")]
    [InlineData("offers/dailybonus", "6,50002,1\n", "6,50002,1\n8,50002,1\n", "The window shows 7 rows, and here are 8. Whoever wants another number also changes DailyBonusModel.DailyDays and the beds")]
    [InlineData("offers/dailybonus", "6,50002,1\n", "8,50002,1\n", "id: Rows count from 1 to 7.")]
    [InlineData("global/sound", "21,sfx_arrive", "210,sfx_arrive", "The game's code needs the sound 21, Arrive.")]
    [InlineData("global/guide", "301,31,101001,31,", "301,31,101001,131,", "targetType: No call of RegisterTarget names EnterTaskCenter.")]
    [InlineData("ads/rvad", "_BUBBLE_OPEN", "_BUBLE_OPEN", "PlaceId: \"MONETIZATION_AD_EVENT_PLACEMENT_R_BUBLE_OPEN\" is not known. Did you mean \"MONETIZATION_AD_EVENT_PLACEMENT_R_BUBBLE_OPEN\"?")]
    [InlineData("tmatch/layout", "201;202,6;3,", "201;202,6;4,", "layout : 1002 TargetItemCnt index 1, value is 4 (things lie in threes)")]
    [InlineData("tmatch/layout", "201;202,6;3,", "201;299,6;3,", "layout : 1002 TargetItemId : 299 can not find in items")]
    [InlineData("tmatch/level", "1006,2,2006", "1006,2,2007", "easierLayoutId: 605 is wanted, but not in the heap 2007.")]
    [InlineData("tmatch/level", "1,1,100,1001", "1,1,100,1002", "layoutId: The first level lies in rows of 9 things, not 15.")]
    [InlineData("tmatch/item", ",Tulip,", ",Tulpi,", "There is no sprite \"ThingsAtlas/Tulpi\". Did you mean \"ThingsAtlas/Tulip\"?")]
    [InlineData("tmatch/layoutdesign", "90,119", "91,119", "levelMin: Levels must go on without gaps; this should be 90.")]
    [InlineData("tmatch/revive", "1,1,0,90,100101", "1,1,0,90,100015", "rewardID: 100015 would be taken from the player's own.")]
    [InlineData("tmatch/starchest", "50;50", "50;60", "randomRewardPro: 50;60 are more than 100 percent.")]
    [InlineData("merge/mergeline", "10000,Star to Crown,6", "10000,Star to Crown,1", "No order ever asks for anything of this line.")]
    [InlineData("merge/mergeline", "21114;21115,", "21114,\n21115,Seal,1,21115,", "Orders ask for things of this line, but nothing gives any.")]
    [InlineData("task/task", "\n105,103,", "\n105,108,", "frontTaskIds: In the end it leads back to 105 itself.")]
    [InlineData("global/story", "1010011,1010012,", "1010011,101001,", "next_id: In the end it leads back to 1010011 itself.")]
    [InlineData("decoration/nodes", "Well,101004,", "Well,101008,", "dependNodeIds: In the end it leads back to 101005 itself.")]
    [InlineData("decoration/nodes", "1010050,1010051;1010052;1010053,", "1010050,,", "itemList: Name the looks of the place, or write 0")]
    [InlineData("decoration/areas", "1011,102,", "1011,101,", "id: Nothing opens 102.")]
    [InlineData("tmatchshop/itemconfig", "1,1800,100001,20", "1,,100001,20", "autoClaim: What comes by itself needs autoClaimInterval and max.")]
    [InlineData("makeover/asmrstepnew", "sponge;done", "spnoge;done", "There is no sound \"Makeover/Levels/Level1/Audio/spnoge\". Did you mean \"Makeover/Levels/Level1/Audio/sponge\"?")]
    [InlineData("makeover/asmrstepnew", "104,3,1.6", "104,3,", "requireValue: This gesture needs a way or a time.")]
    [InlineData("makeover/customertimeline", "5010,0,50001", "5010,0,50002", "excuteActionId: None of these actions tells that it has ended, so the timeline never ends.")]
    [InlineData("makeover/molevel", "3.4;6.83", "3.4", "cameraSize_Enter: Write two numbers, \"0;1.5\".")]
    [InlineData("decoration/nodes", "101002,Gate", "101099,Gate", "id: village/places.csv does not say where 101099 stands.")]
    [InlineData("decoration/nodes", "101002,Gate", "101099,Gate", "id: No row of stages.csv has 101099, so nobody would ever see it.")]
    [InlineData("decoration/item", "1010011,", "1010019,", "id: village/looks.101.csv has no pictures of 1010019.")]
    [InlineData("global/globalconfignumber", "id,key,value", "id,key,valeu", "TableGlobalConfigNumber has no field \"valeu\". Did you mean \"value\"?")]
    [InlineData("global/globalconfignumber", "id,key,value,desc", "id;key;value;desc", "There are no commas between the cells.")]
    public void A_fault_in_a_sheet_is_named_with_its_line(string sheet, string right, string wrong, string message)
    {
        sheets.Change($"tables/{sheet}.csv", right, wrong);

        Assert.Contains(sheets.Faults(), error => error.File == $"content/tables/{sheet}.csv" && error.Message.StartsWith(message, StringComparison.Ordinal));
    }

    /// <summary>An order for what comes as a present, a place that waits until something puts it up, and one that is only cleared.</summary>
    [Fact]
    public void What_an_author_may_want_is_no_fault()
    {
        sheets.Change("tables/task/task.csv", "101,-1,1,,,3,1002,", "101,-1,1,,,3,50001,");
        sheets.Change("tables/decoration/nodes.csv", "Doghouse,101010,", "Doghouse,101011,");
        sheets.Change("tables/decoration/nodes.river.csv", "9990020,9990021;9990022;9990023,", "9990020,0,");
        Assert.Empty(sheets.Faults());
    }

    [Fact]
    public void An_order_may_ask_for_what_a_scene_gives()
    {
        sheets.Change("tables/merge/mergeline.csv", "21114;21115,", "21114,\n21115,Seal,1,21115,");
        sheets.Change("tables/global/storymovie.wishes.csv", "7,70101,", "6,\"21115,1\",");
        Assert.DoesNotContain(sheets.Faults(), static error => error.Message.StartsWith("Orders ask", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("dog-hope", "50002", "50020", 8, "RewardId: No TableItem or TableMergeItem has the id 50020. Did you mean \"50002\"?")]
    [InlineData("dog-hope", "\"Score\"", "\"Skore\"", 3, "There is no field \"Skore\". Did you mean \"Score\"?")]
    [InlineData("climb-tree", "\"score\": 25", "\"score\": 9", 4, "score: 9 is not above the row before.")]
    [InlineData("garage-cleanup", "\"Index\": 2,", "\"Index\": 1,", 10, "Index: Rows must count from 0 without gaps, but here is 1.")]
    [InlineData("mermaid", "\"ExchangeScore\": 30", "\"ExchangeScore\": 45", 9, "ExchangeScore: The place asks for 30.")]
    public void A_fault_in_the_tables_of_an_event_is_named_with_its_line(string name, string right, string wrong, int line, string message)
    {
        sheets.Change($"events/{name}.json", right, wrong);

        Assert.Contains(new ContentError($"content/events/{name}.json", line, message), sheets.Faults());
    }
}
