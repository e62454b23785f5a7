using TMatch;

namespace Willowmend.Stories;

/// <summary>The helpers of find three alike: none is spent without its effect, and none works twice.</summary>
public sealed class FerryHelperStories
{
    const string Buttons = "UITMatchMain/Root/PropGroup/Prop/Viewport/Content/", Board = "UITMatchMain/Root/TagGroup";

    static TMatchLevelData Level => TMatchSystem.LevelController.LevelData;
    static IReadOnlyList<TMatchBaseItem?> Bench => TMatchCollectorSystem.Instance.CollectItems;
    static int InHeap => TMatchItemSystem.Instance.Items.Count(static thing => thing.OperState == TMatchBaseItem.OperStateType.Scene);

    [Fact]
    public void The_magnet_completes_a_set_and_the_broom_sweeps_the_rest_back()
    {
        using var game = Story.AtHome();
        game.BeginLevel(12);
        var wanted = Level.layoutCfg.targetItemId;
        var heap = TMatchItemSystem.Instance.Items;
        game.Take(heap.First(thing => thing.Id == wanted[1] && game.Sees(thing)));
        game.Take(heap.First(thing => thing.Id == wanted[2] && game.Sees(thing)));
        game.Take(heap.First(thing => thing.Id == wanted[2] && game.Sees(thing)));
        Assert.Equal(3, Left(ResourceId.TMMagnet));

        // The second touch comes before the magnet has pulled.
        game.Press(Buttons + "Adsorb");
        game.Press(Buttons + "Adsorb");
        game.Wait(2);
        Assert.Equal((2, 1), (Left(ResourceId.TMMagnet), Bench.Count(static thing => thing != null)));
        Assert.Equal(3, Level.tripleItems[wanted[2]]);
        Assert.Equal("2", game.Read(Buttons + "Adsorb/Normal/NumberText"));

        var before = InHeap;
        game.Press(Buttons + "Broom");
        game.Press(Buttons + "Broom");
        Assert.NotEqual("The bench is empty", game.Read(Board));
        game.Wait(3.5);
        Assert.Equal((2, before + 1), (Left(ResourceId.TMBroom), InHeap));
        Assert.All(Bench, Assert.Null);

        // There is nothing to sweep now.
        game.Press(Buttons + "Broom");
        game.Wait(0.5);
        Assert.Equal((2, "The bench is empty"), (Left(ResourceId.TMBroom), game.Read(Board)));
    }

    [Fact]
    public void A_magnet_that_finds_no_room_any_more_is_given_back()
    {
        using var game = Story.AtHome();
        game.BeginLevel(12);
        var kinds = TMatchItemSystem.Instance.Items.DistinctBy(static thing => thing.Id).Where(static thing => !Level.layoutCfg.targetItemId.Contains(thing.Id)).ToArray();
        foreach (var thing in kinds[..4])
            TMatchCollectorSystem.Instance.Collect([thing], hit: false, effect: false, 0, Ease.Linear);
        game.Wait(0.5);
        game.Press(Buttons + "Adsorb");
        TMatchCollectorSystem.Instance.Collect([kinds[4]], hit: false, effect: false, 0, Ease.Linear);
        game.Wait(2);
        Assert.Equal((3, 5), (Left(ResourceId.TMMagnet), Bench.Count(static thing => thing != null)));
        Assert.Equal("3", game.Read(Buttons + "Adsorb/Normal/NumberText"));
    }

    [Fact]
    public void What_the_broom_sweeps_out_of_the_magnet_s_pull_lies_there_like_the_rest()
    {
        using var game = Story.AtHome();
        game.BeginLevel(12);
        game.Take(TMatchItemSystem.Instance.Items.First(thing => thing.Id == Level.layoutCfg.targetItemId[0] && game.Sees(thing)));
        var heap = InHeap;
        game.Press(Buttons + "Adsorb");
        game.WaitFor(() => InHeap == heap - 2, "the magnet's pull");
        game.Press(Buttons + "Broom");
        game.Wait(3.5);
        Assert.Equal(heap + 1, InHeap);
        Assert.All(TMatchItemSystem.Instance.Items, static thing => Assert.Single(thing.Obj.Children));
    }

    [Fact]
    public void The_windmill_stirs_and_the_snowflake_holds_the_sun_while_the_level_is_played()
    {
        using var game = Story.AtHome();
        game.BeginLevel(12);
        var places = TMatchItemSystem.Instance.Items.Select(static thing => thing.Obj.Position).ToArray();
        game.Press(Buttons + "Fan");
        game.Wait(3);
        Assert.True(TMatchItemSystem.Instance.Items.Where((thing, i) => Vector3.Distance(thing.Obj.Position, places[i]) > 0.3f).Count() > 40);
        Assert.All(TMatchItemSystem.Instance.Items, static thing => Assert.True(thing.Obj.Get<Body>()!.IsAsleep));

        var time = Level.LastTimes;
        game.Press(Buttons + "Frozen");
        game.Press(Buttons + "Frozen");
        Assert.Equal("The sun is holding still", game.Read(Board));
        game.Wait(10);
        game.PressBack();
        game.Wait(20);
        game.PressBack();
        game.Wait(4);
        Assert.InRange(Level.LastTimes, time - 0.2f, time);
        game.Wait(3);
        Assert.InRange(Level.LastTimes, time - 3, time - 1);
        Assert.Equal((2, 2), (Left(ResourceId.TMWindmill), Left(ResourceId.TMFrozen)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    public void What_the_broom_throws_stays_on_the_deck_also_when_the_heap_is_stirred_meanwhile(double later)
    {
        using var game = Story.AtHome();
        game.BeginLevel(12);
        var (stage, heap) = (TMatchEnvSystem.Instance, TMatchItemSystem.Instance.Items);
        foreach (var thing in heap.DistinctBy(static thing => thing.Id).Take(6).ToArray())
            TMatchCollectorSystem.Instance.Collect([thing], hit: false, effect: false, 0.2f, Ease.Linear);
        game.Wait(0.5);
        game.Press(Buttons + "Broom");
        game.WaitFor(() => Bench.All(static thing => thing == null) && heap.All(static thing => thing.OperState == TMatchBaseItem.OperStateType.Scene), "the throw");
        game.Wait(later);
        game.Press(Buttons + "Fan");
        game.Wait(2);
        Assert.All(heap, thing => Assert.Equal(thing.Obj.Position, Vector3.Clamp(thing.Obj.Position, stage.SceneBoundMin, stage.SceneBoundMax)));
    }

    [Fact]
    public void The_broom_leaves_the_last_set_alone()
    {
        using var game = Story.AtHome();
        game.BeginLevel(12);
        foreach (var thing in Level.layoutCfg.targetItemId.SelectMany(static kind => TMatchItemSystem.Instance.Items.Where(thing => thing.Id == kind)).ToArray())
        {
            game.Wait(0.3);
            TMatchCollectorSystem.Instance.Collect([thing], hit: true, effect: false, 0.2f, Ease.Linear);
        }
        game.Press(Buttons + "Broom");
        game.Wait(1);
        Assert.Equal(3, Left(ResourceId.TMBroom));
        Assert.All(Bench, Assert.Null);
    }

    [Fact]
    public void What_was_taken_along_acts_first_and_a_row_of_wins_drops_more()
    {
        using var game = Story.AtHome();
        var save = Saved.TMatch;
        (save.LevelBoost.UseLighting, save.LevelBoost.UseClock, save.GlodenHatter.WinningStreakCnt) = (true, true, 2);
        game.BeginLevel(26);
        var (heap, time) = (FerryMoves.ThingsIn(Level.layoutCfg), Level.layoutCfg.levelTimes);
        Assert.Equal(0, save.GlodenHatter.WinningStreakCnt);
        game.Wait(6);
        Assert.Equal(heap - 9 + 4, InHeap);
        Assert.InRange(Level.LastTimes, time + 20, time + 25);
        Assert.Equal((2, 2), (Left(ResourceId.TMLighting), Left(ResourceId.TMClock)));

        // A helper that lay in the heap acts when it reaches the bench, and costs nothing.
        game.Take(TMatchItemSystem.Instance.Items.First(thing => TMatchCollectorSystem.IsBoost(thing) && thing.Cfg.prefabName == "GoldenClock" && game.Sees(thing)));
        game.Wait(3);
        Assert.True(Level.LastTimes > time + 45);
        Assert.Equal(2, Left(ResourceId.TMClock));
        Assert.All(Bench, Assert.Null);
    }

    [Fact]
    public void A_helper_that_nobody_chose_is_not_taken_when_the_endless_ones_run_out()
    {
        using var game = Story.AtHome();
        Saved.TMatch.MainLevel = 26;
        TMatchModel.HideVillage();
        UnlimitItemModel.Instance.AddUnlimitedItemTime(ItemType.TMLightingInfinity, 600_000);
        var hasBegun = false;
        TMatch.EventDispatcher.Instance.AddEventListener(TMatch.EventEnum.TMATCH_GAME_START, _ => hasBegun = true);
        SceneFsm.mInstance.ChangeState(StatusType.TripleMatch, TMatchModel.Instance.NextLevel());
        game.WaitFor(() => hasBegun, "the start");
        game.Wait(0.2);
        Saved.TMatch.UnlimitItemEndUTCTimeInSecondsDict[(int)ItemType.TMLightingInfinity] = Time.DeviceMilliseconds / 1000;
        game.Wait(4);
        Assert.Equal(3, Left(ResourceId.TMLighting));
    }

    [Fact]
    public void Two_quick_touches_on_the_last_helper_use_it_and_the_next_one_sells_more()
    {
        using var game = Story.AtHome();
        game.BeginLevel(12);
        ItemModel.Instance.Cost((int)ResourceId.TMWindmill, 2, new(ItemChangeReason.Debug));
        game.PressTwice(Buttons + "Fan", 0.2);
        game.Wait(1);
        Assert.Equal((0, null), (Left(ResourceId.TMWindmill), game.See("UIBuyProps")));
        game.Press(Buttons + "Fan");
        game.Wait(1);
        var (coins, price) = (FerryMoves.Coins(), int.Parse(game.Read("UIBuyProps/Root/BuyButton/NumberText")));
        game.Press("UIBuyProps/Root/BuyButton");
        game.Wait(1);
        Assert.Equal((3, coins - price, "3"), (Left(ResourceId.TMWindmill), FerryMoves.Coins(), game.Read(Buttons + "Fan/Normal/NumberText")));
    }

    static int Left(ResourceId helper) => ItemModel.Instance.GetNum((int)helper);
}
