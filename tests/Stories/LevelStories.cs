namespace Willowmend.Stories;

public sealed class LevelStories
{
    const int Star = 10001;
    const string Take = "UIPopupMergeLevelTipsShow/Root/ContentGroup/Button", WayHome = "MergeMain/Root/BottomGroup/BackBtn";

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

    /// <summary>The star still flies while he leaves.</summary>
    [Theory]
    [InlineData(0.2)]
    [InlineData(1)]
    public void Whoever_goes_home_with_a_new_level_on_its_way_takes_it_there(double seconds)
    {
        using var game = Story.AtHome();
        game.EnterBoard();
        Saved.Home.Exp = ExperenceModel.Instance.GetCurrentLevelTotalExp() - 1;
        var cell = MergeManager.Instance.FindEmptyGrid(0);
        MergeManager.Instance.SetNewBoardItem(cell, Star, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        game.Wait(1);
        for (var i = 0; i < 2; i++)
            game.Tap(Interface.ToScreen(MergeMainController.Instance!.MergeBoard.IndexToPosition(cell)));
        game.Wait(seconds);
        game.Press(WayHome);
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");

        game.Press(Take);
        game.Wait(2);
        game.EnterBoard();
    }

    /// <summary>An offer may follow the level's window.</summary>
    [Fact]
    public void Whoever_goes_home_right_after_a_new_level_can_answer_what_comes_with_it()
    {
        using var game = Story.AtHome(withServer: true);
        game.EnterBoard();
        SampleGame.FillOrders(230);
        (Saved.Home.Level, Saved.Home.HasBeenHome) = (12, true);
        UserData.Instance.AddRes((int)UserData.ResourceId.Exp, ExperenceModel.Instance.GetCurrentLevelTotalExp(), default);
        CurrencyGroupManager.Instance.currencyController!.CheckLevelUp();
        game.Press(Take);
        game.Wait(0.8);
        game.Press(WayHome);
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");

        Assert.NotEmpty(Visit.AnswerAll(game, static _ => false));
        game.EnterBoard();
    }

    [Fact]
    public void Each_of_two_new_levels_is_celebrated()
    {
        using var game = Story.AtHome();
        UserData.Instance.AddRes((int)UserData.ResourceId.Exp, ExperenceModel.Instance.GetCurrentLevelTotalExp() + ExperenceModel.Instance.GetCurrentLevelConfigByLevel(2)!.xp, default);
        CurrencyGroupManager.Instance.currencyController!.CheckLevelUp();
        foreach (var level in (string[])["2", "3"])
        {
            game.WaitFor(() => game.CanTouch(Take), $"level {level}");
            Assert.Equal(level, game.Read("UIPopupMergeLevelTipsShow/Root/ContentGroup/StarGroup/Text"));
            game.Press(Take);
            game.Wait(1);
        }
    }
}
