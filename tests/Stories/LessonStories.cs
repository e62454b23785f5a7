using Decoration;

namespace Willowmend.Stories;

/// <summary>The first minutes of somebody who does what the hand shows, and tries things where there is none.</summary>
public sealed class LessonStories : IDisposable
{
    const string Panels = "UIHomeMain/Root/Views/UIDecorationMain/", Village = "UIHomeMain/Root/BottomGroup/Middle/";
    const string Buy = Panels + "RenovationTask/ButtonGroup/StartButton", Keep = Panels + "SelectUI/SelectFurnituresGroup/SureSelectButton";
    const int Hut = 100004, Coins = (int)UserData.ResourceId.Coin;
    static readonly Vector2 beside = new(30, 700);

    readonly HashSet<int> met = [];
    Story game = null!;

    public static TheoryData<string> Interruptions => ["nothing", "a tap elsewhere", "the back key", "a resized window", "a lost connection", "a restart"];

    static GuideSubSystem Guide => GuideSubSystem.Instance;
    static MergeBoard Board => MergeMainController.Instance!.MergeBoard;
    static bool CanMend => UserData.Instance.GetRes(Coins) >= Next.Config.price;
    static DecoNode Next => Place(101001).IsFinish ? Place(101002) : Place(101001);
    static DecoNode Place(int id) => DecoManager.Instance.FindNode(id)!;

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Interruptions))]
    public void Whoever_follows_the_hand_mends_two_places_whatever_interrupts_each_step(string interruption)
    {
        game = Story.Begin(withServer: interruption == "a lost connection");
        game.Press("PrivacyPolicy/PrivacyPolicy/UI/AgreeButton");
        game.WaitFor(() => game.Scene == StatusType.Login, "the door");
        game.EnterVillage();
        game.Press("UICGVideo/SkipButton");

        PlayUntil(() => Place(101001).IsFinish, atMost: 30);
        PlayUntil(() => Place(101002).IsFinish, atMost: 150);
        Assert.Superset(new HashSet<int> { 300, 301, 110 }, met);

        void PlayUntil(Func<bool> isDone, double atMost)
        {
            for (var passed = 0.0; !isDone(); passed += 0.6)
            {
                game.Wait(0.6);
                if (game.See("UIGuidePortrait") != null && met.Add(Guide.CurrentConfig!.id))
                    Interrupt(interruption);
                else
                    Play();
                Assert.True(passed < atMost, $"After {atMost} seconds the player is still at step {Guide.CurrentConfig?.id} in {game.Scene}.");
            }
        }
    }

    void Interrupt(string how)
    {
        switch (how)
        {
            case "a tap elsewhere":
                Tap(beside);
                break;
            case "the back key":
                game.PressBack();
                break;
            case "a resized window":
                // The layout moves away under the finger.
                game.Drag(HandPlace, beside);
                break;
            case "a lost connection":
                game.Runtime.Device.Network = game.Runtime.Device.Network == NetworkState.None ? NetworkState.Local : NetworkState.None;
                break;
            case "a restart":
                using (game)
                    game = game.StartAgain();
                game.EnterVillage();
                break;
        }
    }

    void Play()
    {
        foreach (var button in (ReadOnlySpan<string>)[Buy, Keep])
            if (Guide.CurrentConfig == null && game.CanTouch(button))
            {
                game.Press(button);
                return;
            }
        if (game.See("UIStory") != null)
            game.Press("UIStory/Dialog/TopGroup/Play");
        else if (game.See("UIPopupMergeLevelTipsShow") != null)
            game.PressBack();
        else if (game.See("UIGuidePortrait") != null)
            Follow();
        else if (game.See("UIPopupTask") != null)
            game.Press(Guide.GetTarget(GuideTargetType.GoDeco)!);
        else if (game.Scene == StatusType.Game)
            TryThings();
        else if (game.CanTouch(Village + "Play"))
            game.Press(Village + (CanMend ? "Decoration" : "Play"));
    }

    /// <summary>Does what the hand shows.</summary>
    void Follow()
    {
        if (Guide.IsTargetTypeGuide(GuideTargetType.MergeItem))
            game.Drag(PlaceOf(Guide.MergeStartIndex()), PlaceOf(Guide.MergeEndIndex()));
        else
            Tap(HandPlace);
    }

    /// <summary>Hands over what is ready, goes home with enough coins, merges what is alike, or taps the hut.</summary>
    void TryThings()
    {
        var cells = Board.Grids.Where(grid => grid is { id: > 0, board: not null }).ToList();
        if (MergeTaskTipsController.Instance!.GetTaskItemByIndex(0) is { IsComplteTask: true } card)
            Tap(Interface.ToScreen(card.completButton.Position));
        else if (CanMend)
            Tap(Interface.ToScreen(MergeMainController.Instance!.backTrans.Position));
        else if (cells.Where(grid => grid.state is (int)MergeItemStatus.open).SelectMany(one => cells.Where(other => other != one && other.id == one.id
            && other.state is (int)MergeItemStatus.open or (int)MergeItemStatus.locked).Select(other => (one, other))).FirstOrDefault() is ({ } from, { } to))
            game.Drag(PlaceOf(from.index), PlaceOf(to.index));
        else
            Tap(PlaceOf(cells.Find(grid => grid.id == Hut)!.index));
    }

    void Tap(Vector2 place) => game.Drag(place, place);

    /// <summary>Where the hand points.</summary>
    Vector2 HandPlace => Interface.ToScreen(game.See("UIGuidePortrait/Arrow")!.Position);

    static Vector2 PlaceOf(int cell) => Interface.ToScreen(Board.IndexToPosition(cell));
}
