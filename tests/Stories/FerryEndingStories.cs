using TMatch;
using LayoutRow = Quelmar.Config.TMatch.Layout;

namespace Willowmend.Stories;

/// <summary>How levels of find three alike end, whatever was flying at that moment.</summary>
public sealed class FerryEndingStories
{
    const int Coin = (int)ResourceId.TMCoin, Life = (int)ResourceId.TMEnergy;

    static TMatchLevelData Level => TMatchSystem.LevelController.LevelData;
    static BiEventTamberlin.Types.LevelInfoTm Told => GameBIManager.Instance.LevelInfo;

    [Fact]
    public void At_sunset_coins_buy_more_time_and_who_declines_twice_may_try_again()
    {
        using var game = Story.AtHome();
        game.BeginLevel(9);
        Assert.Equal((4, 1), (ItemModel.Instance.GetNum(Life), Saved.TMatch.MainLevelFailCnt));

        Level.LastTimes = 0.2f;
        game.WaitFor(() => game.See("UISettlementTimeout") != null, "the offer");
        game.Wait(1);
        var coins = ItemModel.Instance.GetNum(Coin);
        Assert.Equal($"{coins}", game.Read("UISettlementTimeout/Root/Root1/CurrencyCoin/CountText"));
        game.Press("UISettlementTimeout/Root/Root1/PlayButton");
        game.Wait(1);
        Assert.Equal(coins - 90, ItemModel.Instance.GetNum(Coin));
        Assert.InRange(Level.LastTimes, 58, 60);

        Level.LastTimes = 0.2f;
        game.WaitFor(() => game.See("UISettlementTimeout") != null, "the second offer");
        Assert.Equal("140", game.Read("UISettlementTimeout/Root/Root1/PlayButton/Coin/NumberText"));
        game.PressBack();
        Assert.Null(game.See("UISettlementTimeout/Root/Root1/InsideGroup1"));
        game.Wait(1);
        game.PressBack();
        game.PressBack();
        game.Wait(1);
        Assert.NotNull(game.See("UISettlementTimeout/Root/Root1/InsideGroup1"));
        game.PressBack();
        game.WaitFor(() => game.See("UISettlementFail") != null, "the loss");
        Assert.True(Level is { isSettlement: true, win: false });
        Assert.Equal((9u, 1u, "fail", TMatchNormalLevelController.NoTime), (Told.LevelCount, Told.EnterTime, Told.LevelResult, Told.FailReason));

        game.Press("UISettlementFail/Root/PlayButton");
        game.WaitFor(() => !Level.isSettlement, "the next try");
        game.AwaitHeap();
        game.Wait(2);
        Assert.Equal((3, 2, 9), (ItemModel.Instance.GetNum(Life), Saved.TMatch.MainLevelFailCnt, Level.level));
        Assert.Equal(39, TMatchItemSystem.Instance.Items.Count);
        Assert.Equal((9u, 2u, 39u, "enter"), (Told.LevelCount, Told.EnterTime, Told.InitialThingCount, Told.LevelResult));
    }

    [Fact]
    public void A_clock_that_was_taken_before_sunset_counts()
    {
        const int ClockInHeap = 236;
        using var game = Story.AtHome();
        game.BeginLevel(26);
        var clock = TMatchItemSystem.Instance.Create(ClockInHeap);
        game.Wait(1);
        Level.LastTimes = 0.35f;
        TMatchCollectorSystem.Instance.Collect([clock], hit: true, effect: false, 0.2f, Ease.QuadOut);
        game.Wait(3);
        Assert.Null(game.See("UISettlementTimeout"));
        Assert.InRange(Level.LastTimes, 20, 30);
    }

    [Fact]
    public void A_full_bench_is_swept_for_coins_but_not_by_a_finger_that_was_still_tapping()
    {
        using var game = Story.AtHome();
        game.BeginLevel(30);
        FillBench(game);
        game.WaitFor(() => game.See("UISettlementInsufficientSpace") != null, "the offer");
        Assert.Equal(7, TMatchCollectorSystem.Instance.CollectItems.Count(static item => item != null));

        var coins = ItemModel.Instance.GetNum(Coin);
        game.Tap("UISettlementInsufficientSpace/Root/Root1/PlayButton");
        game.Wait(1);
        Assert.Equal(coins, ItemModel.Instance.GetNum(Coin));
        game.Press("UISettlementInsufficientSpace/Root/Root1/PlayButton");
        game.Wait(3);
        Assert.Equal(coins - 90, ItemModel.Instance.GetNum(Coin));
        var (stage, heap) = (TMatchEnvSystem.Instance, TMatchItemSystem.Instance.Items);
        Assert.Equal(FerryMoves.ThingsIn(Level.layoutCfg), heap.Count(thing => thing.OperState == TMatchBaseItem.OperStateType.Scene));
        Assert.All(heap, thing => Assert.Equal(thing.Obj.Position, Vector3.Clamp(thing.Obj.Position, stage.SceneBoundMin, stage.SceneBoundMax)));
        Assert.All(TMatchCollectorSystem.Instance.CollectItems, Assert.Null);
        Assert.All(Level.tripleItems.Values, count => Assert.Equal(0, count));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_bench_that_is_full_at_sunset_brings_two_offers_at_the_prices_that_they_show(bool goesOn)
    {
        const string Room = "UISettlementInsufficientSpace", More = "UISettlementTimeout", Button = "/Root/Root1/PlayButton";
        using var game = Story.AtHome();
        game.BeginLevel(30);
        FillBench(game);
        Level.LastTimes = 0.1f;
        game.WaitFor(() => game.See(Room) != null && game.See(More) != null, "both offers");
        game.Wait(1);
        if (!goesOn)
        {
            game.PressBack();
            game.Wait(1);
            game.PressBack();
            game.Wait(2);
            Assert.True(Level is { isSettlement: true, win: false });
            Assert.Equal((true, false, false), (game.See("UISettlementFail") != null, game.See(Room) != null, game.See(More) != null));
            return;
        }
        var (coins, prices) = (ItemModel.Instance.GetNum(Coin), 0);
        foreach (var offer in (string[])[Room, More])
        {
            prices += int.Parse(game.Read(offer + Button + "/Coin/NumberText"));
            game.Press(offer + Button);
            game.Wait(1);
        }
        Assert.Equal(coins - prices, ItemModel.Instance.GetNum(Coin));
        Assert.InRange(Level.LastTimes, 58, 60);
    }

    [Fact]
    public void Whoever_leaves_has_lost_even_if_the_last_thing_was_still_flying()
    {
        using var game = Story.AtHome();
        var last = TakeAllButOne(game);
        game.Tap(FerryMoves.PlaceOf(last));
        game.PressBack();
        game.Wait(0.6);
        if (game.See("UISuspend") != null)
        {
            game.Press("UISuspend/Root/ButtonGruop/QuitButton");
            game.Press("UISettlementInterrupt/Root/QuitButton");
        }
        game.Wait(2);

        // One of the two endings came, and only one.
        Assert.True(Level.isSettlement);
        Assert.Equal(Level.win, game.See("UISettlementSuccess") != null);
        Assert.Equal(!Level.win, game.See("UISettlementFail") != null);
        Assert.Equal(Level.win ? 2 : 1, Saved.TMatch.MainLevel);
        game.PressBack();
        game.WaitFor(() => game.Scene != StatusType.TripleMatch, "the way out");
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.15)]
    [InlineData(0.3)]
    public void Two_quick_touches_open_a_window_and_neither_close_nor_answer_it(double gap)
    {
        using var game = Story.AtHome();
        game.BeginLevel(9);
        game.PressTwice("UITMatchMain/Root/PropGroup/Halt", gap);
        game.Wait(1);
        game.PressTwice("UISuspend/Root/ButtonGruop/QuitButton", gap);
        game.Wait(1);
        Assert.NotNull(game.See("UISettlementInterrupt"));
        Assert.False(Level.isSettlement);

        // Nor does the second one take what lies behind a window that the first one closed.
        game.PressTwice("UISettlementInterrupt/Root/StayButton", gap);
        game.Wait(1);
        Assert.Null(game.See("UISettlementInterrupt"));
        Assert.All(TMatchCollectorSystem.Instance.CollectItems, Assert.Null);
    }

    [Fact]
    public void Whoever_leaves_before_the_heap_lies_there_keeps_what_would_have_acted_first()
    {
        using var game = Story.AtHome();
        (Saved.TMatch.MainLevel, Saved.TMatch.LevelBoost.UseLighting, Saved.TMatch.LevelBoost.UseClock) = (9, true, true);
        TMatchModel.HideVillage();
        SceneFsm.mInstance.ChangeState(StatusType.TripleMatch, TMatchModel.Instance.NextLevel());
        game.WaitFor(() => game.See("UITMatchMain") != null, "the deck");
        game.PressBack();
        game.Press("UISuspend/Root/ButtonGruop/QuitButton");
        game.Press("UISettlementInterrupt/Root/QuitButton");
        game.WaitFor(() => game.See("UISettlementFail") != null, "the loss");
        game.Wait(5);
        Assert.Equal((3, 3), (ItemModel.Instance.GetNum((int)ResourceId.TMLighting), ItemModel.Instance.GetNum((int)ResourceId.TMClock)));
    }

    [Fact]
    public void Whoever_takes_the_last_thing_at_sunset_has_won_and_is_offered_nothing()
    {
        using var game = Story.AtHome();
        var last = TakeAllButOne(game);
        Level.LastTimes = 0.1f;
        game.Tap(FerryMoves.PlaceOf(last));
        for (var frame = 0; frame < 60; frame++)
        {
            game.Wait(1 / 60.0);
            Assert.Null(game.See("UISettlementTimeout"));
        }
        Assert.True(Level is { win: true, LastTimes: 0 });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_thing_that_cannot_be_made_is_left_out_and_without_a_wanted_one_the_level_costs_nothing(bool isWanted)
    {
        using var game = Story.AtHome();
        Saved.TMatch.MainLevel = 2;
        LayoutRow heap = new() { levelTimes = 60, difficultyMark = 1, targetItemId = isWanted ? [101, 9] : [101], targetItemCnt = [3, 3], normalItemId = isWanted ? [] : [9], normalItemCnt = [3] };
        SceneFsm.mInstance.ChangeState(StatusType.TripleMatch, new FsmParamTMatch { level = 2, layoutCfg = heap });
        game.WaitFor(() => game.Scene == StatusType.TripleMatch, "the level");
        game.Wait(2);
        Assert.Equal((isWanted, isWanted ? 5 : 4), (game.Scene != StatusType.TripleMatch, ItemModel.Instance.GetNum(Life)));
        Assert.True(Runtime.Current.Physics.StepsItself);
        Assert.All(game.Complaints, text => Assert.Contains("thing", text));
        game.ForgetComplaints();
    }

    /// <summary>Takes things of seven kinds, the last ones while others still fly.</summary>
    static void FillBench(Story game)
    {
        var bench = TMatchCollectorSystem.Instance.CollectItems;
        foreach (var thing in TMatchItemSystem.Instance.Items.ToArray())
        {
            // A heap in motion may bring another thing under the finger.
            var taken = bench.OfType<TMatchBaseItem>().ToList();
            if (taken.Count == bench.Count || taken.Exists(other => other.Id == thing.Id) || !game.Sees(thing))
                continue;
            game.Tap(FerryMoves.PlaceOf(thing));
            game.Wait(taken.Count < 4 ? 0.3 : 0);
        }
        Assert.All(bench, Assert.NotNull);
    }

    /// <summary>Begins the first level, and answers the only thing that is left.</summary>
    static TMatchBaseItem TakeAllButOne(Story game)
    {
        game.BeginLevel(1);
        var things = TMatchItemSystem.Instance.Items.ToArray();
        foreach (var thing in things[..^1])
            game.Take(thing);
        return things[^1];
    }
}
