using TMatch;

namespace Willowmend.Stories;

/// <summary>What a player does on the ferry.</summary>
static class FerryMoves
{
    /// <summary>Enters a level and waits until the heap can be touched.</summary>
    internal static void BeginLevel(this Story game, int level)
    {
        Story.Save<StorageTMatch>().MainLevel = level;
        SceneFsm.mInstance.ChangeState(StatusType.TripleMatch, TMatchModel.Instance.NextLevel());
        game.WaitFor(() => game.Scene == StatusType.TripleMatch && game.See("UITMatchMain/Root/TaskGroup/Task/Viewport/Content/TaskItem") != null, "the heap");
        game.Wait(1.5);
    }

    /// <summary>Taps a thing where it is seen, and lets it fly to the bench.</summary>
    internal static void Take(this Story game, TMatchBaseItem thing)
    {
        game.Tap(PlaceOf(thing));
        game.Wait(0.3);
    }

    /// <summary>Whether a tap on its middle would reach a thing.</summary>
    internal static bool Sees(this Story game, TMatchBaseItem thing) =>
        TMatchItemSystem.Instance.FindItem(TMatchEnvSystem.Instance.Camera.RayThrough(PlaceOf(thing))) == thing;

    internal static Vector2 PlaceOf(TMatchBaseItem thing) => TMatchEnvSystem.Instance.Camera.ToScreen(thing.Obj.Position).AsVector2();
}
