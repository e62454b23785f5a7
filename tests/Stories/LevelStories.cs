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

    /// <summary>The fair opens with the same level, but there is none now.</summary>
    [Fact]
    public void A_new_level_names_what_it_opens()
    {
        using var game = Story.AtHome();
        Visit.Announce(CoinRushConfigManager.Instance, "clock", game.Runtime.Clocks.DeviceTime, days: 3);
        Story.Save<StorageHome>().Level = 11;
        foreach (var news in (string?[])["New for you: The coin clock", null])
        {
            UserData.Instance.AddRes((int)UserData.ResourceId.Exp, ExperenceModel.Instance.GetCurrentLevelTotalExp(), default);
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMergeLevelTipsShow);
            game.Wait(2);
            Assert.Equal(news, game.See("UIPopupMergeLevelTipsShow/Root/ContentGroup/News")?.GetBelow<Label>()?.Text);
            game.PressBack();
            game.Wait(3);
        }
    }
}
