namespace Willowmend.Game.Tests.Config;

public sealed class GameConfigTests : TableTest
{
    static GameConfigManager Config => GameConfigManager.Instance;

    [Fact]
    public void Things_are_grouped_by_line_and_know_where_they_come_from()
    {
        Table("merge/mergeline", """[{"id":1,"output":[13,11,12],"re_line":[5,6]},{"id":2,"output":[21,22],"re_line":[6]},{"id":3,"output":[31]}]""");
        Table("merge/mergeitem", """
            [{"id":13,"in_line":1,"level":3},{"id":11,"in_line":1,"level":1},{"id":12,"in_line":1,"level":2,"isSpecial":true,"price":9},
             {"id":21,"in_line":2,"level":1,"isSpecial":true,"price":4},{"id":22,"in_line":2,"level":2},{"id":31,"in_line":3,"level":1,"isSpecial":true},
             {"id":31,"in_line":3,"level":2}]
            """);
        Config.InitConfigs();

        Assert.Equal("重复的key 表: TableMergeItem\t ID: 31 (two rows have this id)", Assert.Single(Complaints));
        Complaints.Clear();
        Assert.Equal((1, null), (Config.GetItemConfig(31)?.level, Config.GetItemConfig(99)));
        Assert.Equal([11, 12, 13], Config.GetMergeInLineItems(1)!.Select(item => item.id));
        Assert.Equal([1, 2], Config.GetMergeReLine(Config.GetItemConfig(13)));
        Assert.Equal([21, 12], Config.GetMergeResources(1)!.Select(item => item.id));
        Assert.Empty(Config.GetMergeResources(3)!);
        Assert.Null(Config.GetMergeReLine(Config.GetItemConfig(31)));
        Assert.Null(Config.GetMergeInLineItems(4));
    }

    [Fact]
    public void Requests_come_as_often_as_they_weigh()
    {
        Table("merge/hamsterrequest", """[{"id":1,"weight":1,"request":[5,6]},{"id":2,"weight":1},{"id":3,"weight":0},{"id":4,"weight":2,"first_group":true}]""");
        Config.InitConfigs();
        Runtime.Random = new Random(1);

        var drawn = Enumerable.Range(0, 4000).Select(_ => Config.RandomRequest()!.id).CountBy(id => id).ToDictionary();
        Assert.InRange(drawn[1], 900, 1100);
        Assert.InRange(drawn[2], 900, 1100);
        Assert.InRange(drawn[4], 1900, 2100);
        Assert.False(drawn.ContainsKey(3));

        Assert.Equal(3, Config.RandomRequest([1, 2, 4])!.id);
        Assert.Null(Config.RandomRequest([1, 2, 3, 4]));
        Assert.Equal((4, 6, -1, -1, -1), (Config.GetFirstRequest()!.id, Config.GetRequestValueByIndex(1, 1), Config.GetRequestValueByIndex(1, 2),
            Config.GetRequestValueByIndex(1, -1), Config.GetRequestValueByIndex(9, 0)));
    }
}
