namespace Willowmend.Game.Tests.Merge;

/// <summary>A new board with a few things that tests describe themselves.</summary>
public abstract class BoardTest : TableTest
{
    protected const int Seed = 11, Sprout = 12, Flower = 13, Bed = 21, Chest = 31, Nest = 41, Exp = 91;

    protected static MergeManager Board => MergeManager.Instance;

    /// <param name="more">Fields of things: {"21":"\"cd_time\":10"}.</param>
    protected void Start(string grid = "", params (int Id, string Fields)[] more)
    {
        var items = new (int Id, string Fields)[]
        {
            (Seed, "\"in_line\":1,\"level\":1,\"type\":1,\"next_level\":12"),
            (Sprout, "\"in_line\":1,\"level\":2,\"type\":1,\"next_level\":13,\"pre_level\":11"),
            (Flower, "\"in_line\":1,\"level\":3,\"type\":1,\"next_level\":-1,\"pre_level\":12"),
            (Bed, "\"in_line\":2,\"level\":1,\"type\":1,\"next_level\":-1,\"output\":[11,12],\"power\":[1,0],\"output_amount\":3,\"output_cost\":[1,1],\"cd_time\":10"),
            (Chest, "\"in_line\":3,\"level\":1,\"type\":2,\"next_level\":-1,\"active_cost\":[4,30],\"output\":[11],\"power\":[1],\"output_amount\":2,\"onelife\":1,\"out_death\":13"),
            (Nest, "\"in_line\":4,\"level\":1,\"type\":1,\"next_level\":-1,\"timeOutput_cost\":[2,60],\"timeOutput\":[11],\"timeOutputPower\":[1],\"time_output_amount\":1,\"time_max_output_amount\":2"),
            (Exp, "\"in_line\":9,\"level\":1,\"type\":6,\"next_level\":-1"),
        };
        Table("merge/mergeitem", $"[{string.Join(',', items.Select(item => $"{{\"id\":{item.Id},{item.Fields}{Extra(item.Id)}}}"))}]");
        Table("merge/mergeline", """[{"id":1,"output":[11,12,13]},{"id":2,"output":[21],"presetDropQueue":[]},{"id":3,"output":[31]},{"id":4,"output":[41]},{"id":9,"output":[91]}]""");
        Table("merge/boardgrid", $"[{grid}]");
        Table("merge/bag", """[{"id":1,"CointCost":0},{"id":2,"CointCost":0},{"id":3,"CointCost":5}]""");
        Table("merge/level", """[{"id":1,"lv":1,"xp":100,"reward":[11,12],"amount":[2,1]},{"id":2,"lv":2,"xp":200,"reward":[11],"amount":[1]}]""");
        Table("global/globalconfignumber", """
            [{"id":1,"key":"reward_infirst_level","value":"5"},{"id":2,"key":"MaxUserEnergy","value":"100"},{"id":3,"key":"EnergyRefillTime","value":"120"},
             {"id":4,"key":"EnergyRefillAmount","value":"1"},{"id":5,"key":"TodayMaxBubbleCount","value":"2"},{"id":6,"key":"ProductBubbleCD","value":"300"}]
            """);
        Secrets.Use(null, mayMake: true);
        new StorageSubSystem().Init();
        new SubSystemManager().AddSubSystem<Gameplay.UserData>("Gameplay");
        GlobalConfigManager.Instance.InitTableConfigs();
        GameConfigManager.Instance.InitConfigs();
        MergeConfigManager.Instance.InitMaxLevelId();

        // A later field of the same name takes the place of the first.
        string Extra(int id) => string.Concat(more.Where(entry => entry.Id == id).Select(entry => "," + entry.Fields));
    }

    /// <summary>Puts new things into the first cells.</summary>
    protected static void Put(params int[] ids)
    {
        for (var i = 0; i < ids.Length; i++)
            Board.SetNewBoardItem(i, ids[i], (int)MergeItemStatus.open, RefreshItemSource.rewards);
    }

    protected void Later(double minutes) => Runtime.Clocks.DeviceShift += TimeSpan.FromMinutes(minutes);

    /// <summary>Lets a producer drop, as a tap does, and answers what.</summary>
    protected static int Tap(int index)
    {
        var output = Board.ChooseOutput(index);
        if (Board.GetLeftProductCount(index) < 1)
            return 0;
        Board.RefreshInCdTime(index);
        Board.RecordProductInfo(index, output, RefreshItemSource.product);
        return output;
    }
}
