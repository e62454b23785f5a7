using ZorvanSDK.Asset;

namespace Willowmend.Stories;

/// <summary>From the icon to the village.</summary>
public class LaunchStories
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_player_agrees_to_the_terms_once_and_comes_home(bool withServer)
    {
        using var game = Story.Begin(withServer);

        game.Press("PrivacyPolicy/PrivacyPolicy/UI/AgreeButton");
        game.Press("UILogin/PlayButton");
        game.WaitFor(() => game.Scene == StatusType.Home, "the village");

        Assert.False(PrivacyModel.Instance.ShouldShowPrivacy());
        Assert.Null(game.See("UILoading"));
        Assert.Null(game.See("UILogin"));

        game.Press("UIHomeMain/Root/BottomGroup/Middle/Play");
        game.WaitFor(() => game.Scene == StatusType.Game, "the board");
        Assert.NotNull(game.See("MergeMain/Root/Board"));

        SceneFsm.mInstance.BackHome();
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village again");
        Assert.Null(game.See("MergeMain"));
        game.Press("UIHomeMain/Root/BottomGroup/Middle/Play");
        game.WaitFor(() => game.Scene == StatusType.Game, "the board once more");
    }

    [Fact]
    public void When_the_content_server_is_gone_the_player_tries_again_or_goes_on_with_what_is_there()
    {
        using var game = Story.AtTheDoor(withServer: true);
        game.ForgetComplaints();
        VersionManager.Instance.EndProtect();
        ConfigurationController.Instance.UseServer(ConfigurationController.Instance.APIServerURL, "http://127.0.0.1:1/");
        SceneFsm.mInstance.BackToLogin();
        game.WaitFor(() => game.Scene == StatusType.BackLogin, "the login");

        game.Press("UILogin/PlayButton");
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        game.WaitFor(() => game.Scene == StatusType.Home, "the village");

        Assert.True(VersionManager.Instance.OfflineMode);
        game.ForgetComplaints();
    }

    [Fact]
    public void From_the_village_a_way_leads_to_the_board()
    {
        using var game = Story.AtHome();
        SceneFsm.mInstance.TransitionGame();
        game.WaitFor(() => game.Scene == StatusType.Game && game.See("MergeMain/Root/Board") != null, "the board");
        var board = MergeMainController.Instance!.MergeBoard;
        game.Wait(1);

        game.Drag(Interface.ToScreen(board.IndexToPosition(30)), Interface.ToScreen(board.IndexToPosition(32)));

        Assert.Equal(1002, MergeManager.Instance.GetBoardItem(32)!.Id);
    }
}
