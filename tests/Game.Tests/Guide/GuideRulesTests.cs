namespace Willowmend.Game.Tests.Guide;

/// <summary>Which step of the lessons comes when.</summary>
public sealed class GuideRulesTests : PlayerTest
{
    public GuideRulesTests()
    {
        var host = new SubSystemManager();
        host.AddSubSystem<CoroutineManager>("Gameplay");
        host.AddSubSystem<GuideSubSystem>();
    }

    static GuideSubSystem Guide => GuideSubSystem.Instance;

    [Theory]
    [InlineData("""{"id":2},{"id":1}""", "", "", 1)]
    [InlineData("""{"id":1},{"id":2}""", "1", "", 2)]
    [InlineData("""{"id":1,"preGuideId":9},{"id":2}""", "", "", 2)]
    [InlineData("""{"id":1,"preGuideId":9},{"id":2}""", "9", "", 1)]
    [InlineData("""{"id":1,"triggerParam":"103"}""", "", "", 0)]
    [InlineData("""{"id":1},{"id":2,"triggerParam":"103"}""", "", "103", 2)]
    [InlineData("""{"id":1,"targetType":5},{"id":2}""", "", "", 2)]
    [InlineData("""{"id":1,"triggerParam":"x"},{"id":2,"triggerParam":"x"},{"id":3,"preFinish":true},{"id":4}""", "", "", 4)]
    public void The_first_step_that_is_due_begins(string rows, string finished, string param, int expected)
    {
        Steps(rows);
        foreach (var id in finished.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse))
            Saved.Home.Guide.GuideFinished[id] = id;

        Assert.Equal(expected > 0, Guide.Trigger(GuideTriggerPosition.TouchBubble, param));
        Assert.Equal(expected, Guide.CurrentConfig?.id ?? 0);
    }

    [Fact]
    public void A_step_ends_only_with_what_it_asks_for_and_is_remembered_with_those_that_it_stands_for()
    {
        Steps("""{"id":1,"targetType":4,"finishParam":"7","saveFlag":true,"saveGuideIds":[2],"nextGuideid":3},{"id":2,"saveGuideIds":[1]},{"id":3,"triggerPosition":31}""");
        Guide.Trigger(GuideTriggerPosition.TouchBubble);

        Guide.FinishCurrent(GuideTargetType.PlayButton);
        Guide.FinishCurrent(GuideTargetType.Task, "8");
        Assert.Equal(1, Guide.CurrentConfig!.id);

        Guide.FinishCurrent(GuideTargetType.Task, "7");
        Assert.Equal(3, Guide.CurrentConfig!.id);
        Guide.FinishCurrent(GuideTargetType.None);
        Assert.Equal([1, 2], Saved.Home.Guide.GuideFinished.Keys.Order());
        Assert.True(Guide.isFinished(3));
    }

    [Fact]
    public void A_locked_step_ends_at_the_second_try_after_its_time()
    {
        Steps("""{"id":1,"targetType":4,"lockTime":2}""");
        Guide.Trigger(GuideTriggerPosition.TouchBubble);

        Guide.FinishCurrent(GuideTargetType.Task);
        Frames(60);
        Guide.FinishCurrent(GuideTargetType.Task);
        Assert.NotNull(Guide.CurrentConfig);
        Frames(200);
        Guide.FinishCurrent(GuideTargetType.Task);
        Assert.Null(Guide.CurrentConfig);
    }

    /// <summary>The steps of the lesson about bubbles, unless a row says otherwise.</summary>
    void Steps(string rows)
    {
        Table("global/guide", $"[{rows.Replace("\"id\"", "\"triggerPosition\":30,\"id\"")}]");
        GlobalConfigManager.Instance.InitTableConfigs();
    }
}
