namespace Willowmend.Stories;

/// <summary>The small films that earn something, and every way in which they can end.</summary>
public class FilmStories
{
    const string Place = ADConstDefine.RV_GET_ENERGY, Film = "RewardedVideo", Close = Film + "/CloseButton";
    const int Energy = (int)UserData.ResourceId.Energy;

    /// <summary>The level from which films are offered.</summary>
    const int Unlocked = 3;

    static AdSubSystem Ads => AdSubSystem.Instance;

    [Theory]
    [InlineData("watched", true)]
    [InlineData("closed", false)]
    [InlineData("back", false)]
    [InlineData("minimised", true)]
    [InlineData("no film", false)]
    [InlineData("torn down", false)]
    public void However_a_film_ends_there_is_one_answer_and_all_is_as_before(string end, bool isEarned)
    {
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(Ads.IsRVReady, "a film to be there");
        var answers = new List<bool>();
        if (end == "no film")
            AdsManager.Instance.PlayReward(_ => { }, Place);

        Ads.PlayRV(Place, answers.Add, outer_reward: true);
        game.Wait(1);
        switch (end)
        {
            case "closed":
                game.Press(Close);
                break;
            case "back":
                game.PressBack();
                break;
            case "minimised":
                game.Runtime.Pause(true);
                game.Wait(1);
                game.Runtime.Pause(false);
                break;
            case "torn down":
                SceneFsm.mInstance.BackToLogin();
                break;
        }
        game.Wait(20);

        Assert.Equal([isEarned], answers);
        Assert.Equal((0, true, null), (Ads.PlayingAdState, UIRoot.Instance.EnableEventSystem, game.See(Film)));
        Assert.False(AudioManager.Instance.MusicClose);
        Assert.Equal(isEarned ? 1 : 0, Ads.GetCurrentPlayCount(Place));
        game.ForgetComplaints();
    }

    [Fact]
    public void The_energy_window_pays_what_it_shows_and_rests_until_the_next_film_is_due()
    {
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(Ads.IsRVReady, "a film to be there");
        Saved.Home.Level = Unlocked;
        EnergyModel.Instance.SetEnergy(5, false);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBuyEnergy, "test");
        var shown = game.Read("UIPopupBuyEnergy/Root/ContentGroup/FG1/NumText");
        game.Wait(1);
        game.Press("UIPopupBuyEnergy/Root/ContentGroup/FG1/WatchButton");
        game.Wait(12);
        game.Press("UIPopupReward/Root/getRward");
        game.Wait(3);

        Assert.Equal(shown, $"+{UserData.Instance.GetRes(Energy) - 5}");
        Assert.False(Ads.CanPlayRV(Place));
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromMinutes(6);
        game.Wait(3);
        Assert.True(Ads.CanPlayRV(Place));
    }

    [Fact]
    public void Who_lacks_gems_or_coins_finds_a_film_that_earns_some()
    {
        using var game = Story.AtHome(withServer: true);
        Saved.Home.Level = Unlocked;
        SampleGame.FillOrders(20);
        Watch(101, 2, ADConstDefine.RV_GET_DIAMOND, () => BuyResourceManager.Instance.TryShowBuyResource(101, "", "", "", showRecharge: true, 300),
            "UIPopupDiamondLnsufficient/Root/Ways/ButtonRv", "UIBuyDiamond/Root/ButtonRv");
        Watch(102, 30, ADConstDefine.RV_GET_COIN, () => UIPopupNoMoneyController.ShowUI(102),
            "UIPopupNoMoney/Root/WindowsGroup/Ways/ButtonRv", "UIPopupBuyCoin/Root/ContentGroup/FG1/WatchButton");

        void Watch(int id, int earned, string place, Action tellThatSomeAreMissing, params string[] buttons)
        {
            game.WaitFor(() => Ads.CanPlayRV(place), "a film");
            var owned = Story.Owned(id);
            tellThatSomeAreMissing();
            game.WaitFor(() => game.See(buttons[0]) != null, "the offer");
            Assert.Equal($"+{earned}", game.Read($"{buttons[0]}/Text"));
            foreach (var button in buttons)
                game.Press(button);
            game.Wait(13);
            game.Press("UIPopupReward/Root/getRward");
            game.Wait(3);
            Assert.Equal(owned + earned, Story.Owned(id));
        }
    }

    [Fact]
    public void A_present_of_later_films_says_for_a_moment_how_many_it_takes()
    {
        using var game = Story.AtHome();
        UIPopupRVRewardController.RvRewardId = 1;
        UIPopupRVRewardController.OpenSample();
        game.Wait(1);
        var last = game.See("UIPopupRVReward/Root/RewardGroup")!.Children[2];
        game.Press(last.Find("Tap")!);
        game.Wait(1);
        Assert.Equal(("x2", 1), (last.Find("Tip/Text")!.Get<Label>()!.Text, last.Find("Tip")!.LocalScale.X));
        game.Wait(2);
        Assert.Equal(0, last.Find("Tip")!.LocalScale.X);
    }

    [Fact]
    public void A_place_keeps_its_limit_through_restarts_and_begins_anew_each_day()
    {
        var game = Story.AtHome(withServer: true);
        for (var i = 0; i < 5; i++)
            Ads.ADPlayRecord(Place);
        game = game.StartAgain();
        using var later = game;
        later.EnterVillage();
        later.WaitFor(Ads.IsRVReady, "a film to be there");
        Saved.Home.Level = Unlocked;
        later.Runtime.Clocks.DeviceShift += TimeSpan.FromMinutes(10);
        Assert.True(Ads.IsFailedByRVWithinLimit(Place));
        later.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        Assert.True(Ads.CanPlayRV(Place));
    }

    [Fact]
    public void Nobody_is_interrupted_in_the_first_hour()
    {
        using var game = Story.AtHome();
        for (var minute = 0; minute < 60; minute += 5)
        {
            foreach (var place in (string[])[ADConstDefine.IN_BackGround, ADConstDefine.IN_TaskComplete, ADConstDefine.IN_Room_Decorate])
                Assert.False(Ads.CanPlayInterstitial(place));
            game.Runtime.Pause(true);
            game.Runtime.Pause(false);
            game.Wait(300);
            Assert.Null(game.See(Film));
        }
    }
}
