namespace Willowmend.Stories;

/// <summary>Short scenes in the village.</summary>
public sealed class SceneStories
{
    const string Play = "UIHomeMain/Root/BottomGroup/Middle/Play", Light = "Films/Yard/Light", Panels = "UIHomeMain/Root/Views/UIDecorationMain/";
    static readonly Vector2 middle = Layout.Size / 2;

    static StoryMovieSubSystem Scenes => StoryMovieSubSystem.Instance;
    static SceneObject Map => DecoManager.Instance.CurrentWorld!.PinchMap!.Object;

    [Theory]
    [InlineData("nothing")]
    [InlineData("a touch")]
    [InlineData("the back key")]
    public void A_scene_ends_in_the_same_village_seen_or_skipped(string way)
    {
        using var game = Story.AtHome();
        game.Wait(2);
        Assert.All(Map.GetAllBelow<SceneSound>(hidden: true), thing => Assert.True(game.Runtime.Assets.Has<SoundClip>(thing.Sound), thing.Sound));
        var buttonsBack = 0;
        EventDispatcher.Instance.AddEventListener(EventEnum.HIDE_NODE_BUY, _ => buttonsBack++);

        Assert.True(Scenes.Trigger(StoryMovieTrigger.FinishNode, "101004"));
        game.Wait(0.4);
        Assert.True(Scenes.IsShowing && !UIRoot.Instance.EnableEventSystem);
        game.Wait(0.35);
        if (way == "a touch")
            game.Drag(middle, middle);
        else if (way == "the back key")
            game.PressBack();
        game.Wait(0.1);
        Assert.Equal(way == "nothing", IsHeard("scene_light"));
        game.Wait(way == "nothing" ? 3.4 : 0);

        Assert.False(Scenes.IsShowing);
        Assert.True(Map.Find(Light)!.ActiveSelf);
        Assert.Equal(1, buttonsBack);
        game.Wait(2);
        Assert.True(game.CanTouch(Play));
        Assert.False(Scenes.Trigger(StoryMovieTrigger.FinishNode, "101004"));

        using var later = game.StartAgain();
        later.EnterVillage();
        Assert.True(Map.Find(Light)!.ActiveSelf);
        Assert.False(IsHeard("scene_light"));
    }

    [Fact]
    public void The_camera_stays_where_a_scene_brings_it_also_when_it_was_under_way()
    {
        using var game = Story.AtHome();
        game.Wait(2);
        var camera = DecoSceneRoot.Instance.mSceneCamera.Object;
        DecoManager.Instance.CurrentWorld!.PinchMap!.FocusPosition(new(3, 1), 1, focusTime: 3);
        Scenes.Trigger(StoryMovieTrigger.FinishNode, "101004");
        game.Wait(0.4);
        Assert.InRange(Way(), 0.5f, 2.5f);
        game.Wait(0.5);
        for (; Scenes.IsShowing; game.Wait(0.1))
            Assert.InRange(Way(), 0, 0.01f);

        float Way() => (camera.Position - new Vector3(-1.14f, 2.53f, -10)).Length();
    }

    [Fact]
    public void What_scenes_move_is_in_the_village()
    {
        const int Thing = 10;
        using var game = Story.AtHome();
        var rows = Enumerable.Range(1, 10_000).Select(GlobalConfigManager.Instance.GetTableMovie).Where(static row => row is { controlType: Thing }).ToList();
        Assert.NotEmpty(rows);
        Assert.All(rows, row => Assert.True(Map.Find(row!.controlNames) != null, $"{row.id} moves {row.controlNames}"));
    }

    [Fact]
    public void Who_waits_for_a_talk_also_waits_for_its_scene_and_the_talk_after_it()
    {
        using var game = Story.AtHome();
        game.Wait(2);
        var isOver = false;
        StorySubSystem.Instance.Trigger(StoryTrigger.BuyNodeShowSuccess, "101010", _ => isOver = true);
        game.Press("UIStory/Dialog/TopGroup/Play");
        game.WaitFor(() => Scenes.IsShowing, "Biscuit to dig");
        game.WaitFor(() => !Scenes.IsShowing, "Biscuit to find something");
        game.Wait(0.5);
        Assert.Equal((false, "The old mender’s keys! Page one of my book: lost."), (isOver, game.Read("UIStory/Dialog/MiddleGroup/Scroll View/Viewport/Content/UIStoryItem1(Clone)/Image/decBg/DecText")));

        game.Press("UIStory/Dialog/TopGroup/Play");
        game.WaitFor(() => isOver, "the end of it all");
        game.Wait(1);
        Assert.True(game.CanTouch(Play));
    }

    [Fact]
    public void The_last_place_of_an_area_has_its_moment_and_opens_the_next_one()
    {
        using var game = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 1, look: 0);
        var pond = DecoManager.Instance.FindNode(101010)!;
        pond.Storage.Status = (int)DecoNode.Status.Unlock;
        Saved.Home.DialogData.FinishedDialog.Clear();
        game.EnterVillage();
        game.Wait(2);
        game.WaitFor(() => Dismiss(game) && game.CanTouch(Play), "the thanks for eleven places to be over");
        UserData.Instance.AddRes((int)UserData.ResourceId.Coin, 1000, default);

        var seen = new List<string>();
        DecoManager.Instance.SelectNode(DecoManager.Instance.FindNode(101010)!);
        foreach (var button in (ReadOnlySpan<string>)["RenovationTask/ButtonGroup/StartButton", "SelectUI/SelectFurnituresGroup/SureSelectButton"])
        {
            var path = Panels + button;
            game.WaitFor(() => Dismiss(game) && game.CanTouch(path), path);
            game.Press(path);
        }
        game.WaitFor(() => GoOn(game, seen), "the river garden");

        Assert.Equal(["Biscuit, that is a pond. Not a bone.", "a scene", "The old mender’s keys! Page one of my book: lost.", "The bridge is missing its middle."], seen);
    }

    [Fact]
    public void Whoever_hurries_to_the_board_after_a_new_level_sees_the_scene_first()
    {
        const int cottage = 101004, pond = 101010, light = 401;
        using var game = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 1, look: 0);
        foreach (var place in (ReadOnlySpan<int>)[cottage, pond])
            DecoManager.Instance.FindNode(place)!.Storage.Status = (int)DecoNode.Status.Unlock;
        game.EnterVillage();
        game.WaitFor(() => Dismiss(game) && game.CanTouch(Play), "the village");
        UserData.Instance.AddRes((int)UserData.ResourceId.Coin, 1000, default);
        UserData.Instance.AddRes((int)UserData.ResourceId.Exp, 10, default);

        DecoManager.Instance.SelectNode(DecoManager.Instance.FindNode(cottage)!);
        game.Press(Panels + "RenovationTask/ButtonGroup/StartButton");
        game.Press(Panels + "SelectUI/SelectFurnituresGroup/SureSelectButton");
        game.Press("UIPopupMergeLevelTipsShow/Root/ContentGroup/Button");
        game.Press(Play);

        Assert.True(Scenes.IsFinished(light));
    }

    [Fact]
    public void A_scene_that_brings_something_comes_later_for_those_who_left_before_it_and_brings_it_once()
    {
        const int seal = 521, order = 1101110, snowman = 21102;
        using var first = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 8, look: 0);
        Saved.Home.StoryMovieData.FinishedId.Remove(seal);
        first.EnterVillage();
        first.WaitFor(() => Dismiss(first) && Story.Owned(snowman) == 1, "the present");
        Assert.True(Scenes.IsShowing);
        StorageManager.Instance.SaveToLocal();
        first.Runtime.Preferences.SaveNow();

        using var game = first.StartAgain(isKilled: true);
        game.EnterVillage();
        game.WaitFor(() => Dismiss(game) && Scenes.IsFinished(seal), "the seal");
        Assert.Single(TaskModuleManager.Instance.CurTaskList, task => task.OrgId == order);
        Assert.Equal(1, Story.Owned(snowman));
    }

    [Fact]
    public void Nothing_can_be_touched_until_a_scene_that_greets_the_player_is_over()
    {
        using var game = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 8, look: 0);
        Saved.Home.StoryMovieData.FinishedId.Remove(521);
        game.EnterVillage();
        game.WaitFor(() => Scenes.IsShowing, "the seal");
        for (; Scenes.IsShowing; game.Wait(0.1))
            Assert.False(UIRoot.Instance.EnableEventSystem);
        Assert.True(UIRoot.Instance.EnableEventSystem);
    }

    [Fact]
    public void What_earlier_scenes_brought_is_silent_in_one_that_greets_the_player()
    {
        using var game = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 8, look: 0);
        Saved.Home.StoryMovieData.FinishedId.Remove(521);
        game.EnterVillage();
        game.WaitFor(() => Scenes.IsShowing, "the seal");
        game.Wait(0.1);
        Assert.False(IsHeard("scene_bell"));
        game.WaitFor(() => IsHeard("scene_water"), "the seal to be heard");
    }

    static bool IsHeard(string sound) =>
        ZorvanSDK.Audio.AudioManager.Instance.Object.GetAllBelow<SoundSource>().Any(source => source is { IsPlaying: true, Clip.Name: var name } && name.EndsWith(sound, StringComparison.Ordinal));

    /// <summary>Takes note of what comes up by itself; true when there is nothing.</summary>
    static bool Dismiss(Story game)
    {
        if (UIManager.Instance.GetTopPopUp() is null or UIStoryController)
            return true;
        game.PressBack();
        game.Wait(0.5);
        return false;
    }

    /// <summary>Notes and skips what is told, until the next area is open and the player may go on.</summary>
    static bool GoOn(Story game, List<string> seen)
    {
        if (Scenes.IsShowing && seen[^1] != "a scene")
            seen.Add("a scene");
        if (game.CanTouch("UIStory/Dialog/TopGroup/Play"))
        {
            seen.Add(game.See("UIStory/Dialog/MiddleGroup/Scroll View/Viewport/Content")!.Children[0].Find("Image/decBg/DecText")!.Get<Label>()!.Text);
            game.Press("UIStory/Dialog/TopGroup/Play");
            game.Wait(0.7);
        }
        else
            Dismiss(game);
        return DecoManager.Instance.IsAreaUnLock(102) && seen.Count > 3 && game.CanTouch(Play);
    }
}
