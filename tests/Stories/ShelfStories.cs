namespace Willowmend.Stories;

/// <summary>What the game has ready and nobody calls yet, with the game's own content.</summary>
public class ShelfStories
{
    [Fact]
    public void Hints_come_and_go_by_themselves()
    {
        using var game = Story.AtHome();
        for (var i = 0; i < 11; i++)
            UIPublicTextFlyController.Popup($"message {i}");
        game.Wait(0.3);
        Assert.Equal("message 9", game.See("UIPublicTextFly")!.GetAllBelow<Label>()[^1].Text);
        // Nothing below them is out of reach.
        Assert.True(game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/Play"));
        game.Wait(5);
        Assert.Null(game.See("UIPublicTextFly"));

        UIManager.Instance.OpenHomeWindow(UINameConst.CommonHint, "UI_board_full");
        game.WaitFor(() => game.See("CommonHint") == null, "the hint to go");
    }

    [Fact]
    public void Tips_give_what_they_show_once()
    {
        using var game = Story.AtHome();
        var (coins, isOver) = (UserData.Instance.GetRes(102), false);
        RewardTipsManager.Instance.ShowRewardTipsAndUpdateRes(default, [new(102, 5), new(101, 1), new(10201, 1)], new(ItemChangeReason.Debug), () => isOver = true);
        Assert.Equal(coins + 5, UserData.Instance.GetRes(102));
        Assert.Equal("+5", game.Read("PopRewardTips/Root/Reward/Text"));
        game.Wait(1.3);
        Assert.False(isOver);
        game.Wait(0.3);
        Assert.True(isOver);
    }

    [Fact]
    public void Packs_are_sold_from_any_cell()
    {
        using var game = Story.AtHome(withServer: true);
        var pack = new StorageDailyPackItem { Shopid = 3001, Discount = 30 };
        pack.Id.Add(102);
        pack.Count.Add(50);
        DailyPackModel.Instance.packData.PackInfo.Add(pack);
        var cell = ObjectPoolManager.Instance.Spawn(ObjectPoolName.ShopItemBundleNomalPath)!;
        cell.SetParent(Runtime.Current.Interface.Root, Placing.Reset);
        cell.Add<UIMaterialPackItem>().Init(pack, "UI_shop_breakfast_pack", "test");
        game.Press(cell.Find("BuyButton")!);
        game.Press("UIPlayMoney/Root/PayButton");
        game.WaitFor(() => !cell.Find("BuyButton")!.Get<Button>()!.Interactable, "the pack to be sold");

        var bundle = ResourcesManager.Instance.LoadResource<Template>(ObjectPoolName.ShopItemBundleNomalPath)!.Make(Runtime.Current.Interface.Root).Add<UIStoreBundleItem>();
        bundle.Init(GlobalConfigManager.Instance.GetTableShopByID(5001), "test");
        Assert.NotEqual("", bundle.Object.Find("BuyButton/Text")!.Get<Label>()!.Text);
    }

    [Fact]
    public void The_last_list_of_events_is_kept_and_a_damaged_one_forgotten()
    {
        const string Key = "ACTIVITY_DATA_CACHE";
        using var game = Story.AtHome(withServer: true);
        var kept = Runtime.Current.Preferences;
        game.WaitFor(() => kept.Has(Key), "the list");
        ActivityManager.Instance.LoadFromCache();
        Assert.True(kept.Has(Key));
        kept.Set(Key, "b2xk");
        ActivityManager.Instance.LoadFromCache();
        Assert.Equal((false, 1), (kept.Has(Key), game.Complaints.Count));
        game.ForgetComplaints();

        Saved.Home.Level = 10;
        Assert.True(ActivityManager.CheckOpenType([1, 2, 5], [10, 99, 20]));
        Assert.False(ActivityManager.CheckOpenType([1, 5], [10, 9]));
    }

    [Fact]
    public void An_arrow_points_at_a_button_from_its_side()
    {
        using var game = Story.AtHome();
        var play = game.See("UIHomeMain/Root/BottomGroup/Middle/Play")!;
        var arrow = new SceneObject("pointer", Runtime.Current.Interface.Root).Add<Arrow>();
        arrow.SetTarget(play.Rect!, Arrow.DOWN, 1);
        var pointer = arrow.Object.Children[0];
        Assert.Equal((0, 2), (MathF.Round(pointer.Position.X - play.Position.X, 2), MathF.Round(pointer.Position.Y - play.PointToWorld(new(play.Rect!.Local.Centre, 0)).Y, 2)));
        game.Wait(0.5);
        Assert.Equal(2.5f, pointer.Position.Y - play.PointToWorld(new(play.Rect.Local.Centre, 0)).Y, 0.1f);
    }

    [Fact]
    public void Energy_is_filled_for_coins_and_is_endless_for_just_so_long()
    {
        const int Coins = (int)UserData.ResourceId.Coin;
        using var game = Story.AtHome();
        var energy = EnergyModel.Instance;
        UserData.Instance.SetRes(Coins, 25, default);
        energy.SetEnergy(0, isEvent: false);
        Assert.True(energy.IsEnergyEmpty());

        Assert.True(energy.BuyEnergyWithDiamond());
        game.Press("UIPopupReward/Root/getRward");
        game.Wait(3);
        Assert.Equal((15, energy.MaxEnergyNum, false), (Story.Owned(Coins), energy.EnergyNumber(), energy.BuyEnergyWithDiamond()));

        energy.SetEnergyUnlimitedTimeDirectly(3_600_000);
        energy.SetEnergyUnlimitedTimeDirectly(600_000);
        energy.SetEnergyUnlimitedTimeDelay(60_000);
        Assert.InRange(energy.EnergyUnlimitedLeftShowTime(), 530_000, 540_000);
    }

    [Fact]
    public void A_level_to_tidy_begins_where_it_is_shown()
    {
        using var game = Story.AtHome();
        UIPopupGameSelectController.OpenSample();
        game.Press("UIPopupGameSelect/Root/Content/ButtonGroup/BtnPlay");
        game.WaitFor(() => game.Scene == StatusType.Makeover, "the level");
    }

    [Fact]
    public void An_older_curtain_tells_how_far_the_next_scene_is_and_opens_when_it_is_told_to()
    {
        using var game = Story.AtHome();
        var (done, steps) = (0.5f, new List<string>());
        LoadingTransitionController.Show(LoadingTransitionController.LoadingType.Decoration, () => done, () => steps.Add("covered"));
        game.Wait(1);
        Assert.Equal("50.0", game.Read("LoadingTransition/Text"));
        Assert.False(game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/Play"));
        done = 1;
        LoadingTransitionController.Hide(() => steps.Add("open"));
        game.Wait(1);
        Assert.Equal(["covered", "open"], steps);
        Assert.True(game.See("LoadingTransition") == null && game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/Play"));
    }

    [Fact]
    public void Looks_that_only_an_event_gives_are_known_by_that_event()
    {
        const int BlossomGate = 1010024;
        using var game = Story.AtHome();
        var events = Deco.World.DecoWorld.ActivityItemLib;
        Assert.Contains(BlossomGate, events[Deco.World.EActivityType.TYPE_ACTIVITY_EASTER].Select(static look => look.Id));
        Assert.Single(events);
    }

    [Fact]
    public void Stars_of_the_last_level_fly_when_the_landing_asks_for_it()
    {
        using var game = Story.AtHome();
        Saved.TMatch.MainLevel = 7;
        game.ReachLanding();
        game.WinFromLanding();
        var (landing, arrived) = (TMatch.LobbyTaskSystem.Instance, 0);
        game.WaitFor(() => game.CanTouch(FerryMoves.LevelButton), "the landing");
        TMatch.EventDispatcher.Instance.AddEventListener(TMatch.EventEnum.CurrencyFlyAniEnd, _ => arrived++);
        Assert.True(landing.CheckTMatchResultStar());
        Assert.False(landing.CheckTMatchResultStar());
        game.Wait(3);
        Assert.Equal(3, arrived);
    }

    [Fact]
    public void Nobody_waits_for_ever_on_the_ferry()
    {
        const string Play = "UIHomeMain/Root/BottomGroup/Middle/Play";
        using var game = Story.AtHome();
        var ends = 0;
        TMatch.WaitingManager.Instance.Open(3, delay: 0.5f, () => ends++);
        game.Wait(0.3);
        Assert.Equal((false, false), (game.CanTouch(Play), game.See("UIWaiting/image") != null));
        game.Wait(2.5);
        Assert.Equal((0, true), (ends, game.See("UIWaiting/image") != null));
        game.Wait(1);
        Assert.Equal((1, true), (ends, game.CanTouch(Play)));
    }

    [Fact]
    public void Things_of_the_ferry_fly_and_their_numbers_count_up_and_down_to_the_end()
    {
        using var game = Story.AtHome();
        var (text, ends) = (new SceneObject("number", Runtime.Current.Interface.Root).Add<Label>(), 0);
        TMatch.FlyEffectManager.DoBezier(text.Object, Vector3.Zero, new(1, 2, 0), 0.5f, () => ends++);
        TMatch.FlyEffectManager.PlayNumIncreaseAnim(text, new(TMatch.ResourceId.TMCoin, 300, 1200), () => ends++);
        game.Wait(0.5);
        Assert.InRange(int.Parse(text.Text, NumberStyles.Number, CultureInfo.InvariantCulture), 1201, 1499);
        game.Wait(1);
        Assert.Equal("1,500", text.Text);
        TMatch.FlyEffectManager.PlayNumReduceAnim(text, new(TMatch.ResourceId.TMCoin, 300, 1200), () => ends++);
        game.Wait(1.5);
        Assert.Equal(("900", 3, new(1, 2, 0)), (text.Text, ends, text.Object.Position));
    }
}
