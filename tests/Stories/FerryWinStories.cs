using TMatch;
using static Willowmend.Stories.FerryMoves;

namespace Willowmend.Stories;

/// <summary>What a win on the ferry brings to the landing, once, whatever comes between.</summary>
public sealed class FerryWinStories
{
    [Fact]
    public void A_win_fills_both_chests_and_each_pays_once_when_it_is_opened()
    {
        using var game = Story.AtHome();
        (Saved.TMatch.MainLevel, LevelChest.TotalLevel, StarChest.TotalStars) = (7, 4, 15);
        game.ReachLanding();
        game.Press(Lobby + "ButtonGradeBox");
        game.WaitFor(() => game.See("UIGradeBox") != null, "what it waits for");
        Assert.Equal("It opens when you reach level 8.", game.Read("UIGradeBox/Root/HelpText"));
        game.Press("UIGradeBox/Root/ContinueButton");
        game.WinFromLanding();
        game.WaitFor(() => game.Read(Lobby + "ButtonStars/Bar/PlanText") == "18/20", "the stars");
        Assert.Equal((5, 18), (LevelChest.TotalLevel, StarChest.TotalStars));

        var coins = Coins();
        game.Press(Lobby + "ButtonGradeBox/ClaimButton");
        game.Press("UICommonGradeReward/ClaimButton");
        game.PressBack();
        game.WaitFor(() => game.See("UICommonGradeReward") == null, "the landing");
        Assert.Equal((0, 1, coins + 60), (LevelChest.TotalLevel, LevelChest.CurIndex, Coins()));
        game.Wait(3);
        Assert.Equal($"{coins + 60}", game.Read(CoinCount));
        Assert.Null(game.See(Lobby + "ButtonGradeBox/ClaimButton"));
    }

    [Fact]
    public void A_chest_that_is_open_when_another_village_comes_takes_nothing_from_that_one()
    {
        using var game = Story.AtHome();
        (Saved.TMatch.MainLevel, LevelChest.TotalLevel) = (7, 5);
        game.ReachLanding();
        game.WaitFor(() => game.CanTouch(LevelButton), "the landing");
        game.Press(Lobby + "ButtonGradeBox/ClaimButton");
        game.Wait(1);

        // The server's village, in which another device has opened the chest.
        (LevelChest.TotalLevel, LevelChest.CurIndex) = (2, 1);
        var coins = Coins();
        game.Do(static () => EventManager.Instance.Trigger<ProfileReplacedEvent>().Data(clear: false).Trigger());
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        game.WaitFor(() => game.See("UILogin") != null, "the login");
        game.Wait(2);
        Assert.Equal((2, 1, coins), (LevelChest.TotalLevel, LevelChest.CurIndex, Coins()));
    }

    [Fact]
    public void What_a_win_brings_is_there_once_whenever_the_program_was_killed()
    {
        using var game = Story.AtHome();
        Saved.TMatch.MainLevel = 7;
        game.BeginLevel(7);
        game.Win();
        game.Runtime.Preferences.SaveNow();
        using var later = game.StartAgain(isKilled: true);
        Land(later);
        using var again = later.StartAgain(isKilled: true);
        Land(again);

        static void Land(Story game)
        {
            game.WaitFor(() => game.Scene == StatusType.Login, "the login");
            game.EnterVillage();
            game.ReachLanding();
            game.Wait(2);
            Assert.Equal((8, 1, 3), (Saved.TMatch.MainLevel, LevelChest.TotalLevel, StarChest.TotalStars));
        }
    }

    [Fact]
    public void What_a_win_brings_is_there_once_on_whichever_device_the_player_lands()
    {
        using var house = new Household();
        house.Bind("ann");
        Saved.TMatch.MainLevel = 7;
        house.Game.BeginLevel(7);
        house.Game.Win();
        foreach (var (device, word) in ((string, string)[])[("laptop", "ann"), ("", ""), ("laptop", "")])
        {
            house.Use(device);
            if (word == "")
                house.GoIn();
            else
                house.GoIn(word);
            house.Game.ReachLanding();
            house.Game.Wait(2);
            Assert.Equal((device, 8, 1, 3), (device, Saved.TMatch.MainLevel, Saved.TMatch.LevelChest.TotalLevel, Saved.TMatch.StarChest.TotalStars));
        }
    }

    [Fact]
    public void Every_star_bottle_and_coin_is_paid_once_whichever_step_after_a_win_the_program_does_not_outlive()
    {
        const int Bottle = 1901;
        const string Chest = "UICommonGradeReward", GoldenChest = "UICommonStarsReward", Reward = "UICommonWeeklyChallegeReward";
        (string Name, Action<Story> Reach)[] steps =
        [
            ("the last thing is found", static game => game.WaitFor(static () => Saved.TMatch.MainLevel == 13, "the win")),
            ("the stars are shown", static game => game.WaitFor(() => game.See("UISettlementSuccess") != null, "the stars")),
            ("the bottles fly", static game =>
            {
                game.Press("UISettlementSuccess/Root/PlayButton");
                game.WaitFor(static () => Week.CurCollectItemNum > 0, "the bottles");
                game.Wait(0.1);
            }),
            ("the bottles are paid", static game => game.WaitFor(() => game.See(Reward) != null, "the reward")),
            ("the chests fill", static game =>
            {
                game.Press(Reward + "/ContinueButton");
                game.WaitFor(static () => LevelChest.TotalLevel == 5, "the chests");
            }),
            ("a chest is open", static game => Open(game, "ButtonGradeBox", Chest)),
            ("the coins fly", static game => Take(game, Chest)),
            ("the golden chest is open", static game => Open(game, "ButtonStars", GoldenChest)),
            ("its coins fly", static game => Take(game, GoldenChest)),
        ];
        var game = Story.AtHome(withServer: true);
        try
        {
            for (var last = 0; last < steps.Length; last++)
            {
                game.WaitFor(WeeklyChallengeController.IsOpen, "the week");
                (Saved.TMatch.MainLevel, LevelChest.TotalLevel, LevelChest.CurIndex, StarChest.TotalStars, StarChest.CurIndex) = (12, 4, 0, 18, 0);
                WeeklyChallengeController.Instance.Look();
                (Week.CurLevel, Week.CurCollectItemNum, Week.CurClaimCnt, Week.Popup) = (1, 0, 0, true);
                var coins = Coins();
                game.ReachLanding();
                game.PlayFromLanding(with: Bottle);
                foreach (var (_, reach) in steps[..(last + 1)])
                    reach(game);
                // The writing may come at any moment, so also at this one.
                game.Runtime.Preferences.SaveNow();

                game = game.StartAgain(isKilled: true);
                game.WaitFor(() => game.Scene == StatusType.Login, "the login");
                game.EnterVillage();
                game.WaitFor(WeeklyChallengeController.IsOpen, "the week");
                game.ReachLanding();
                game.WaitFor(() => game.See(Reward) != null || game.CanTouch(LevelButton), "the landing");
                if (game.See(Reward) != null)
                    game.Press(Reward + "/ContinueButton");
                game.WaitFor(() => game.CanTouch(LevelButton), "the landing");
                game.Wait(1);
                foreach (var (button, window) in new[] { ("ButtonGradeBox", Chest), ("ButtonStars", GoldenChest) })
                    if (game.See($"{Lobby}{button}/ClaimButton") != null)
                    {
                        Open(game, button, window);
                        Take(game, window);
                        game.WaitFor(() => game.CanTouch(LevelButton), "the landing");
                    }
                Assert.Equal((steps[last].Name, 13, (0, 1), (1, 1), (2, 1), coins + 230, 5),
                    (steps[last].Name, Saved.TMatch.MainLevel, (LevelChest.TotalLevel, LevelChest.CurIndex), (StarChest.TotalStars, StarChest.CurIndex),
                    (Week.CurLevel, Week.CurClaimCnt), Coins(), ItemModel.Instance.GetNum((int)ResourceId.TMEnergy)));
                game.Press(Lobby + "LevelGroup/ExitButton");
                game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
            }
        }
        finally
        {
            game.Dispose();
        }

        static void Open(Story game, string button, string window)
        {
            game.Press($"{Lobby}{button}/ClaimButton");
            game.Press(window + "/ClaimButton");
            game.Wait(0.5);
        }

        static void Take(Story game, string window)
        {
            game.Press(window + "/ContinueButton");
            game.Wait(0.1);
        }
    }

    [Fact]
    public void Bottles_wait_for_the_server_and_are_worth_something_even_if_the_week_ends_while_they_fly()
    {
        const int Bottle = 1901;
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(WeeklyChallengeController.IsOpen, "the week");
        Saved.TMatch.MainLevel = 12;
        WeeklyChallengeController.Instance.Look();
        Week.Popup = true;
        game.ReachLanding();
        var (coins, announcement) = (Coins(), global::WeeklyChallengeModel.Instance.ActivityId);
        game.PlayFromLanding(Bottle);
        global::WeeklyChallengeModel.Instance.ActivityId = "";
        game.Press("UISettlementSuccess/Root/PlayButton");
        game.WaitFor(() => game.CanTouch(LevelButton), "the landing");
        Assert.Equal((1, 0), (LevelChest.TotalLevel, Week.CurCollectItemNum));

        global::WeeklyChallengeModel.Instance.ActivityId = announcement;
        game.Press("UICommonWeeklyChallegeReward/ContinueButton");
        game.WaitFor(() => game.CanTouch(LevelButton), "the landing");
        Assert.Equal((2, coins + 50), (Week.CurLevel, Coins()));

        (Week.CurLevel, Week.CurCollectItemNum) = (1, 0);
        game.PlayFromLanding(Bottle);
        game.Press("UISettlementSuccess/Root/PlayButton");
        game.WaitFor(static () => Week.CurCollectItemNum >= 3, "the bottles");
        game.Skip(TimeSpan.FromDays(7));
        APIManager.Instance.HeartBeat();
        game.WaitFor(static () => Week.CurWeekId == 4, "the next week");
        game.Wait(2);
        Assert.Equal((1, 0, coins + 100, $"{coins + 100}"),
            (Week.CurLevel, Week.CurCollectItemNum, Coins(), game.Read(CoinCount)));
    }

    [Fact]
    public void Bottles_of_a_won_level_go_from_buoy_to_buoy_and_each_pays_once()
    {
        const string Gate = Lobby + "WeekChallengeGroup/", Reward = "UICommonWeeklyChallegeReward";
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(WeeklyChallengeController.IsOpen, "the week");
        Saved.TMatch.MainLevel = 12;
        game.ReachLanding();
        game.Press("UIWeekChallenge/Root/CloseButton");
        Assert.Equal((3, true, 1, "0/3"), (Week.CurWeekId, Week.Popup, Week.CurLevel, game.Read(Gate + "Play/TaskSlider/PlanText")));

        var coins = Coins();
        game.WinFromLanding(with: 1901);
        game.Press(Reward + "/ContinueButton");
        game.WaitFor(() => game.See(Reward) == null && game.CanTouch(LevelButton), "the landing");
        Assert.Equal((2, 1, coins + 50), (Week.CurLevel, Week.CurClaimCnt, Coins()));
        Assert.Equal($"{Week.CurCollectItemNum - 3}/6", game.Read(Gate + "Play/TaskSlider/PlanText"));
        Assert.Equal(1, LevelChest.TotalLevel);
    }

    [Fact]
    public void Steps_that_were_full_when_the_program_ended_are_paid_on_the_next_visit_and_the_next_week_begins_anew()
    {
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(WeeklyChallengeController.IsOpen, "the week");
        Saved.TMatch.MainLevel = 12;
        WeeklyChallengeController.Instance.Look();
        (Week.CurCollectItemNum, Week.Popup) = (10, true);
        game.ReachLanding();
        game.WaitFor(() => game.See("UICommonWeeklyChallegeReward") != null && UIRoot.Instance.EnableEventSystem, "the reward");
        var coins = Coins();
        Assert.Equal((2, 250), (Week.CurLevel, coins));
        game.PressBack();
        game.WaitFor(() => Week.CurLevel == 3 && game.See("UICommonWeeklyChallegeReward") != null, "the second reward");
        game.PressBack();
        game.WaitFor(() => game.CanTouch(LevelButton), "the landing");
        Assert.Equal("1/10", game.Read(Lobby + "WeekChallengeGroup/Play/TaskSlider/PlanText"));
        game.WaitFor(() => game.Read(CoinCount) == "250", "the coins");

        game.Press(Lobby + "WeekChallengeGroup/GateButton");
        game.WaitFor(() => game.See("UIWeekChallenge") != null, "the week's rewards");
        APIManager.Instance.SaveServerTime(APIManager.Instance.GetServerTime() + (ulong)TimeSpan.FromDays(7).TotalMilliseconds);
        game.WaitFor(() => game.See("UIWeekChallenge") == null, "the end of them");
        Assert.Equal((4, 1, 0), (Week.CurWeekId, Week.CurLevel, Week.CurCollectItemNum));
        Assert.Equal("0/3", game.Read(Lobby + "WeekChallengeGroup/Play/TaskSlider/PlanText"));
    }
}
