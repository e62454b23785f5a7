namespace Willowmend.Stories;

/// <summary>Biscuit's way through the evening, from the first smell to the bakery's door.</summary>
public class NoseStories
{
    const int Bone = 20101, Ham = 20103, Steak = 20104, Cell = 24, Energy = 201, Lesson = 540;
    const string Start = "UIDogStart", Main = "UIDogMain", Badge = "MergeMain/Root/TaskList/Viewport/Content/MergeTaskItem(Clone)/DogIcon";

    static DogHopModel Nose => DogHopModel.Instance;
    static DogHopeConfigManager Tables => DogHopeConfigManager.Instance;

    [Fact]
    public void Bones_lead_from_stump_to_stump_through_a_restart_and_each_pays_once()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "friday", now, days: 3);
        game.EnterVillage();
        Visit.Meet(game, Start);
        game.Press(Start + "/Root/Button");
        game.Press(Main + "/Root/Button");
        game.WaitFor(() => game.Scene == StatusType.Game, "the board");
        Visit.SendAway(game);

        var energy = Story.Owned(Energy);
        Use(game, Bone);
        Assert.Equal((1, energy + Tables.GetConfig<DogHopeReward>()[0].RewardNum[0]), (Nose.CurIndex, Story.Owned(Energy)));
        game.WaitFor(() => game.Read("UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup1/Text") == $"{Story.Owned(Energy)}", "the bar to count it");

        using var later = Visit.Again(game, now += TimeSpan.FromDays(1));
        Visit.Announce(Tables, "friday", now.AddDays(-1), days: 3);
        later.EnterVillage();
        Visit.SendAway(later);
        later.EnterBoard();
        Visit.SendAway(later);
        MergeManager.Instance.AddRewardItem(Bone, 2);
        var stumps = Nose.Stumps;
        var before = stumps.SelectMany(static stump => stump.RewardId).Distinct().ToDictionary(static id => id, Story.Owned);
        var bone = GameConfigManager.Instance.GetItemConfig(Bone)!;
        while (!Nose.IsMax())
            Nose.Harvest(bone);
        foreach (var (id, count) in before)
            Assert.Equal((id, count + stumps.Skip(1).Sum(stump => stump.RewardId.Zip(stump.RewardNum).Where(reward => reward.First == id).Sum(static reward => reward.Second))), (id, Story.Owned(id)));

        // The program ends before the player hears of it: at the next visit he does.
        using var last = Visit.Again(later, now += TimeSpan.FromHours(1));
        Visit.Announce(Tables, "friday", now.AddDays(-1), days: 3);
        last.EnterVillage();
        Visit.Meet(last, Main);
        Assert.Equal((null, false, true), (last.See(Main + "/Root/Button"), Nose.IsOpenActivity(), Nose.IsCanClearDogCookie()));
        Assert.NotNull(last.See(Main + "/Root/BGGroup/Dinner"));

        // The evening ends while he eats.
        last.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(3);
        last.Wait(2);
        Assert.Equal("happy", last.See(Main + "/Root/BGGroup/PortraitSpine")!.Get<Puppet>()!.Current!.Clip!.Name);
        last.Runtime.Clocks.DeviceShift -= TimeSpan.FromDays(3);

        Visit.Announce(Tables, "next friday", now, days: 3);
        Assert.Equal((true, 0, 0), (Nose.CanShowStartView(), Nose.CurIndex, Nose.TotalScore));
    }

    [Fact]
    public void Meat_pays_every_stump_that_it_leads_past_and_the_rest_counts_on()
    {
        using var game = Story.AtTheDoor();
        Visit.Announce(Tables, "friday", game.Runtime.Clocks.DeviceTime, days: 3);
        game.EnterVillage();
        Visit.SendAway(game);
        game.EnterBoard();
        Visit.SendAway(game);
        var passed = Nose.Stumps.Where(static stump => stump.Score <= 7 + 16).ToList();
        Story.Gives(passed.SelectMany(static stump => stump.RewardId), passed.SelectMany(static stump => stump.RewardNum), () =>
        {
            Use(game, Ham);
            Use(game, Steak);
            return Nose.CurIndex == passed.Count;
        }, "a ham and a steak");
        Assert.Equal(7 + 16, Nose.TotalScore);
    }

    [Fact]
    public void Who_has_earned_his_first_bone_is_shown_where_it_waits()
    {
        using var game = Story.AtTheDoor();
        Visit.Announce(Tables, "friday", game.Runtime.Clocks.DeviceTime, days: 3);
        Saved.Home.Guide.GuideFinished.Remove(Lesson);
        game.EnterVillage();
        Visit.SendAway(game);
        game.EnterBoard();
        Visit.SendAway(game);
        Assert.Null(game.See("UIGuidePortrait"));

        MergeManager.Instance.AddRewardItem(Bone, 2);
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_REWARD_REFRESH);
        game.WaitFor(() => game.See("UIGuidePortrait") != null, "the lesson");
        game.Press("MergeMain/Root/TaskList/Viewport/Content/Visits/Presents/RewardBtn");
        game.Wait(2);
        Assert.Equal((null, 1), (game.See("UIGuidePortrait"), MergeManager.Instance.GetRewardCount()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void When_the_smell_is_gone_the_bones_leave_and_who_looks_is_told(bool isLooking)
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "friday", now, days: 1);
        Nose.Record.IsShowStartView = true;
        game.EnterVillage();
        Visit.SendAway(game);
        game.EnterBoard();
        Visit.SendAway(game);
        MergeManager.Instance.SetNewBoardItem(Cell, Bone, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        if (isLooking)
        {
            TaskModuleManager.Instance.CurTaskList[0].DogCookiesNum = 1;
            game.WaitFor(() => game.See(Badge) != null, "the bones on an order");
            game.Press(Badge);
        }
        game.Wait(1);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(2);
        game.Wait(2);
        if (isLooking)
            Assert.Equal("The smell went home. So does he.", game.Read(Main + "/Root/Gone/Text").Replace('\n', ' '));
        Visit.SendAway(game);
        SceneFsm.mInstance.BackHome();
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
        Visit.SendAway(game);
        game.EnterBoard();
        game.Wait(1);
        Assert.False(MergeManager.Instance.IsBoardItemExist(Cell));
    }

    static void Use(Story game, int thing)
    {
        MergeManager.Instance.SetNewBoardItem(Cell, thing, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        game.Wait(1);
        MergeMainController.Instance!.MergeBoard.Grids[Cell].board!.DoUseItem();
    }
}
