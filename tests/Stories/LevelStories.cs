namespace Willowmend.Stories;

public sealed class LevelStories
{
    [Fact]
    public void Enough_experience_brings_a_level_its_window_and_a_way_on()
    {
        using var game = Story.AtHome();
        game.EnterBoard();
        var rewards = MergeManager.Instance.GetRewardCount();
        UserData.Instance.AddRes((int)UserData.ResourceId.Exp, 8, default);

        var told = 0;
        for (var i = 0; i < 2; i++)
            CurrencyGroupManager.Instance.currencyController!.CheckLevelUp(() => told++);
        game.WaitFor(() => game.See("UIPopupMergeLevelTipsShow") != null, "the new level");
        Assert.Equal(2, ExperenceModel.Instance.GetLevel());
        Assert.True(MergeManager.Instance.GetRewardCount() > rewards);

        game.Wait(1);
        game.PressBack();
        game.Wait(3);
        Assert.Null(game.See("UIPopupMergeLevelTipsShow"));
        Assert.Equal((2, true), (told, UIRoot.Instance.EnableEventSystem));
    }
}
