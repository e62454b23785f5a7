using Decoration;

namespace Willowmend.Stories;

/// <summary>The first minutes of somebody who does what the hand shows, and tries things where there is none.</summary>
public sealed class LessonStories
{
    const string Panels = "UIHomeMain/Root/Views/UIDecorationMain/";
    const string Buy = Panels + "RenovationTask/ButtonGroup/StartButton", Keep = Panels + "SelectUI/SelectFurnituresGroup/SureSelectButton";
    const int Hut = 100004, Coins = (int)UserData.ResourceId.Coin;

    static GuideSubSystem Guide => GuideSubSystem.Instance;
    static MergeBoard Board => MergeMainController.Instance!.MergeBoard;
    static DecoNode Place(int id) => DecoManager.Instance.FindNode(id)!;

    [Fact]
    public void Whoever_follows_the_hand_mends_a_place_fills_orders_and_mends_the_next()
    {
        using var game = Story.Begin();
        game.Press("PrivacyPolicy/PrivacyPolicy/UI/AgreeButton");
        game.WaitFor(() => game.Scene == StatusType.Login, "the door");
        game.EnterVillage();
        game.Press("UICGVideo/SkipButton");

        PlayUntil(() => Place(101001).IsFinish, atMost: 30);
        PlayUntil(() => game.Scene == StatusType.Game, atMost: 20);
        PlayUntil(() => UserData.Instance.GetRes(Coins) >= Place(101002).Config.price, atMost: 90);
        PlayUntil(() => Place(101002).IsFinish, atMost: 40);

        void PlayUntil(Func<bool> isDone, double atMost)
        {
            for (var began = game.Runtime.Clocks.RealSeconds; !isDone(); Play(game))
            {
                game.Wait(0.6);
                Assert.True(game.Runtime.Clocks.RealSeconds - began < atMost, $"After {atMost} seconds the player is still at step {Guide.CurrentConfig?.id} in {game.Scene}.");
            }
        }
    }

    static void Play(Story game)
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
            Follow(game);
        else if (game.Scene == StatusType.Game)
            TryThings(game);
    }

    /// <summary>Does what the hand shows.</summary>
    static void Follow(Story game)
    {
        if (Guide.IsTargetTypeGuide(GuideTargetType.MergeItem))
            game.Drag(PlaceOf(Guide.MergeStartIndex()), PlaceOf(Guide.MergeEndIndex()));
        else if (game.See("UIGuidePortrait/Arrow") is { } hand)
            Tap(game, Interface.ToScreen(hand.Position));
    }

    /// <summary>Hands over what is ready, goes home with enough coins, merges what is alike, or taps the hut.</summary>
    static void TryThings(Story game)
    {
        var cells = Board.Grids.Where(grid => grid is { id: > 0, board: not null }).ToList();
        if (MergeTaskTipsController.Instance!.GetTaskItemByIndex(0) is { IsComplteTask: true } card)
            Tap(game, Interface.ToScreen(card.completButton.Position));
        else if (UserData.Instance.GetRes(Coins) >= Place(101002).Config.price)
            Tap(game, Interface.ToScreen(MergeMainController.Instance!.backTrans.Position));
        else if (cells.Where(grid => grid.state is (int)MergeItemStatus.open).SelectMany(one => cells.Where(other => other != one && other.id == one.id
            && other.state is (int)MergeItemStatus.open or (int)MergeItemStatus.locked).Select(other => (one, other))).FirstOrDefault() is ({ } from, { } to))
            game.Drag(PlaceOf(from.index), PlaceOf(to.index));
        else
            Tap(game, PlaceOf(cells.Find(grid => grid.id == Hut)!.index));
    }

    static void Tap(Story game, Vector2 place) => game.Drag(place, place);
    static Vector2 PlaceOf(int cell) => Interface.ToScreen(Board.IndexToPosition(cell));
}
