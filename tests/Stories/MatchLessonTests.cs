using OutsideGuide;

namespace Willowmend.Stories;

/// <summary>Lessons on the ferry, with the real templates: the magnet's has one step, which asks for a touch on a button.</summary>
public class MatchLessonTests : RuntimeTest
{
    const int Magnet = 10116, MagnetStep = 1011601, Cover = 10117;

    readonly Hand hand;
    readonly SceneObject button;
    int pressed, used;

    public MatchLessonTests()
    {
        Features.RegisterComponents();
        BuiltContent.AddTo(Runtime.Assets);
        SampleGame.Begin();
        hand = new Hand(Runtime);
        button = new SceneObject("Magnet", TMatch.UIRoot.Instance.mRoot);
        (button.MakeRect().Size, button.LocalPosition) = (new(120, 120), new(0, -400, 0));
        button.Add<Image>();
        button.Add<Button>().Clicked += () => pressed++;
    }

    static DecoGuideManager Guide => DecoGuideManager.Instance;

    [Fact]
    public void Only_a_touch_on_what_a_step_points_at_ends_it()
    {
        Name(button);
        Guide.StartGuide(Magnet);
        Frames(30);
        Assert.True(Guide.IsRunning);

        hand.Tap(new Vector2(384, 1000));
        Frames(10);
        Assert.Equal((true, 0), (Guide.IsRunning, used));

        hand.Tap(button);
        Frames(10);
        Assert.Equal((false, 1, 0), (Guide.IsRunning, used, pressed));
        Assert.True(Guide.GetGuideState(Magnet));
        Assert.Empty(Guide.FindUITarget(MagnetStep));

        hand.Tap(button);
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void A_lesson_without_its_target_holds_up_nobody()
    {
        Guide.StartGuide(Magnet);
        Frames(2);
        Assert.False(Guide.IsRunning);

        Name(button);
        Guide.StartGuide(Magnet);
        Frames(30);
        button.DestroyNow();
        Frames(2);
        Assert.False(Guide.IsRunning);
        Assert.All(Complaints, text => Assert.Contains("what it points at is gone", text));
        Assert.Equal(2, Complaints.Count);
        Complaints.Clear();

        Guide.StartGuide(Magnet);
        Assert.True(!Guide.IsRunning && Guide.GetGuideState(Magnet));
    }

    [Fact]
    public void Lessons_wait_for_their_turn_until_they_are_learned()
    {
        var told = new List<object?>();
        TMatch.EventDispatcher.Instance.AddEventListener(TMatch.EventEnum.GAMEGUIDE_START, begun => told.AddRange(((TMatch.BaseEvent)begun).datas!));
        foreach (var id in (int[])[Magnet, Cover, Magnet])
            Guide.AddGuideGroup(id);
        Guide.CheckCanDoGuide();
        Guide.ExecutorGuide(Magnet);
        Guide.CheckCanDoGuide();
        Guide.RemoveGuide(Cover);
        Guide.CheckCanDoGuide();
        Assert.Equal([Magnet, Cover, Magnet], told);
    }

    [Fact]
    public void A_slow_touch_ends_one_step_and_not_the_next()
    {
        Guide.StartGuide(Cover);
        Frames(30);
        hand.Press(new Vector2(384, 1000));
        Frames(60);
        hand.Release();
        Frames(5);
        Assert.Equal((true, 1), (Guide.IsRunning, Guide.CurrentStepId));

        hand.Tap(new Vector2(384, 1000));
        Frames(2);
        Assert.False(Guide.IsRunning);
    }

    void Name(SceneObject target) => Guide.RegisterUIGuide(MagnetStep, [new() { target = target, eventAction = () => used++ }], isClear: true);
}
