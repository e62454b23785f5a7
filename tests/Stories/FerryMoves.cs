using TMatch;

namespace Willowmend.Stories;

/// <summary>What a player does on the ferry.</summary>
static class FerryMoves
{
    internal const string Lobby = "UILobbyMain/ScrollView/Viewport/Root/Main/", LevelButton = Lobby + "LevelGroup/LevelButton";
    internal const string CoinCount = "UILobbyMain/TopPanelHome/Root/CurrencyGroup/CurrencyCoin/CountText";

    internal static StorageWeeklyChallenge Week => Saved.TMatch.WeeklyChallenge;
    internal static StorageLevelChest LevelChest => Saved.TMatch.LevelChest;
    internal static StorageStarChest StarChest => Saved.TMatch.StarChest;

    internal static int Coins() => ItemModel.Instance.GetNum((int)ResourceId.TMCoin);

    /// <summary>Enters a level and waits until the heap can be touched.</summary>
    internal static void BeginLevel(this Story game, int level)
    {
        Saved.TMatch.MainLevel = level;
        // Else a finger that slips off the heap presses the village's buttons, which need a frame before they can go.
        game.Wait(0.1);
        TMatchModel.HideVillage();
        SceneFsm.mInstance.ChangeState(StatusType.TripleMatch, TMatchModel.Instance.NextLevel());
        game.AwaitHeap();
        game.Wait(1.5);
    }

    /// <summary>Waits until the heap has been poured out, which takes a slow device more frames.</summary>
    internal static void AwaitHeap(this Story game) => game.WaitFor(() => game.Scene == StatusType.TripleMatch && Runtime.Current.Physics.StepsItself
        && UIViewSystem.Instance.Get<UITMatchMainController>() is { Tasks.Count: > 0 } && TMatchItemSystem.Instance.Items.Count > 0, "the heap");

    internal static int ThingsIn(Quelmar.Config.TMatch.Layout heap) => heap.targetItemCnt.Sum() + heap.normalItemCnt!.Sum();

    /// <summary>Goes from the village to the landing, to which the way is open.</summary>
    internal static void ReachLanding(this Story game)
    {
        Saved.TMatch.IsUnlock = true;
        game.Press("UIHomeMain/Root/BottomGroup/Middle/TMatch");
        game.WaitFor(() => game.Scene == StatusType.TripleMatchEntry, "the landing");
    }

    /// <summary>Begins the next level on the landing, takes all that is wanted, and comes back.</summary>
    /// <param name="with">A kind of thing that is taken on the side.</param>
    internal static void WinFromLanding(this Story game, int with = 0)
    {
        game.PlayFromLanding(with);
        game.WaitFor(() => game.See("UISettlementSuccess") != null, "the stars");
        game.Press("UISettlementSuccess/Root/PlayButton");
        game.WaitFor(() => game.Scene == StatusType.TripleMatchEntry, "the landing");
    }

    /// <summary>Begins the next level on the landing, and takes all that is wanted.</summary>
    internal static void PlayFromLanding(this Story game, int with = 0)
    {
        game.Press(LevelButton);
        game.Press("UILevelPreparation/Root/Root1/PlayButton");
        game.AwaitHeap();
        game.Wait(2);
        game.TakeAll(with);
        game.TakeWanted();
    }

    /// <summary>Takes what is wanted, a set after the other, wherever it lies.</summary>
    internal static void Win(this Story game)
    {
        game.TakeWanted();
        game.WaitFor(() => game.See("UISettlementSuccess") != null, "the stars");
    }

    static void TakeWanted(this Story game)
    {
        foreach (var task in UIViewSystem.Instance.Get<UITMatchMainController>()!.Tasks.ToArray())
            game.TakeAll(task.itemCfg.id);
    }

    static void TakeAll(this Story game, int kind)
    {
        foreach (var thing in TMatchItemSystem.Instance.Items.Where(thing => thing.Id == kind).ToArray())
        {
            TMatchCollectorSystem.Instance.Collect([thing], hit: true, effect: false, 0.1f, Ease.Linear);
            game.Wait(0.3);
        }
    }

    /// <summary>Taps a thing where it is seen, and lets it fly to the bench.</summary>
    internal static void Take(this Story game, TMatchBaseItem thing)
    {
        game.Tap(PlaceOf(thing));
        game.Wait(0.3);
    }

    internal static bool Sees(this Story game, TMatchBaseItem thing) => TMatchItemSystem.Instance.FindPlace(thing) != null;

    internal static Vector2 PlaceOf(TMatchBaseItem thing) =>
        TMatchItemSystem.Instance.FindPlace(thing) ?? TMatchEnvSystem.Instance.Camera.ToScreen(thing.Obj.Position).AsVector2();
}
