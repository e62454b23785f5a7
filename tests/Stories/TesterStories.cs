using System.Text.Json;
using Willowmend.Testers;

namespace Willowmend.Stories;

/// <summary>What testers have over the game, used on a save as a player has it after some weeks.</summary>
public sealed class TesterStories : IDisposable
{
    readonly Story story = Story.AtHome();

    static DebugOptions Options => DebugOptions.Current;

    public void Dispose() => story.Dispose();

    [Fact]
    public void Every_option_and_button_can_be_pressed_and_the_game_goes_on()
    {
        SampleGame.FillPurse();
        SampleGame.FillOrders(200);
        foreach (var tables in (EventConfigManager[])[ClimbTreeConfigManager.Instance, CoinRushConfigManager.Instance, DogHopeConfigManager.Instance, EasterConfigManager.Instance,
            GarageCleanupConfigManager.Instance, MermaidConfigManager.Instance, BattlePassConfigManager.Instance, DailyRankConfigManager.Instance])
            Visit.Announce(tables, "test", story.Runtime.Clocks.DeviceTime, days: 3);
        story.EnterBoard();
        // Each finds something to act on where it can.
        (Options.AddMergeId, Options.AddTaskId, Options.AreaId, Options.EditorType, Options.EditorNum) = (10102, TaskConfigManager.Instance.taskList[0].id, 101, 1, 1);
        var faults = new List<string>();
        foreach (var option in Option.Of(Options).SelectMany(static group => group).Where(static option => !option.Quits))
            Try(option.Member, () =>
            {
                if (option.IsAction)
                    option.Press();
                else if (option.CanWrite)
                    option.Value = option.Value;
                else
                    Assert.NotNull(option.Value);
            });
        foreach (var button in DebugModel.Instance.Cfg.SelectMany(static tab => tab.Cfg).Where(static button => !button.Quits))
            Try(button.TitleStr, () => button.ClickCallBack("2", ""));
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Try(string name, Action press)
        {
            story.Do(press);
            Options.IsAutoMerge = false;
            story.Wait(0.5);
            faults.AddRange(story.Complaints.Select(complaint => $"{name}: {complaint}"));
            story.ForgetComplaints();
        }
    }

    [Fact]
    public void Whoever_has_learned_everything_is_rid_of_the_lesson_that_runs()
    {
        var lessons = GuideSubSystem.Instance;
        lessons.Trigger(GlobalConfigManager.Instance.GetGuides()[0]);
        Assert.True(lessons.IsShowingGuide());
        story.Do(Options.CompleteGuide);
        Assert.False(lessons.IsShowingGuide());
    }

    /// <summary>What testers force counts at once, and only while they do.</summary>
    [Fact]
    public void Testers_decide_about_bubbles_and_the_piggy_bank()
    {
        var (merged, made) = (GameConfigManager.Instance.GetItemConfig(1001)!.id, 1002);
        Options.DebugBubblRate = true;
        Assert.True(MergeManager.Instance.IsCanOccurBubble(merged, made));
        Assert.Contains("randomRate:", Options.BubbleInfo, StringComparison.Ordinal);
        Options.DebugBubblRate = false;
        Assert.False(MergeManager.Instance.IsCanOccurBubble(merged, made));
        Assert.False(PigBankModel.Instance.IsOpened());
        Options.DebugOpenPigBank = true;
        Assert.True(PigBankModel.Instance.IsOpened());
        ConfigurationController.Instance.version = VersionStatus.LOCAL;
        Options.DebugOpenPigBank = true;
        Assert.False(Options.DebugOpenPigBank);
    }

    [Fact]
    public void An_event_can_be_counted_up_and_begun_anew()
    {
        Visit.Announce(DogHopeConfigManager.Instance, "test", story.Runtime.Clocks.DeviceTime, days: 3);
        Options.AddDogValue = 2;
        Options.AddDogValue = 1;
        Assert.Equal(3, Options.AddDogValue);
        Options.ResetDogHope();
        Assert.Equal((0, 0), (Options.AddDogValue, Options.CurIndex));
        Assert.True(DogHopModel.Instance.IsOpened());
    }

    [Fact]
    public void The_fair_begins_anew_at_once_and_shows_the_points_that_testers_add()
    {
        const string Bar = "UIBattlePassMain/Root/BottomGroup/Slider";
        Visit.Announce(BattlePassConfigManager.Instance, "test", story.Runtime.Clocks.DeviceTime, days: 3);
        Options.AddStore = 12;
        Options.AddBattlePassStore();
        story.Do(Options.RestBattlePass);
        var season = Activity.BattlePass.Model.BattlePassModel.Instance;
        Assert.Equal((true, 0), (season.IsOpened(), season.CurScoreRatio));

        season.RecordShowStart();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIBattlePassMain);
        story.Wait(1);
        var before = story.Read(Bar);
        Options.AddStore = 3;
        story.Do(Options.AddBattlePassStore);
        story.Wait(3);
        Assert.Equal(before.Replace("0/", "3/", StringComparison.Ordinal), story.Read(Bar));
    }

    [Fact]
    public void Gems_that_testers_add_are_seen_in_the_piggy_bank_and_at_the_board()
    {
        UIPopupPigBoxController.OpenSample();
        story.Wait(1);
        story.Do(Options.AddCollectValue);
        story.Wait(1);
        Assert.Equal($"{PigBankModel.Instance.GetCurCollectValue()}", story.Read("UIPopupPigBox/Root/Count"));
        UIManager.Instance.CloseWindow(UINameConst.UIPopupPigBox, destroy: true);
        story.EnterBoard();
        Visit.SendAway(story);
        story.Do(Options.AddCollectValue);
        story.Wait(1.8);
        Assert.NotNull(story.See("MergeMain/Root/PigBoxIcon/TextGroup"));
    }

    [Fact]
    public void The_last_chest_of_the_river_can_be_seen_again_and_again()
    {
        DecoManager.Instance.FindNode(MermaidModel.Instance.Unlock.Needed)!.Buy();
        Visit.Announce(MermaidConfigManager.Instance, "test", story.Runtime.Clocks.DeviceTime.AddDays(-2), days: 10);
        for (var time = 0; time < 2; time++)
        {
            Visit.SendAway(story);
            story.Do(Options.PopReward);
            story.Wait(1);
            Assert.NotNull(story.See("UIPopupReward"));
            Assert.Equal(6, MermaidModel.Instance.GetExchangeCount);
        }
    }

    [Fact]
    public void Coins_that_are_set_fill_the_tubes_of_the_coin_clock()
    {
        Visit.Announce(CoinRushConfigManager.Instance, "test", story.Runtime.Clocks.DeviceTime, days: 3);
        Saved.Home.Level = 30;
        story.Do(static () => Options.AddCoinRushValue = CoinRushModel.Instance.Tubes[2].Coin);
        Assert.Equal(3, CoinRushModel.Instance.Level);
    }

    [Fact]
    public void The_river_begins_anew_at_once()
    {
        Saved.Home.Mermaid.GetOrAdd("an earlier visit").Reward[1] = true;
        DecoManager.Instance.FindNode(MermaidModel.Instance.Unlock.Needed)!.Buy();
        Visit.Announce(MermaidConfigManager.Instance, "test", story.Runtime.Clocks.DeviceTime.AddDays(-2), days: 10);
        story.Do(Options.RestMermaid);
        Assert.Equal((true, 0), (MermaidModel.Instance.IsOpened(), MermaidModel.Instance.GetExchangeCount));
    }

    [Fact]
    public void The_open_shop_shows_that_its_day_begins_anew()
    {
        Saved.Home.Level = 9;
        UIStoreController.OpenUI("", ShowArea.daily_deals);
        story.Wait(1);
        var button = UIStoreController.Instance!.Object.GetBelow<UIStoreDailyItem>()!.Object.Find("ButtonBuy")!;
        var before = button.GetBelow<Label>()!.Text;
        story.Press(button);
        story.Wait(1);
        Assert.NotEqual(before, button.GetBelow<Label>()!.Text);
        story.Do(Options.RefreshDailyShop);
        Assert.Equal(before, button.GetBelow<Label>()!.Text);
    }

    [Fact]
    public void Bottles_that_testers_add_on_the_landing_fly_and_pay_and_elsewhere_are_none()
    {
        const string Reward = "UICommonWeeklyChallegeReward";
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(TMatch.WeeklyChallengeController.IsOpen, "the week");
        (Saved.TMatch.MainLevel, var week) = (12, Saved.TMatch.WeeklyChallenge);
        TMatch.WeeklyChallengeController.Instance.Look();
        week.Popup = true;
        game.Do(static () => Options.AddWeekChallengeCore = 4);
        Assert.Equal(0, week.CurCollectItemNum);
        game.ReachLanding();
        game.Do(static () => Options.AddWeekChallengeCore = 4);
        game.WaitFor(() => game.See(Reward) != null, "the reward");
        Assert.Equal((4, 2, 1), (week.CurCollectItemNum, week.CurLevel, week.CurClaimCnt));
    }

    [Fact]
    public void Whoever_clears_the_save_begins_anew_with_the_next_start()
    {
        using var game = Story.AtHome(withServer: true);
        SampleGame.FillPurse();
        game.WaitFor(static () => AccountManager.Instance.HasLogin, "the server");
        game.Upload();
        DebugModel.Instance.Cfg[0].Cfg[0].ClickCallBack("", "");
        Assert.Equal((true, 1), (game.Runtime.IsQuitting, Saved.TMatch.LevelChest.TotalLevel));
        using var next = game.StartAgain();
        next.WaitFor(() => next.Scene == StatusType.Login, "the login");
        next.WaitFor(static () => AccountManager.Instance.HasLogin, "the server");
        next.EnterVillage();
        Assert.Equal((1, 0), (Saved.Home.Level, UserData.Instance.GetRes((int)UserData.ResourceId.Coin)));
    }

    /// <summary>It rests only while producers refill. Errors of the log fail the story at its end.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_automatic_player_plays_for_an_hour(bool isRich)
    {
        const int Hour = 3600, LongestRest = 600;
        const double Frame = 0.1;
        if (isRich)
        {
            SampleGame.FillPurse();
            SampleGame.FillOrders(200);
        }
        EnergyModel.Instance.AddEnergyUnlimitedTime(Hour * 1000, default);
        story.EnterBoard();
        var (filled, player) = (TaskModuleManager.Instance.CompleteTaskNum, AutoMergeController.Instance);
        Options.IsAutoMerge = true;
        for (var begun = 0; begun < Hour; begun += LongestRest)
        {
            var moves = player.Moves;
            for (var passed = 0.0; passed < LongestRest; passed += Frame)
                story.Runtime.Frame(Frame);
            Assert.True(player.Moves > moves, $"The player has stopped after {begun} seconds and {moves} moves.");
        }
        Assert.True(TaskModuleManager.Instance.CompleteTaskNum > filled + 5);
    }

    [Fact]
    public void The_automatic_player_mends_what_can_be_paid_and_goes_to_the_board()
    {
        UserData.Instance.SetRes((int)UserData.ResourceId.Coin, 60, default);
        var place = AutoRunTaskController.GetCanAffordNode()!;
        AutoRunTaskController.Instance.Enable = true;
        for (var passed = 0; passed < 300 && story.Scene != StatusType.Game; passed++)
            story.Wait(1);
        Assert.True(place.IsOwned);
        Assert.Null(AutoRunTaskController.GetCanAffordNode());
        Assert.Equal(StatusType.Game, story.Scene);
    }

    [Fact]
    public void The_automatic_player_mends_no_further_place_once_it_is_switched_off()
    {
        SampleGame.FillPurse();
        var (player, place) = (AutoRunTaskController.Instance, AutoRunTaskController.GetCanAffordNode()!);
        player.Enable = true;
        story.WaitFor(() => place.IsOwned, "the first place");
        player.Enable = false;
        var places = DecoManager.Instance.GetOwnedNodeNum();
        for (var passed = 0; passed < 60; passed++)
            story.Wait(1);
        Assert.Equal((places, StatusType.Home), (DecoManager.Instance.GetOwnedNodeNum(), story.Scene));
        Assert.NotNull(AutoRunTaskController.GetCanAffordNode());
    }

    [Fact]
    public void What_testers_change_is_seen_at_once()
    {
        Change(nameof(Options.coin), 77);
        Assert.Equal("77", story.Read("UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup0/Text"));
        Change(nameof(Options.UserLevel), 9);
        story.Wait(2);
        Assert.Equal("9", story.Read("UICurrencyGroup/Root/ResourcesGroup/Slider/StarNode/Text"));

        void Change(string option, int value)
        {
            story.Do(() => Option.Of(Options).SelectMany(static group => group).First(found => found.Member == option).Value = value);
            story.Wait(0.1);
        }
    }

    [Fact]
    public void The_window_of_an_event_opens_while_it_runs()
    {
        story.Do(Options.ShowClimbTree);
        Assert.Null(story.See("UIClimbTreeMain"));
        Assert.Contains("waits for Level", story.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
        story.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");

        Saved.Home.Level = ClimbTreeModel.Instance.Unlock.Needed;
        story.Do(Options.ShowClimbTree);
        Assert.Contains("does not run", story.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
        story.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");

        Visit.Announce(ClimbTreeConfigManager.Instance, "test", story.Runtime.Clocks.DeviceTime, days: 3);
        story.Do(Options.ShowClimbTree);
        story.Wait(1);
        Assert.NotNull(story.See("UIClimbTreeMain"));
    }

    [Fact]
    public void An_option_leads_to_the_ferry_and_any_level_there_begins_without_lessons()
    {
        story.Do(static () => Options.SetLevel = 30);
        story.Do(Options.OpenFerry);
        story.WaitFor(() => story.Scene == StatusType.TripleMatchEntry, "the landing");
        story.Wait(3);
        Assert.False(OutsideGuide.DecoGuideManager.Instance.IsRunning);
    }

    [Fact]
    public void The_automatic_player_lives_in_village_and_board_by_turns()
    {
        EnergyModel.Instance.AddEnergyUnlimitedTime(3600_000, default);
        var (player, places) = (AutoRunTaskController.Instance, DaysManager.StorageDays.DayNum);
        story.EnterBoard();
        player.Enable = true;
        for (var passed = 0.0; passed < 1800; passed += 0.1)
            story.Runtime.Frame(0.1);
        Assert.True(DaysManager.StorageDays.DayNum > places, $"{player.Moves} moves, {TaskModuleManager.Instance.CompleteTaskNum} orders, {UserData.Instance.GetRes(102)} coins, {story.Scene}, {UIManager.Instance.GetTopPopUp()?.WindowName}, {AutoRunTaskController.GetCanAffordNode()?.Id}");
    }

    [Fact]
    public void Simulated_orders_are_written_down_and_leave_the_save_as_it_is()
    {
        var before = StorageManager.Instance.ToJson();
        (SimulateTaskManager.Instance.SimulateTimes, SimulateTaskManager.Instance.SimulateTaskCount) = (2, 30);
        var (first, second) = (SimulateTaskManager.Instance.SimulateAndSave(), SimulateTaskManager.Instance.SimulateAndSave());
        Assert.Equal(before, StorageManager.Instance.ToJson());
        Assert.EndsWith("TaskSimulateLogOut0.txt", first);
        Assert.EndsWith("TaskSimulateLogOut1.txt", second);
        var orders = JsonDocument.Parse(File.ReadAllText(first)).RootElement;
        Assert.Equal(60, orders.GetArrayLength());
        Assert.Equal(["OrgId", "RewardTypes", "RewardNums", "ItemIds"], orders[0].EnumerateObject().Select(static member => member.Name));
        Assert.NotEqual("", orders[0].GetProperty("ItemIds").GetString());
    }

    /// <summary>The tables of the game have none; these are put in.</summary>
    [Fact]
    public void The_checks_find_a_fault_of_each_kind_and_none_in_the_real_tables()
    {
        const int Nothing = 7_654_321;
        CheckAll();
        Assert.Empty(story.Complaints);
        var (tasks, things, ads) = (TaskConfigManager.Instance, GameConfigManager.Instance, AdConfigHandle.Instance);
        (tasks.taskList[0].free_itemId, tasks.taskList[1].pay_itemNum, tasks.taskList[2].pay_itemNum) = ([Nothing], null!, [1, 2, 3, 4]);
        (tasks.randomTask[0].itemId, tasks.easyTaskList[0].itemNum) = ([Nothing], []);
        (AdConfigHandle.Rows<FlashSale>()[0].GemItem, AdConfigHandle.Rows<TaskAssist>()[0].Content, AdConfigHandle.Rows<MysteryGift>()[0].Reward3) = ([Nothing], [Nothing], [Nothing]);
        things.BoardGridList[0].itemId = Nothing;
        var producer = things.MergeItemList.First(static row => row.output.Length > 1);
        (producer.output, things.MergeLineList[0].presetDropQueue) = ([Nothing], [Nothing]);
        DecorationConfigManager.Instance.nodeConfigs[0].rewardId = [Nothing, Nothing];
        AdConfigHandle.Rows<RVshopResource>()[0].RewardID = [Nothing, 101, 101, 101, 101];
        DaysManager.DaysConfigs[0].rewardId = ["102;x"];
        CheckAll();
        foreach (var fault in (string[])
            [
                $"mergeItem null ID: {Nothing}", "type: pay\t itemid itemnum null", "type: pay\t itemid itemnum num error", $"reward error {Nothing}", "type: \t itemid itemnum num error",
                "GemItem != GemWight", "GemItem != GemPrice", $"Reward3 error {Nothing}", $" error {Nothing}", "table.output.Length!=table.power.Length", $"presetDropQueue error {Nothing}",
                "node.rewardId.Length!=node.rewardNumber.Length", $"node item err {Nothing}", "rVshopResources 表数量 不相等", "reward id err --->102", "reward id err --->x",
            ])
            Assert.Contains(story.Complaints, complaint => complaint.Contains(fault, StringComparison.Ordinal));
        story.ForgetComplaints();
    }

    static void CheckAll()
    {
        Options.CheckGuideMergeId();
        Options.CheckMergeId();
        Options.CheckDeco();
        Options.CheckRVRES();
        Options.CheckDays();
    }
}
