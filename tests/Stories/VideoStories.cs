using Quelmar.ConfigHub.Ad;
using ZorvanSDK.Storage;

namespace Willowmend.Stories;

public sealed class VideoStories
{
    const string Place = ADConstDefine.RV_BULIDING_CD;

    [Fact]
    public void A_video_answers_once_whether_it_was_seen_to_its_end()
    {
        using var story = Story.AtHome();
        story.ForgetComplaints();
        Story.Save<StorageHome>().Level = 3;
        var answers = new List<bool>();
        Assert.True(AdSubSystem.Instance.CanPlayRV(Place));

        AdSubSystem.Instance.PlayRV(Place, answers.Add);
        story.Wait(3.5);
        Assert.Equal("6", story.Read("RewardedVideo/Time"));
        story.Press("RewardedVideo/CloseButton");
        story.Wait(1);
        Assert.Equal([false], answers);
        Assert.True(AdSubSystem.Instance.CanPlayRV(Place));

        AdSubSystem.Instance.PlayRV(Place, answers.Add);
        story.Wait(1);
        story.PressBack();
        story.Wait(1);
        Assert.Equal([false, false], answers);

        AdSubSystem.Instance.PlayRV(Place, answers.Add);
        story.Wait(11);
        Assert.Equal([false, false, true], answers);
        Assert.Null(story.See("RewardedVideo"));
        Assert.False(AdSubSystem.Instance.CanPlayRV(Place));
    }
}
