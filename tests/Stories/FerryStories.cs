using TMatch;

namespace Willowmend.Stories;

/// <summary>Levels of find three alike, played on the deck with a finger.</summary>
public sealed class FerryStories
{
    [Fact]
    public void Nine_things_in_rows_are_taken_three_by_three_and_the_level_is_won()
    {
        using var game = Story.AtHome();
        game.BeginLevel(1);
        Assert.Equal("Level 1", game.Read("UITMatchMain/Root/TOPGroup/LevelText"));

        var heap = TMatchItemSystem.Instance.Items;
        Assert.Equal(9, heap.Count);
        var things = heap.ToArray();
        foreach (var thing in things[..6])
            game.Take(thing);
        game.Wait(1);
        Assert.Equal(0, Assert.Single(UIViewSystem.Instance.Get<UITMatchMainController>()!.Tasks).obj.Position.X, 2);
        foreach (var thing in things[6..])
            game.Take(thing);

        game.WaitFor(() => game.See("UISettlementSuccess") != null, "the stars");
        Assert.Empty(heap);
        game.Press("UISettlementSuccess/Root/PlayButton");
        game.WaitFor(() => game.Scene == StatusType.TripleMatchEntry, "the landing");
    }

    [Fact]
    public void Whoever_is_quick_finds_the_room_that_a_set_is_just_leaving()
    {
        using var game = Story.AtHome();
        game.BeginLevel(12);
        var kinds = TMatchItemSystem.Instance.Items.GroupBy(static thing => thing.Id).Select(static alike => alike.Take(3).ToArray()).ToArray();
        foreach (var thing in (TMatchBaseItem[])[kinds[0][0], kinds[1][0], .. kinds[2], .. kinds[3]])
        {
            TMatchCollectorSystem.Instance.Collect([thing], hit: true, effect: false, 0.2f, Ease.Linear);
            Assert.Equal(TMatchBaseItem.OperStateType.SceneToCollectore, thing.OperState);
            game.Wait(0.15);
        }
        game.Wait(1.5);
        Assert.Equal([kinds[0][0], kinds[1][0], null, null, null, null, null], TMatchCollectorSystem.Instance.CollectItems);
    }

    [Fact]
    public void Who_turns_to_another_window_finds_the_level_waiting()
    {
        using var game = Story.AtHome();
        game.BeginLevel(9);
        var time = TMatchSystem.LevelController.LevelData.LastTimes;
        game.Runtime.Focus(false);
        game.Wait(20);
        game.Runtime.Focus(true);
        Assert.Equal(time, TMatchSystem.LevelController.LevelData.LastTimes, tolerance: 0.1);
        // Who was never online has no number.
        Assert.Equal((true, false), (game.See("UISuspend/Root/VersionText") != null, game.See("UISuspend/Root/UserText") != null));
        game.Press("UISuspend/Root/ButtonGruop/PlayButton");
        game.Wait(3);
        Assert.InRange(TMatchSystem.LevelController.LevelData.LastTimes, time - 3.2f, time - 1.5f);
    }

    [Fact]
    public void A_notice_of_the_village_holds_the_sun()
    {
        using var game = Story.AtHome();
        game.BeginLevel(9);
        game.Do(static () => global::CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_coupon_none" }));
        game.Wait(1);
        var time = TMatchSystem.LevelController.LevelData.LastTimes;
        game.Wait(10);
        Assert.Equal(time, TMatchSystem.LevelController.LevelData.LastTimes, tolerance: 0.1);
    }

    [Fact]
    public void A_finger_on_the_hole_of_a_doughnut_takes_the_doughnut()
    {
        const int Doughnut = 402, Bread = 406;
        using var game = Story.AtHome();
        game.BeginLevel(17);
        var (heap, camera) = (TMatchItemSystem.Instance.Items, TMatchEnvSystem.Instance.Camera);
        var (doughnut, bread) = (heap.First(thing => thing.Id == Doughnut), heap.First(thing => thing.Id == Bread));
        foreach (var (thing, height) in new[] { (doughnut, 4), (bread, 3) })
        {
            thing.SetGravity(false);
            thing.Obj.Position = camera.Object.Position + camera.Object.Forward * (10 - height);
            thing.Obj.Rotation = Quaternion.Identity;
        }
        game.Wait(0.1);

        var hole = camera.RayThrough(camera.ToScreen(doughnut.Obj.Position).AsVector2());
        Assert.Null(doughnut.DistanceAlong(hole));
        Assert.NotNull(bread.DistanceAlong(hole));
        Assert.Same(doughnut, TMatchItemSystem.Instance.FindItem(hole));
    }

    [Fact]
    public void A_heap_settles_on_the_deck_and_each_thing_in_sight_can_be_taken()
    {
        using var game = Story.AtHome();
        game.BeginLevel(12);
        var (heap, stage) = (TMatchItemSystem.Instance.Items, TMatchEnvSystem.Instance);
        Assert.Equal(FerryMoves.ThingsIn(TMatchSystem.LevelController.LevelData.layoutCfg), heap.Count);
        Assert.All(heap, thing =>
        {
            Assert.True(thing.Obj.Get<Body>()!.IsAsleep, $"{thing.Obj.Name} is restless");
            Assert.Equal(thing.Obj.Position, Vector3.Clamp(thing.Obj.Position, stage.SceneBoundMin, stage.SceneBoundMax));
            Assert.True(thing.Obj.Up.Y > 0.88f, $"{thing.Obj.Name} lies on its edge");
        });

        while (Next() is { } thing)
        {
            var left = heap.Count(other => other.Id == thing.Id && other.OperState == TMatchBaseItem.OperStateType.Scene);
            game.Take(thing);
            Assert.Equal(left - 1, heap.Count(other => other.Id == thing.Id && other.OperState == TMatchBaseItem.OperStateType.Scene));
        }
        // How much lies buried differs from heap to heap, but never nearly all.
        Assert.True(heap.Count < 75);

        // Wanted things, a set after the other, as long as a finger can reach one.
        TMatchBaseItem? Next() => heap.Where(thing => thing.OperState == TMatchBaseItem.OperStateType.Scene && IsWanted(thing.Id) && game.Sees(thing))
            .OrderByDescending(thing => TMatchCollectorSystem.Instance.CollectItems.Count(taken => taken?.Id == thing.Id)).FirstOrDefault();

        static bool IsWanted(int id) => UIViewSystem.Instance.Get<UITMatchMainController>()!.Tasks.Any(task => task.itemCfg.id == id);
    }
}
