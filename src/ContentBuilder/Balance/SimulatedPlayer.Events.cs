using Activity.BattlePass.Model;

namespace Willowmend.ContentBuilder.Balance;

/// <summary>How far the player gets in events.</summary>
public sealed partial class SimulatedPlayer
{
    /// <summary>Each event: its run, and how much of the way to its end the player has gone. A race counts once it is over, and each boat ahead costs a fifth of it.</summary>
    static readonly (string Name, Func<string> Run, Func<double> Way)[] events =
    [
        ("monkey", static () => Tree.ActivityId, static () => (double)Tree.TotalLevel / Tree.MaxLevel),
        ("Biscuit", static () => Nose.ActivityId, static () => (double)Nose.FullStages / Nose.Stumps.Count),
        ("clock", static () => Clock.ActivityId, static () => (double)Clock.Level / Clock.MaxLevel),
        ("garage", static () => Garage.ActivityId, static () => (double)GarageCleanupModel.GetRevealNum(Garage.Record) / (Garage.Shelves.Count * GarageCleanupConfigManager.Places)),
        ("mermaid", static () => River.ActivityId, static () => River.IsShowStart() ? (double)River.GetExchangeCount / River.GetExchangeRewards.Count : 0),
        ("eggs", static () => Spring.ActivityId, static () => (double)Spring.FullStages / Spring.Eggs.Count),
        ("boats", static () => Race.ActivityId, static () => Race.Record is { IsShowEndView: true } race ? 1 - race.Robots.Count(rival => rival.CurScore > race.CurScore) / (race.Robots.Count + 1.0) : 0),
        ("fair", static () => Fair.ActivityId, static () => (double)Fair.StageAt(Fair.CurScoreRatio).Reached / Fair.storageBattlePass!.Reward.Count),
    ];

    static ClimbTreeModel Tree => ClimbTreeModel.Instance;
    static DogHopModel Nose => DogHopModel.Instance;
    static CoinRushModel Clock => CoinRushModel.Instance;
    static GarageCleanupModel Garage => GarageCleanupModel.Instance;
    static MermaidModel River => MermaidModel.Instance;
    static EasterModel Spring => EasterModel.Instance;
    static DailyRankModel Race => DailyRankModel.Instance;
    static BattlePassModel Fair => BattlePassModel.Instance;

    void NoteEvents()
    {
        foreach (var (name, run, way) in events)
            if (run() is not "" and var id && Diary.Events.GetValueOrDefault((name, id)) is var known && way() is var now && now > (known?.Way ?? 0))
                Diary.Events[(name, id)] = new(known?.First ?? Day, Day, now);
    }
}
