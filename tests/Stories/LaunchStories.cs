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
        game.ForgetComplaints();
    }
}
