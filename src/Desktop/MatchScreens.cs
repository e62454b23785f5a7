using System.Numerics;
using TMatch;
using ZorvanSDK.Network.API;
using ZorvanSDK.Storage;

namespace Willowmend.Desktop;

/// <summary>Levels of find three alike.</summary>
static class MatchScreens
{
    public static readonly Screen[] All =
    [
        .. new[] { 1, 12, 30 }.Select(level => new Screen($"match-{level:00}", () => Begin(level)) { Settles = 2.5 }),
        .. new[] { (1, 10114), (4, 10117), (6, 10118) }.Select(lesson => new Screen($"match-lesson-{lesson.Item1:00}", () => Teach(lesson.Item1, lesson.Item2)) { Settles = 4 }),
        new("match-landing", () => ShowLanding(39)) { Settles = 2 },
        new("match-landing-shop", ShowLandingShop) { Settles = 2 },
        new("match-pick", ShowPick) { Settles = 0.12 },
        new("match-sunset", ShowSunset) { Settles = 4 },
        new("match-bar", ShowBar) { Settles = 1.2 },
        .. TMatch.WindowSamples.Paths.Select(path => new Screen($"match-{path[(path.LastIndexOf('/') + 1)..]}", () => ShowWindow(path)) { Settles = 1.8 }),
    ];

    /// <summary>A thing under the finger, and another one on its way to the bench.</summary>
    static void ShowPick()
    {
        Begin(39);
        var rested = double.MaxValue;
        Screens.WaitFor(() =>
        {
            if (rested == double.MaxValue && UIViewSystem.Instance.Get<UITMatchMainController>() is { Tasks.Count: > 0 })
                rested = Time.RealSeconds + 2;
            return Time.RealSeconds > rested;
        });
        var stage = TMatchEnvSystem.Instance;
        var upper = TMatchItemSystem.Instance.Items.OrderByDescending(thing => thing.Obj.Position.Y).Take(2).ToList();
        Runtime.Current.Input.Press(stage.Camera.ToScreen(upper[0].Obj.Position).AsVector2());
        TMatchCollectorSystem.Instance.Collect([upper[1]], hit: true, effect: false, 0.2f, Ease.Linear);
    }

    /// <summary>A level whose time is nearly over, with little room on the bench.</summary>
    static void ShowSunset()
    {
        Begin(30);
        Screens.WaitFor(() => UIViewSystem.Instance.Get<UITMatchMainController>() is { Tasks.Count: > 0 });
        UIViewSystem.Instance.Get<UITMatchMainController>()!.AddTime(12 - (int)TMatchSystem.LevelController.LevelData.LastTimes);
        FillBench();
    }

    static void FillBench()
    {
        foreach (var thing in TMatchItemSystem.Instance.Items.DistinctBy(thing => thing.Id).Take(6).ToList())
            TMatchCollectorSystem.Instance.Collect([thing], hit: true, effect: false, 0.2f, Ease.Linear);
    }

    static void ShowWindow(string path)
    {
        Begin(30);
        Screens.WaitFor(() => UIViewSystem.Instance.Get<UITMatchMainController>() is { Tasks.Count: > 0 });
        FillBench();
        TMatch.WindowSamples.Open(path);
    }

    /// <summary>The bar over the windows, with coins on their way to it and others to the shop's counter.</summary>
    static void ShowBar()
    {
        const int Coin = (int)ResourceId.TMCoin;
        Begin(30);
        Screens.WaitFor(() => UIViewSystem.Instance.Get<UITMatchMainController>() is { Tasks.Count: > 0 });
        UIViewSystem.Instance.Open<ShopPartPopup>();
        var shop = UIViewSystem.Instance.Get<ShopPartPopup>()!;
        ItemBarModel.Instance.Show(shop, new(Coin), new((int)ResourceId.TMMagnet), new((int)ResourceId.TMEnergy));
        ItemFlyModel.Instance.PlayItemAdd(Coin, 10, shop.Object);
        FlySystem.Instance.FlyItem(Coin, 10, Vector3.Zero, CoinNum.GetTopView);
    }

    /// <summary>The landing, for a player who has won often.</summary>
    static void ShowLanding(int level)
    {
        const int Wins = 2;
        Screens.ShowHome();
        Runtime.Current.Frame();
        TMatchModel.HideVillage();
        var save = Saved.TMatch;
        BeginWeek();
        (save.WeeklyChallenge.CurLevel, save.WeeklyChallenge.CurClaimCnt, save.WeeklyChallenge.CurCollectItemNum, save.WeeklyChallenge.Popup) = (4, 3, 26, true);
        (save.MainLevel, save.GlodenHatter.WinningStreakCnt, save.LevelChest.TotalLevel, save.StarChest.TotalStars) = (level, Wins, 3, 14);
        SceneFsm.mInstance.ChangeState(StatusType.TripleMatchEntry);
    }

    /// <summary>Lets the server announce a week that ends in three days.</summary>
    static void BeginWeek()
    {
        const int Hours = 76;
        var now = DateTimeOffset.UtcNow;
        APIManager.Instance.SaveServerTime((ulong)now.ToUnixTimeMilliseconds());
        Saved.TMatch.MainLevel = 30;
        SampleGame.Announce(global::WeeklyChallengeModel.Instance, Hours, $$"""
            { "base": [{ "id": 1 }], "eventweeklychallenge": [{ "week": 1, "starTimeSec": "{{now.AddDays(-3).ToUnixTimeMilliseconds()}}", "endTimeSec": "{{now.AddHours(Hours).ToUnixTimeMilliseconds()}}" }] }
            """);
    }

    static void ShowLandingShop()
    {
        ShowLanding(5);
        Screens.WaitFor(() => UIViewSystem.Instance.Get<UILobbyView>() != null);
        TMatch.EventDispatcher.Instance.DispatchEventImmediately(new JumpToLobbyNavigationTypeEvent(UILobbyNavigationBarView.UIType.Shop));
    }

    static void Teach(int level, int lesson)
    {
        Begin(level);
        OutsideGuide.DecoGuideManager.Instance.ClearGameGuide(lesson);
    }

    static void Begin(int level)
    {
        Screens.ShowHome();
        Runtime.Current.Frame();
        TMatchModel.HideVillage();
        BeginWeek();
        Saved.TMatch.MainLevel = level;
        SceneFsm.mInstance.ChangeState(StatusType.TripleMatch, TMatchModel.Instance.NextLevel());
    }
}
