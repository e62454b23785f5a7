namespace Willowmend.Stories;

public sealed class VideoStories
{
    const string Place = ADConstDefine.RV_BULIDING_CD;

    [Fact]
    public void A_video_answers_once_whether_it_was_seen_to_its_end()
    {
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(AdSubSystem.Instance.IsRVReady, "a film to be there");
        Saved.Home.Level = 3;
        var answers = new List<bool>();
        Assert.True(AdSubSystem.Instance.CanPlayRV(Place));

        AdSubSystem.Instance.PlayRV(Place, answers.Add);
        game.Wait(3.5);
        Assert.Equal("6", game.Read("RewardedVideo/Time"));
        game.Press("RewardedVideo/CloseButton");
        game.Wait(1);
        Assert.Equal([false], answers);
        game.WaitFor(() => AdSubSystem.Instance.CanPlayRV(Place), "the next film");

        AdSubSystem.Instance.PlayRV(Place, answers.Add);
        game.Wait(1);
        game.PressBack();
        game.Wait(1);
        Assert.Equal([false, false], answers);
        game.WaitFor(() => AdSubSystem.Instance.CanPlayRV(Place), "the next film");

        AdSubSystem.Instance.PlayRV(Place, answers.Add);
        game.Wait(11);
        Assert.Equal([false, false, true], answers);
        Assert.Null(game.See("RewardedVideo"));
        Assert.False(AdSubSystem.Instance.CanPlayRV(Place));
    }
}
