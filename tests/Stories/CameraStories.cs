namespace Willowmend.Stories;

/// <summary>The village moves under the player's finger like a map.</summary>
public sealed class CameraStories
{
    static readonly Vector2 meadow = new(300, 480);

    static Camera Camera => DecoSceneRoot.Instance.mSceneCamera;
    static Vector2 At => Camera.Object.Position.AsVector2();
    static PinchMapComponent Map => DecoManager.Instance.CurrentWorld!.PinchMap!;

    [Fact]
    public void The_land_goes_with_the_finger_glides_on_and_ends_at_its_edges()
    {
        using var game = InTheWholeVillage();
        var hand = new Hand(game.Runtime);
        var (start, held) = (At, Camera.ToWorld(new(meadow, 0)).AsVector2());

        hand.Tap(meadow);
        hand.Wait(0.5);
        Assert.Equal(start, At);

        hand.Press(meadow);
        hand.MoveTo(meadow + new Vector2(-80, -120));
        hand.Wait(0.3);
        var slipped = Vector2.Distance(held, Camera.ToWorld(new(meadow + new Vector2(-80, -120), 0)).AsVector2());
        Assert.True(slipped < 0.2f, $"The land is {slipped} units away from the finger.");
        hand.Release();

        hand.Drag(meadow, meadow + new Vector2(-100, 0));
        var letGo = At;
        hand.Wait(1.5);
        var glided = At;
        hand.Wait(0.5);
        Assert.True(glided.X > letGo.X + 0.5f);
        Assert.Equal(glided, At);

        for (var i = 0; i < 12; i++)
            hand.Drag(meadow, meadow + new Vector2(300, 300));
        hand.Wait(2);
        Assert.Equal(Map.Object.Find("MinPosition")!.Position.AsVector2() + new Vector2(Camera.HalfHeight * Camera.Aspect, Camera.HalfHeight), At);
    }

    [Fact]
    public void Clouds_are_seen_at_the_edges_alone_wherever_the_player_or_the_game_leaves_the_camera()
    {
        using var game = Story.AtHome();
        game.Wait(1);
        var (home, hand) = (At, new Hand(game.Runtime));

        for (var i = 0; i < 6; i++)
            hand.Drag(meadow, meadow + new Vector2(-300, -300));
        hand.Wait(2);
        InSight();

        Map.FocusPosition(new(18, 20), 1, 0.1f);
        hand.Wait(4);
        InSight();

        void InSight() => Assert.InRange(Vector2.Distance(home, At), 0, 2);
    }

    [Fact]
    public void From_home_the_player_can_press_the_bubble_of_every_open_place_around_him()
    {
        using var game = Story.AtHome();
        var village = DecoManager.Instance.CurrentWorld!;
        while (village.GetSuggestNode() is { } next)
        {
            village.LookAtSuggestNode();
            EventDispatcher.Instance.DispatchEventImmediately(new BuildBubblesShown(true, IsRefresh: true));
            foreach (var place in next.Area.Nodes.Where(place => place.SuggestTest))
                game.WaitFor(() => NodeBubbleManager.Instance.GetBubble(NodeBubbleManager.BubbleType.Normal, place) is { } bubble && game.CanTouch(bubble.Object),
                    $"the bubble of {place}, with {next} to be mended");
            next.Buy();
            next.ChangeItemSilence(next.Config.itemList[0]);
            next.UnlockNextAfterFirstBuy();
            NodeBubbleManager.Instance.UnLoadBubble(next);
        }
    }

    [Fact]
    public void No_button_lies_over_a_bubble_while_many_visit()
    {
        using var game = Story.AtHome();
        var (village, buttons) = (DecoManager.Instance.CurrentWorld!, game.See("UIHomeMain/Root/Views/MainGroup")!);
        for (var i = 0; i < 3; i++)
            buttons.Find("LeftGroup/EventButton")!.Copy(buttons.Find("LeftGroup")!).ActiveSelf = true;
        while (village.GetSuggestNode() is { } next)
        {
            village.LookAtSuggestNode();
            EventDispatcher.Instance.DispatchEventImmediately(new BuildBubblesShown(true, IsRefresh: true));
            Look($"At home with {next} to be mended");
            foreach (var aside in (ReadOnlySpan<int>)[-9, 9])
            {
                Map.FocusTargetPosition(At + new Vector2(aside, 0), Map.MaxCameraSize / Map.OriginCameraSize, clamp: true);
                Look($"From far away with {next} to be mended");
            }
            next.Buy();
            next.ChangeItemSilence(next.Config.itemList[0]);
            next.UnlockNextAfterFirstBuy();
            NodeBubbleManager.Instance.UnLoadBubble(next);
        }

        void Look(string when)
        {
            game.Wait(1.5);
            foreach (var bubble in UIRoot.Instance.mWorldUIRoot.GetAllBelow<NodeBubble>())
                if (Camera.ToScreen(bubble.Node.Graphic.TipTransform!.Position).X is > 0 and < Layout.Width)
                    Assert.True(buttons.GetAllBelow<Button>().TrueForAll(button => !Touches(BoxOf(bubble.Object), BoxOf(button.Object))), $"{when}, a button lies over {bubble.Node}.");
        }

        static bool Touches(Box one, Box other) => one.Min.X < other.Max.X && other.Min.X < one.Max.X && one.Min.Y < other.Max.Y && other.Min.Y < one.Max.Y;

        static Box BoxOf(SceneObject thing)
        {
            var least = Interface.ToScreen(thing.PointToWorld(new(thing.Rect!.Local.Min, 0)));
            return new(least, Interface.ToScreen(thing.PointToWorld(new(thing.Rect.Local.Max, 0))) - least);
        }
    }

    [Fact]
    public void The_wheel_and_two_fingers_change_the_distance_within_its_limits()
    {
        using var game = InTheWholeVillage();
        var hand = new Hand(game.Runtime);
        hand.Tap(meadow);
        foreach (var (notches, size) in (ReadOnlySpan<(int, float)>)[(-1, 0), (-40, Map.MaxCameraSize), (80, Map.MinCameraSize)])
        {
            var before = Camera.HalfHeight;
            for (var i = 0; i < Math.Abs(notches); i++)
            {
                game.Runtime.Input.TurnWheel(Math.Sign(notches));
                hand.WaitFrames();
            }
            if (size == 0)
                Assert.InRange(Camera.HalfHeight / before, 1.05f, 1.2f);
            else
                Assert.Equal(size, Camera.HalfHeight);
        }

        game.Runtime.Input.Mirror(true);
        hand.Press(meadow);
        hand.MoveTo(meadow + new Vector2(0, 150));
        hand.Release();
        game.Runtime.Input.Mirror(false);
        Assert.True(Camera.HalfHeight > Map.MinCameraSize);
    }

    static Story InTheWholeVillage()
    {
        var game = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 9, look: 0);
        game.EnterVillage();
        game.Wait(1);
        DecoManager.Instance.CurrentWorld!.FocusArea(105);
        game.Wait(1.5);
        return game;
    }
}
