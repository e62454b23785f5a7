namespace Willowmend.Game.Tests.Config;

public sealed class OrderConfigTests : PlayerTest
{
    static DynamicTaskConfigManager Orders => DynamicTaskConfigManager.Instance;
    static TaskConfigManager Chain => TaskConfigManager.Instance;

    [Fact]
    public void Bands_end_with_their_bound_and_the_last_one_never()
    {
        Table("task/mergelineweight", """[{"id":1,"level_max":10},{"id":2,"level_max":10},{"id":3,"level_max":20},{"id":4,"level_max":30}]""");
        Table("task/tasknum", """[{"id":1,"level_max":5},{"id":2,"level_max":9}]""");
        Table("task/readilydogreward", """[{"id":1,"price":12,"reward":1},{"id":2,"price":40,"reward":2}]""");
        Orders.InitConfig();

        Assert.Equal(["1 2", "3", "4"], new[] { 10, 11, 99 }.Select(level => string.Join(" ", Orders.GetMergeLineWeight(level).Select(row => row.id))));
        Assert.Equal([1, 2, 2], new[] { 5, 6, 99 }.Select(level => Orders.GetTaskNum(level)!.id));
        Assert.Equal([1, 2, 2], new[] { 12, 13, 99 }.Select(Orders.ConvertDogReward));
        Assert.Null(Orders.GetAdaptRules(1));
    }

    [Theory]
    [InlineData(1, 0, -1, false)]
    [InlineData(2, 1, 0, true)]
    public void Players_who_pay_have_lists_of_their_own(int taskType, int normalIndex, int specialIndex, bool isEnd)
    {
        Table("task/freenormaltask", """[{"id":1},{"id":2}]""");
        Table("task/paynormaltask", """[{"id":2},{"id":1}]""");
        Table("task/payspecialtask", """[{"id":5}]""");
        Table("UserGroup/ad", $$"""{"common":[{"TaskType":{{taskType}},"PlatformGroup":[12,22],"SubUserGroup":[101],"UserGroup":[100],"MaxpayGroup":[-1]}]}""");
        AdConfigManager.Instance.InitConfig(null, null);
        Orders.InitConfig();

        Assert.Equal((normalIndex, specialIndex, isEnd, isEnd), (Orders.GetNormalIndexById(1), Orders.GetSpecialIndexById(5), Orders.IsNormalTaskEnd(1), Orders.IsSpecialTaskEnd(5)));
    }

    [Fact]
    public void Quick_orders_follow_the_ranges_of_the_day()
    {
        Table("task/readilytask", """[{"id":1,"mergeLine":[3,7],"mergeLineLevel":["2;5"]},{"id":2,"mergeLine":[3,7],"mergeLineLevel":["2;5","4;9"]}]""");
        Orders.InitConfig();
        bool May(int line, int level) => Orders.CanReadilyTask(new TableMergeItem { in_line = line, level = level });

        Assert.Equal((true, false, true, false), (May(3, 2), May(3, 6), May(7, 5), May(7, 6)));
        Saved.Decoration.Days.DayNum = 11;
        Assert.Equal((true, true, false, true), (May(3, 5), May(7, 9), May(7, 3), May(8, 1)));
    }

    [Fact]
    public void The_chain_knows_who_waits_for_whom()
    {
        Table("task/task", """[{"id":1,"type":1,"frontTaskIds":[-1]},{"id":2,"type":1,"frontTaskIds":[-1]},{"id":3,"type":2,"frontTaskIds":[1,2]},{"id":4,"type":5}]""");
        Table("task/easytasklist", """[{"id":1,"level":5},{"id":2,"level":10},{"id":3,"level":20}]""");
        Table("task/taskheadspine", """[{"id":1,"spineName":"Head_Baker","normalAnim":"idle","happyAnim":"happy"}]""");
        Chain.InitConfig();
        Chain.InitConfig();

        Assert.Equal([1, 2], Chain.GetReferenceList(-1)!.Select(row => row.id));
        Assert.Equal((3, null, 2, 1), (Chain.GetReferenceList(2)!.Single().id, Chain.GetReferenceList(3), Chain.normalCount, Chain.specialCount));
        Assert.Equal([1, 2, 3], new[] { 4, 5, 25 }.Select(level => Chain.GetEasyTaskList(level).Single().id));
        Assert.Equal(("Head_Baker", "idle", "happy", ""), (Chain.GetSpineName(1, 0), Chain.GetSpineName(1, 1), Chain.GetSpineName(1, 2), Chain.GetSpineName(9, 0)));
    }
}
