using OutsideGuide;
using TMatch;

namespace Willowmend.Stories;

/// <summary>What a new player is shown on the ferry.</summary>
public sealed class FerryLessonStories
{
    [Fact]
    public void The_first_set_is_taken_where_the_finger_points()
    {
        using var game = Story.AtHome();
        DecoGuideManager.Instance.ClearGameGuide(10114);
        game.BeginLevel(1);
        var heap = TMatchItemSystem.Instance.Items;

        // Who looks elsewhere finds the lesson as it was, and no pause over it.
        game.Runtime.Focus(false);
        game.Runtime.Focus(true);

        // Nothing else can be taken meanwhile.
        game.Take(heap[5]);
        Assert.Equal(TMatchBaseItem.OperStateType.Scene, heap[5].OperState);
        var speaker = game.Runtime.Scene.FindComponent<GuideNpcSay>()!;
        foreach (var thing in heap.Take(3).ToArray())
        {
            game.Wait(0.5);
            Assert.True(speaker.IsShow());
            game.Take(thing);
        }
        // Nobody speaks while it goes.
        Assert.False(speaker.IsShow());
        game.WaitFor(() => heap.Count == 6, "the first set to go");
        game.Wait(0.5);
        game.Take(heap[0]);
        game.WaitFor(() => !DecoGuideManager.Instance.IsRunning, "the end of the lesson");
        Assert.True(DecoGuideManager.Instance.GetGuideState(10114));

        game.Take(heap[0]);
        Assert.NotEqual(TMatchBaseItem.OperStateType.Scene, heap[0].OperState);
    }

    /// <summary>Each lesson of a level, as far as its last touch.</summary>
    [Theory]
    [InlineData(3, 10116)]
    [InlineData(4, 10117)]
    [InlineData(6, 10118)]
    [InlineData(8, 10119)]
    [InlineData(10, 10120)]
    [InlineData(23, 10124)]
    [InlineData(24, 10125)]
    public void A_lesson_comes_with_its_level_and_ends(int level, int lesson)
    {
        using var game = Story.AtHome();
        // With this luck a thing that begins too high comes to lie on the deck's ceiling.
        game.Runtime.Random = new(2);
        DecoGuideManager.Instance.ClearGameGuide(lesson);
        game.BeginLevel(level);
        Assert.Equal(lesson, DecoGuideManager.Instance.CurrentGuideId);
        Assert.All(TMatchItemSystem.Instance.Items, static thing => Assert.InRange(thing.Obj.Position.Y, 0, TMatchEnvSystem.Instance.SceneBoundMax.Y));

        // Who looks into another window meanwhile goes on where he was.
        game.Runtime.Focus(false);
        game.Runtime.Focus(true);
        game.Wait(0.5);
        for (var touches = 0; DecoGuideManager.Instance.IsRunning && touches < 4; touches++)
        {
            var step = lesson * 100 + touches + 1;
            game.Tap(Interface.ToScreen(TutorialMask.Middle(DecoGuideManager.Instance.FindUITarget(step)[0].Target!)));
            game.Wait(1);
        }
        Assert.True(DecoGuideManager.Instance.GetGuideState(lesson));
    }

    /// <summary>Nothing else can be touched until the player has followed.</summary>
    [Fact]
    public void Who_may_take_helpers_along_is_shown_both_and_has_chosen_them()
    {
        using var game = Story.AtHome();
        (Saved.TMatch.MainLevel, Saved.TMatch.GlodenHatter.GlodenHatterGuid) = (26, true);
        game.ReachLanding();
        foreach (var lesson in (int[])[10121, 10123])
        {
            DecoGuideManager.Instance.ClearGameGuide(lesson);
            game.Press(FerryMoves.LevelButton);
            game.WaitFor(() => DecoGuideManager.Instance.CurrentGuideId == lesson, "the lesson");
            game.Wait(0.5);
            game.Tap(Interface.ToScreen(TutorialMask.Middle(DecoGuideManager.Instance.FindUITarget(lesson * 100 + 1)[0].Target!)));
            game.Press("UILevelPreparation/Root/Root1/CloseButton");
            game.Wait(0.5);
        }
        Assert.Equal((true, true), (Saved.TMatch.LevelBoost.UseLighting, Saved.TMatch.LevelBoost.UseClock));
    }

    /// <summary>Things are moved and given for a lesson, not in its place.</summary>
    [Theory]
    [InlineData(6, 10118, true)]
    [InlineData(6, 10118, false)]
    [InlineData(23, 10124, false)]
    public void Who_is_not_taught_any_more_begins_with_the_heap_as_it_is(int level, int lesson, bool isOn)
    {
        using var game = Story.AtHome();
        var guide = DecoGuideManager.Instance;
        guide.ClearGameGuide(lesson);
        Saved.DecorationGuide.GuideData.GetOrAdd(lesson).GuideShowCount = isOn ? 2 : 0;
        guide.OpenGuide = isOn;
        game.BeginLevel(level);
        Assert.Equal((false, isOn), (guide.IsRunning, guide.GetGuideState(lesson)));
        Assert.All(TMatchCollectorSystem.Instance.CollectItems, Assert.Null);
        Assert.Equal(FerryMoves.ThingsIn(TMatchSystem.LevelController.LevelData.layoutCfg), TMatchItemSystem.Instance.Items.Count);
    }
}
