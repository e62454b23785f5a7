namespace Willowmend.Stories;

/// <summary>What closes, what stays and what is forgotten when the player leaves a window, a place or the game.</summary>
public class LeavingStories
{
    const string Ok = "UIPopupNotice/Root/ButtonGroup/ButtonNew";

    static UICurrencyGroupController Bar => CurrencyGroupManager.Instance.currencyController!;

    [Fact]
    public void The_back_key_does_what_a_touch_beside_does_and_a_locked_notice_keeps_it()
    {
        using var game = Story.AtHome();
        game.EnterBoard();
        var answers = new List<string>();
        UICommonTpsController.OpenCommonTips("UI_RefillLives_text", () => answers.Add("tip"));
        game.Wait(1);
        game.PressBack();
        game.Wait(1);
        Assert.Equal(["tip"], answers);

        Ask("locked", isLocked: true);
        game.Wait(1);
        game.PressBack();
        game.Wait(2);
        Assert.Equal((StatusType.Game, true), (game.Scene, game.See(Ok) != null));

        game.Press(Ok);
        game.WaitFor(() => answers.Count == 2, "the answer");
        game.PressBack();
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");

        void Ask(string name, bool isLocked) => CommonUtils.OpenCommonConfirmWindow(new() { DescString = name, IsLockSystemBack = isLocked, OKCallback = () => answers.Add(name) });
    }

    [Theory]
    [InlineData(0.15)]
    [InlineData(0.3)]
    [InlineData(0.45)]
    public void A_double_click_on_the_x_of_a_notice_presses_nothing_that_lies_behind(double gap)
    {
        const string X = "UIPopupNotice/Root/BgPopupBoand/ButtonClose";
        using var game = Story.AtHome();
        var (behind, clicks) = (new SceneObject("Behind", UIRoot.Instance.mUIRoot), 0);
        behind.MakeRect().Stretch();
        behind.Add<TouchArea>();
        behind.Add<Button>().Clicked += () => clicks++;
        UIPopupNoticeController.OpenSample();
        game.PressTwice(X, gap);
        game.Wait(1);
        Assert.Equal((null, 0), (game.See(X), clicks));
        game.Press("Behind");
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_notice_that_needs_an_answer_stays_and_the_next_ones_wait()
    {
        using var game = Story.AtHome();
        var answers = new List<string>();
        foreach (var (name, isLocked) in (ReadOnlySpan<(string, bool)>)[("free", false), ("locked", true), ("second lock", true), ("news", false), ("last", false)])
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = name, IsLockSystemBack = isLocked, OKCallback = () => answers.Add(name) });

        foreach (var name in (ReadOnlySpan<string>)["locked", "second lock", "news", "last"])
        {
            game.WaitFor(() => game.See(Ok) != null && game.Read("UIPopupNotice/Root/MiddleGroup/TextHint") == name, name);
            game.Press(Ok);
            game.WaitFor(() => answers.LastOrDefault() == name, $"the answer to {name}");
        }
    }

    [Fact]
    public void The_next_player_finds_no_rewards_and_no_unfinished_business_of_the_last_one()
    {
        using var game = Story.AtHome();
        var calls = 0;
        List<ResData> reward = [new((int)UserData.ResourceId.Coin, 5)];
        for (var i = 0; i < 3; i++)
            CommonRewardManager.Instance.PopCommonReward(reward, Bar, autoAddRes: true);
        CommonUtils.OpenCommonConfirmWindow(new() { DescString = "closing", OKCallback = () => calls++ });
        game.Wait(1);
        game.Press(Ok);
        game.Wait(0.05);

        SceneFsm.mInstance.BackToLogin();
        game.WaitFor(() => game.Scene == StatusType.BackLogin, "the login");
        game.EnterVillage();
        game.Wait(3);

        Assert.Equal(0, calls);
        Assert.Null(CommonRewardManager.Instance.PopupCacheReward());
        Assert.Null(game.See("UIPopupReward"));
    }

    [Fact]
    public void Escape_asks_whether_to_leave_and_nothing_is_lost()
    {
        using var game = Story.AtHome();
        UserData.Instance.AddRes((int)UserData.ResourceId.Coin, 7, default);
        var coins = UserData.Instance.GetRes((int)UserData.ResourceId.Coin);

        game.PressBack();
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        game.Wait(0.5);
        Assert.False(game.Runtime.IsQuitting);
        game.PressBack();
        game.Press(Ok);
        game.WaitFor(() => game.Runtime.IsQuitting, "the end");

        using var later = game.StartAgain();
        later.EnterVillage();
        Assert.Equal(coins, UserData.Instance.GetRes((int)UserData.ResourceId.Coin));
    }

    [Fact]
    public void Escape_leads_from_the_board_home_unless_the_tutorial_holds_the_player()
    {
        using var game = Story.AtHome();
        GuideSubSystem.Instance.Trigger(new TableGuide { isImmedShow = true, maskEnterGame = true });
        game.Press("UIHomeMain/Root/BottomGroup/Middle/Play");
        game.Wait(1);
        Assert.Equal(StatusType.Home, game.Scene);
        GuideSubSystem.Instance.CloseCurrent();
        game.EnterBoard();

        GuideSubSystem.Instance.Trigger(new TableGuide { isImmedShow = true });
        game.PressBack();
        game.Wait(1);
        Assert.Equal(StatusType.Game, game.Scene);
        GuideSubSystem.Instance.CloseCurrent();
        game.PressBack();
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");

        game.WaitFor(() => game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/Play"), "the end of the arrival");
        game.PressBack();
        game.WaitFor(() => game.See("UIPopupNotice") != null, "the question whether to leave");
    }

    [Fact]
    public void From_anywhere_the_player_can_be_sent_back_to_the_door()
    {
        using var game = Story.AtHome();
        game.Press("UIHomeMain/Root/BottomGroup/Middle/Play");
        SceneFsm.mInstance.BackToLogin();
        game.WaitFor(() => game.Scene == StatusType.BackLogin, "the door");
        Assert.Null(game.See("UIHomeMain"));

        game.EnterVillage();
        game.EnterBoard();
    }

    /// <summary>Both come up when he has set out, but is not there yet.</summary>
    [Theory]
    [InlineData("the ferry")]
    [InlineData("the tidying game")]
    [InlineData("a talk")]
    public void What_the_player_is_told_and_asked_on_his_way_is_still_there_when_he_arrives(string place)
    {
        const string Question = "UIPopupChooseProgress/Root/", Server = Question + "Progress1/Button", Device = Question + "Progress2/Button";
        using var game = Story.AtHome();
        Saved.TMatch.IsUnlock = true;
        game.Wait(1);
        game.Do(() =>
        {
            if (place == "the ferry")
                TMatch.TMatchModel.Instance.Enter();
            else if (place == "the tidying game")
                MakeoverModel.Play(MakeoverConfigManager.Instance.levelList[0]);
        });
        CommonUtils.OpenCommonConfirmWindow(new() { DescString = "news" });
        EventManager.Instance.Trigger<ProfileConflictEvent>().Data(new Profile { Json = StorageManager.Instance.ToJson() }).Trigger();
        if (place == "a talk")
            StorySubSystem.Instance.Trigger(StoryTrigger.BuyNodeShowSuccess, StorySubSystem.FirstStory);
        game.Wait(4);

        Assert.Equal((true, true), (game.CanTouch(Server), game.CanTouch(Device)));
        game.Press(Device);
        game.Press(Ok);
        game.Press("UIPopupConfirmProgress/Root/Progress2/Button");
        game.WaitFor(() => game.CanTouch(place switch
        {
            "the ferry" => FerryMoves.LevelButton,
            "the tidying game" => "UIGameMain/Root/PauseButton",
            _ => "UIStory/Dialog/TopGroup/Play",
        }), place);
    }

    /// <summary>The server takes the village's copy and says nothing for a while.</summary>
    [Fact]
    public void Who_asked_to_leave_the_village_goes_soon_and_does_not_play_on_meanwhile()
    {
        const string Waiting = "Waiting";
        using var game = Story.AtHome(withServer: true);
        game.Upload();
        using var silent = LaunchStories.SilenceServer();
        UserData.Instance.AddRes((int)UserData.ResourceId.Coin, 7, default);

        FaceBookSubSystem.Instance.Leave();
        game.Press("UIPopupMsgBox/GeneralPopupContent/ButtonGroup/ButtonOK");
        game.Wait(1);
        for (var second = 0; second < 14 && game.Scene == StatusType.Home; second++)
        {
            Assert.NotNull(game.See(Waiting));
            game.Wait(1);
        }
        Assert.Equal(StatusType.BackLogin, game.Scene);
        game.ForgetComplaints();
    }
}
