using System.Numerics;
using TMatch;
using ZorvanSDK.Storage;

namespace Willowmend.ContentBuilder.Balance;

/// <summary>How somebody plays on the ferry.</summary>
/// <param name="Careless">How often a wanted thing is taken whether there are three of it or not. Who ever does so minds no full bench.</param>
public sealed record FerryKind(string Name, double Careless)
{
    public static IReadOnlyList<FerryKind> All { get; } = [new("steady", 0), new("careless", 0.25)];
}

/// <summary>How a level ended.</summary>
/// <param name="TimeLeft">The part of the time that was left.</param>
public sealed record FerryEnd(int Level, int Difficulty, bool IsWon, double TimeLeft);

/// <summary>
/// Somebody who plays levels of find three alike in real heaps, without a helper. He knows of each thing only whether he sees
/// it, looks before he takes, and sometimes taps beside.
/// </summary>
public sealed class FerryPlayer : IDisposable
{
    /// <summary>In longer frames a heap falls slower than it does for people.</summary>
    const double FrameSeconds = 0.04;

    /// <summary>What a pick takes, and how much longer the search for each thing in sight.</summary>
    const double PickSeconds = 0.8, SearchSeconds = 0.03;

    /// <summary>One tap in this many misses, by up to this distance in units of the layout.</summary>
    const int TapsPerMiss = 25;
    const float MissDistance = 60;

    /// <summary>More than the time of any level allows.</summary>
    const int MostPicks = 1000;

    readonly record struct Sight(TMatchBaseItem Thing, Vector2 At);

    readonly Runtime runtime;
    readonly FerryKind kind;
    readonly Random chance;

    /// <param name="content">The folder of the built content.</param>
    public FerryPlayer(FerryKind kind, int seed, string content)
    {
        (this.kind, chance) = (kind, new(seed));
        runtime = new() { Random = new(seed) };
        runtime.Device.Network = NetworkState.None;
        BuiltContent.AddTo(runtime.Assets, content);
        SampleGame.Begin();
        OutsideGuide.DecoGuideManager.Instance.OpenGuide = false;
    }

    static IReadOnlyList<TMatchBaseItem?> Bench => TMatchCollectorSystem.Instance.CollectItems;
    static IReadOnlyList<UITMatchMainTaskItem> Wanted => UIViewSystem.Instance.Get<UITMatchMainController>()?.Tasks ?? [];
    static TMatchLevelData Level => TMatchSystem.LevelController.LevelData;

    /// <param name="failures">How often this level was lost before. From some number on its heap is easier.</param>
    public FerryEnd Play(int level, int failures = 0)
    {
        (Saved.TMatch.MainLevel, Saved.TMatch.MainLevelFailCnt, Saved.TMatch.GlodenHatter.WinningStreakCnt) = (level, failures, 0);
        SceneFsm.mInstance.ChangeStateForce(StatusType.TripleMatch, TMatchModel.Instance.NextLevel());
        do
            Pass(FrameSeconds);
        while (Wanted.Count == 0);
        Pass(1.5);
        for (var picks = 0; !Level.isSettlement && !UIViewSystem.Instance.HasPopup(); picks++)
        {
            if (picks == MostPicks)
                throw new InvalidOperationException($"Level {level} does not end.");
            Pick(Look());
        }
        return new(level, Level.layoutCfg.difficultyMark, Level.win, Level.LastTimes / Level.layoutCfg.levelTimes);
    }

    public void Dispose() => runtime.Dispose();

    void Pass(double seconds)
    {
        for (; seconds > FrameSeconds / 2; seconds -= FrameSeconds)
            runtime.Frame(FrameSeconds);
    }

    /// <summary>All things of which a finger could reach something.</summary>
    static List<Sight> Look()
    {
        var seen = new List<Sight>();
        foreach (var thing in TMatchItemSystem.Instance.Items)
            if (thing.OperState == TMatchBaseItem.OperStateType.Scene && TMatchItemSystem.Instance.FindPlace(thing) is { } place)
                seen.Add(new(thing, place));
        return seen;
    }

    void Pick(List<Sight> seen)
    {
        if (seen.Count == 0)
        {
            Pass(PickSeconds);
            return;
        }
        var chosen = Choose(seen.GroupBy(sight => sight.Thing.Id).ToList());
        Pass(PickSeconds + SearchSeconds * seen.Count / chosen.Count());
        // What lies on top hides most.
        var at = chosen.MaxBy(sight => sight.Thing.Obj.Position.Y).At;
        if (chance.Next(TapsPerMiss) == 0)
            at += new Vector2(chance.NextSingle() - 0.5f, chance.NextSingle() - 0.5f) * MissDistance * 2;
        runtime.Input.Press(at);
        Pass(FrameSeconds);
        runtime.Input.Lift();
        Pass(FrameSeconds);
    }

    IGrouping<int, Sight> Choose(List<IGrouping<int, Sight>> kinds)
    {
        if (kind.Careless == 0)
            return kinds.MaxBy(Worth)!;
        var wanted = kinds.Where(things => IsWanted(things.Key)).ToList();
        if (wanted.Count > 0 && chance.NextDouble() < kind.Careless)
            return wanted[chance.Next(wanted.Count)];
        return kinds.MaxBy(static things => Math.Min(3, Taken(things.Key) + things.Count()) * 2 + (IsWanted(things.Key) ? 1 : 0))!;
    }

    /// <summary>
    /// What can be completed comes first, above all if it is begun or wanted. Else that of which most is known, and the fuller
    /// the bench, the less is begun anew.
    /// </summary>
    static float Worth(IGrouping<int, Sight> things)
    {
        var (taken, inSight, free) = (Taken(things.Key), things.Count(), Bench.Count(static thing => thing == null));
        if (taken + inSight >= 3 && 3 - taken <= free)
            return 1000 + taken * 100 + (IsWanted(things.Key) ? 50 : 0);
        return taken * 30 + inSight * 20 + things.Max(static sight => sight.Thing.Obj.Position.Y) * 10 - (taken == 0 ? (4 - free) * 15 : 0);
    }

    static int Taken(int id) => Bench.Count(thing => thing?.Id == id);
    static bool IsWanted(int id) => Wanted.Any(card => card.itemCfg.id == id);
}
