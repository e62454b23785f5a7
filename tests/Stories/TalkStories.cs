namespace Willowmend.Stories;

public sealed class TalkStories
{
    const string Window = "UIStory/Dialog/";

    static StorySubSystem Talks => StorySubSystem.Instance;

    [Fact]
    public void A_talk_goes_by_itself_or_at_a_touch_and_comes_once()
    {
        using var game = Story.AtHome();
        game.Wait(1);
        var heard = new List<string>();
        Assert.True(Begin(heard));
        game.Wait(1);
        Assert.True(Talks.IsShowing);
        Assert.Equal(1, Lines(game));

        game.Wait(2.5);
        Assert.Equal(2, Lines(game));
        game.Drag(new(384, 300), new(384, 300));
        Assert.Equal(3, Lines(game));
        Assert.Null(game.See(Window + "BottomGroup/ContinueButton"));
        // After the last line the player may read all of it again, until he taps something.
        game.Drag(new(384, 600), new(384, 800));
        game.Wait(3.5);
        game.Drag(new(384, 600), new(384, 800));
        game.Wait(1.5);
        Assert.NotNull(game.See(Window + "BottomGroup/ContinueButton"));
        game.Drag(new(384, 300), new(384, 300));
        game.Wait(1.5);

        Assert.Equal(["talk True"], heard);
        Assert.Null(game.See("UIStory"));
        Assert.True(game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/Play"));
        Assert.False(Begin(heard));
        Assert.Equal(["talk True", "talk False"], heard);
    }

    [Theory]
    [InlineData("the button")]
    [InlineData("the back key")]
    [InlineData("another talk")]
    public void What_waits_for_a_talk_happens_also_when_it_is_cut_short(string way)
    {
        using var game = Story.AtHome();
        game.Wait(1);
        var heard = new List<string>();
        Begin(heard);
        game.Wait(1);

        if (way == "another talk")
            Assert.True(Talks.Trigger(StoryTrigger.UnLockNewArea, "102", isOver => heard.Add($"other {isOver}")));
        if (way == "the back key")
            game.PressBack();
        else
            game.Press(Window + "TopGroup/Play");
        game.Wait(1.5);

        Assert.Equal(way == "another talk" ? ["talk True", "other True"] : ["talk True"], heard);
        Assert.False(Talks.IsShowing);
        Assert.True(game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/Play"));
    }

    [Fact]
    public void The_opening_film_ends_once_seen_or_skipped_and_gives_the_screen_back()
    {
        using var game = Story.AtHome();
        game.Wait(1);
        var ends = 0;
        CGVideoManager.Instance.TryStartCG(null, () => ends++);
        game.WaitFor(() => game.See("UICGVideo/SkipButton") != null, "the film");
        game.Wait(2);
        Assert.Equal("People once brought whatever was broken here.", game.Read("UICGVideo/Text1") + game.Read("UICGVideo/Text2"));
        game.Press("UICGVideo/SkipButton");
        game.Wait(0.5);
        Assert.Equal((1, false), (ends, CGVideoManager.Instance.IsVideoPlaying));

        CGVideoManager.Instance.TryStartCG(null, () => ends++);
        game.WaitFor(() => ends == 2, "the end of the film");
        game.Wait(0.5);
        Assert.True(game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/Play"));
    }

    static bool Begin(List<string> heard) =>
        Talks.Trigger(StoryTrigger.BuyNodeShowSuccess, StorySubSystem.FirstStory, isOver => heard.Add($"talk {isOver}"));

    static int Lines(Story game) => game.See(Window + "MiddleGroup/Scroll View/Viewport/Content")!.Children.Count;
}
