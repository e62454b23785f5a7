namespace Willowmend.Stories;

/// <summary>The village's screen and what the player earns there.</summary>
public class HomeStories
{
    const int Coins = (int)UserData.ResourceId.Coin;
    const string Amount = "UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup0/Text";
    const string Take = "UIPopupReward/Root/getRward";

    static UICurrencyGroupController Bar => CurrencyGroupManager.Instance.currencyController!;

    [Fact]
    public void All_rewards_are_given_at_once_and_shown_in_as_many_windows_as_they_need()
    {
        using var game = Story.AtHome();
        var (coins, calls) = (UserData.Instance.GetRes(Coins), new List<string>());
        // What is the same is added up.
        List<ResData> many = [.. Enumerable.Range(1001, 8).Select(static id => new ResData(id, 1)), new(Coins, 30), new(Coins, 40)];
        CommonRewardManager.Instance.PopCommonReward(many, Bar, autoAddRes: true, animEndCall: () => calls.Add("gone"), clickGetCall: () => calls.Add("taken"));
        Assert.Null(CommonRewardManager.Instance.PopCommonReward([new(Coins, 5)], Bar, autoAddRes: true, animEndCall: () => calls.Add("second")));

        Assert.Equal((coins + 75, 8), (UserData.Instance.GetRes(Coins), MergeManager.Instance.GetRewardCount()));
        game.Wait(1.2);
        Assert.Equal(8, Enumerable.Range(1, 8).Count(i => game.See($"UIPopupReward/Root/rewardGroup/reward{i}") != null));
        game.Press(Take);
        game.WaitFor(() => game.CanTouch(Take), "the rest");
        Assert.Equal((true, false), (game.Read("UIPopupReward/Root/rewardGroup/reward1").Contains("70"), game.See("UIPopupReward/Root/rewardGroup/reward2") != null));
        foreach (var (window, told) in (ReadOnlySpan<(string, int)>)[("the rest", 2), ("the second reward", 3)])
        {
            game.WaitFor(() => calls.Count == told - 1 && game.See(Take) != null, window);
            game.Press(Take);
            game.WaitFor(() => calls.Count == told, window + " to go");
        }

        Assert.Equal(["taken", "gone", "second"], calls);
        Assert.Equal(coins + 75, UserData.Instance.GetRes(Coins));
        game.WaitFor(() => game.Read(Amount) == $"{coins + 75}", "the bar to tell the amount");
        Assert.Null(game.See("UIPopupReward"));
    }

    [Fact]
    public void What_lies_in_several_reward_windows_counts_up_once_while_the_player_goes_on()
    {
        using var game = Story.AtHome();
        var told = UserData.Instance.GetRes(Coins);
        int[] rewards = [30, 40];
        foreach (var earned in rewards)
            CommonRewardManager.Instance.PopCommonReward([new(Coins, earned)], Bar, autoAddRes: true);
        foreach (var earned in rewards)
        {
            game.WaitFor(() => game.CanTouch(Take), "the rewards");
            game.Wait(1);
            Assert.Equal($"{told}", game.Read(Amount));
            game.Press(Take);
            Assert.True(UIRoot.Instance.EnableEventSystem);
            for (var i = 0; i < 30; i++)
            {
                Assert.InRange(int.Parse(game.Read(Amount), CultureInfo.InvariantCulture), told, told + earned);
                game.Wait(0.1);
            }
            told += earned;
        }
        Assert.Equal($"{told}", game.Read(Amount));
    }

    [Fact]
    public void A_reward_waits_until_the_numbers_of_the_last_one_have_faded()
    {
        using var game = Story.AtHome();
        CommonRewardManager.Instance.PopCommonReward([new(Coins, 30)], Bar, autoAddRes: true);
        CommonRewardManager.Instance.PopCommonReward([new(Coins, 5)], Bar, autoAddRes: true);
        game.Wait(2);
        game.Press(Take);

        game.Wait(1.3);
        Assert.Null(game.See("UIPopupReward/Root/rewardGroup/reward1"));
        game.WaitFor(() => game.CanTouch(Take), "the second reward");
    }

    [Fact]
    public void A_button_that_tells_the_time_also_says_its_name()
    {
        using var game = Story.AtHome();
        Visit.Announce(DogHopeConfigManager.Instance, "walk", game.Runtime.Clocks.DeviceTime, days: 6);
        const string Label = "UIHomeMain/Root/Views/MainGroup/LeftGroup/ButtonDog/Text";
        foreach (var text in (ReadOnlySpan<string>)["Biscuit", "5d", "Biscuit"])
            game.WaitFor(() => game.See(Label) != null && game.Read(Label).StartsWith(text, StringComparison.Ordinal), text);
    }

    [Theory]
    [InlineData(25, 10)]
    [InlineData(1, 1)]
    [InlineData(0, 0)]
    public void Up_to_ten_icons_fly_and_the_amount_climbs(int earned, int icons)
    {
        using var game = Story.AtHome();
        var (owned, arrived) = (UserData.Instance.GetRes(Coins), 0);
        UserData.Instance.AddRes(Coins, earned, default);

        FlyGameObjectManager.Instance.FlyCurrency(Bar, UserData.ResourceId.Coin, earned, Vector2.Zero, 0.8f, showNum: false, showEffect: true, 0.15f, () => arrived++);

        Assert.Equal(icons, FlyGameObjectManager.Instance.EffectRoot.Children.Count);
        Assert.Equal(earned == 0 ? 1 : 0, arrived);
        game.Wait(5);
        Assert.Equal((1, $"{owned + earned}"), (arrived, game.Read(Amount)));
        Assert.DoesNotContain(FlyGameObjectManager.Instance.EffectRoot.Children, flying => flying.IsActive);
    }

    [Fact]
    public void What_still_flies_when_the_player_leaves_the_board_arrives_without_a_sound()
    {
        using var game = Story.AtHome();
        game.EnterBoard();
        game.Wait(1);
        var owned = UserData.Instance.GetRes(Coins);
        UserData.Instance.AddRes(Coins, 25, default);
        FlyGameObjectManager.Instance.FlyCurrency(Bar, UserData.ResourceId.Coin, 25, Vector2.Zero, 0.8f, showNum: false, showEffect: true);
        game.Press("MergeMain/Root/BottomGroup/BackBtn");
        game.WaitFor(() => game.Scene == StatusType.Transition, "the way home");
        Assert.DoesNotContain(ZorvanSDK.Audio.AudioManager.Instance.Object.GetAllBelow<SoundSource>(), static sound => sound.Clip!.Name.EndsWith("sfx_arrive", StringComparison.Ordinal));
        game.WaitFor(() => game.Read(Amount) == $"{owned + 25}", "the bar to tell the amount");
    }

    [Fact]
    public void Energy_is_for_sale_when_the_servers_settings_name_offers_that_this_game_does_not_have()
    {
        using var game = Story.AtHome();
        AdConfigHandle.Instance.GetCommon()!.DilayShop = 99;
        UserData.Instance.SetRes((int)UserData.ResourceId.Diamond, 20, default);
        EnergyModel.Instance.SetEnergy(3, isEvent: true);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBuyEnergy, "test");
        game.Wait(1);
        game.Press("UIPopupBuyEnergy/Root/ContentGroup/FG/BuyButton");
        game.WaitFor(() => game.See("UIPopupBuyEnergy") == null, "the window to close");
        Assert.Equal((10, 103), (UserData.Instance.GetRes((int)UserData.ResourceId.Diamond), EnergyModel.Instance.EnergyNumber()));
    }

    [Fact]
    public void Energy_costs_gems_and_more_with_every_purchase_of_the_day()
    {
        const string Plus = "UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup1/ButtonAdd", Buy = "UIPopupBuyEnergy/Root/ContentGroup/FG/BuyButton";
        using var game = Story.AtHome();
        UserData.Instance.SetRes((int)UserData.ResourceId.Diamond, 20, default);
        EnergyModel.Instance.SetEnergy(3, isEvent: true);

        game.Press(Plus);
        for (var tap = 0; tap < 8; tap++)
        {
            game.Press(Buy);
            game.Wait(0.2);
        }
        Assert.Equal(20, UserData.Instance.GetRes((int)UserData.ResourceId.Diamond));

        game.Wait(0.5);
        game.Press(Buy);
        game.WaitFor(() => game.See("UIPopupBuyEnergy") == null, "the window to close");
        Assert.Equal((10, 103), (UserData.Instance.GetRes((int)UserData.ResourceId.Diamond), EnergyModel.Instance.EnergyNumber()));
        game.Wait(4);
        Assert.Equal("103", game.Read("UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup1/Text"));

        // The second one costs more than is left.
        EnergyModel.Instance.SetEnergy(3, isEvent: true);
        game.Press(Plus);
        Assert.Equal("15", game.Read(Buy + "/Price/Text"));
        game.Wait(0.5);
        game.Press(Buy);
        game.Wait(1);
        Assert.Contains("5", game.Read("UIPopupDiamondLnsufficient/Root/BubbleGroup/Text"));
        Assert.Equal((10, 3), (UserData.Instance.GetRes((int)UserData.ResourceId.Diamond), EnergyModel.Instance.EnergyNumber()));
    }

    [Fact]
    public void The_parts_of_the_screen_leave_and_come_back()
    {
        using var game = Story.AtHome();
        game.Wait(0.5);
        var (play, calls) = (game.See("UIHomeMain/Root/BottomGroup")!, 0);
        var rest = play.LocalPosition;

        UIHomeMainController.HideUI(isAnim: true, endCall: () => calls++);
        game.Wait(0.1);
        Assert.False(UIHomeMainController.mainController!.IsMainUIShow());
        UIHomeMainController.ShowUI(isAnim: true, endCall: () => calls += 10);
        game.Wait(1);
        Assert.Equal((rest, 10), (play.LocalPosition, calls));

        UIHomeMainController.HideUI(isAnim: true, isImmediately: true, () => calls++);
        UIHomeMainController.HideUI(isAnim: true, endCall: () => calls++);
        Assert.Equal(12, calls);
        UIHomeMainController.HideUI();
        UIHomeMainController.ShowUI();
        Assert.Equal(Vector3.Zero, UIHomeMainController.mainController.Object.LocalPosition);
    }

    [Fact]
    public void Each_page_of_the_notebook_is_up_to_date_and_hears_nothing_once_it_is_put_away()
    {
        const string Book = "UIPopupTaskCenter/Root/";
        using var game = Story.AtHome();
        UIPopupTaskCenterController.OpenSample();
        CustomTaskModel.Instance.GetTaskData(CustomTaskModel.TaskCenterType.Week).Score = 40;
        game.Press(Book + "TabGroup/Week");
        Assert.Equal("40", game.Read(Book + "Week/Slider/Num"));
        game.Press(Book + "TabGroup/Day");
        Close();

        UIPopupTaskCenterController.OpenSample();
        Close();

        void Close()
        {
            game.Press(Book + "ButtonClose");
            game.WaitFor(() => game.See("UIPopupTaskCenter") == null, "the notebook to close");
            EventDispatcher.Instance.DispatchEvent(EventEnum.TASK_STATISTICS_REFRESH);
            game.Wait(0.1);
        }
    }

    [Fact]
    public void The_goal_to_mend_something_for_coins_leads_to_nothing_that_costs_a_seal()
    {
        using var game = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 9, look: 0);
        var place = DecoWorld.NodeLib.Values.First(static node => node.Config.costId == (int)UserData.ResourceId.Seal);
        (place.Storage.Status, place.Storage.IsPaid) = ((int)DecoNode.Status.Unlock, false);
        game.EnterVillage();

        Assert.Contains(DecoManager.Instance.CurrentWorld!.GetUnlockAndNotOwnedNodes().Values, places => places.Exists(node => node.Id == place.Id));
        Assert.Null(GoalWays.Instance.To(TaskStatisticsModel.CustomType.buyNormalNode));
    }

    [Fact]
    public void Who_has_mended_everything_can_still_earn_every_chest_of_the_notebook()
    {
        const string Book = "UIPopupTaskCenter/Root/";
        using var game = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 9, look: 0);
        game.EnterVillage();
        CustomTaskModel.Instance.CheckEnd();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTaskCenter);

        foreach (var (page, type) in ((string, CustomTaskModel.TaskCenterType)[])[("Day", CustomTaskModel.TaskCenterType.Daily), ("Week", CustomTaskModel.TaskCenterType.Week)])
        {
            game.Press($"{Book}TabGroup/{page}");
            var goals = game.See($"{Book}{page}/ScrollView")!.Get<LongList>()!;
            var points = 0;
            for (var goal = 0; goal < goals.Count; goal++)
            {
                goals.GoTo(goal);
                points += int.Parse(goals.Find(goal)!.Find("Num")!.Get<Label>()!.Text);
            }
            Assert.True(points >= CustomTaskModel.Instance.Boxes(type)[^1].score, page);
        }
    }

    [Fact]
    public void Nothing_is_left_to_collect_when_the_village_stands_still()
    {
        using var game = Story.AtHome();
        game.Wait(3);
        Garbage.IsNotMadeBy(() => game.Runtime.Frame());
    }
}
