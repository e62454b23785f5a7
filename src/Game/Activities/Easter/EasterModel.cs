/// <summary>The Easter event, which is announced for some hours before it begins. It is not held yet.</summary>
public class EasterModel : StageEvent<EasterModel, StorageEaster>
{
    public override int CurIndex => Record.CurIndex;
    public override int TotalScore => Record.TotalScore;

    protected override EventConfigManager Config => EasterConfigManager.Instance;
    protected override UnlockManager.MergeUnlockType Unlock => UnlockManager.MergeUnlockType.Easter;
    protected override StorageDictionary<string, StorageEaster> Records => Home.Easter;
    protected override IReadOnlyList<EventStage> Stages => Config.GetConfig<EasterReward>();

    /// <summary>Announced, but not begun.</summary>
    public bool IsPreheating() => false;
    public string GetActivityPreheatLeftTimeString() => GetActivityLeftTimeString();

    /// <summary>The player has been told of it.</summary>
    public bool IsShowStart() => IsOpened() && Record.IsShowStartView;
    public bool IsStart() => IsShowStart();

    /// <summary>It runs, and the player has not finished it.</summary>
    public bool IsOnTable => IsStart() && !Record.IsManualActivity;

    /// <summary>A full stage whose rewards were not taken.</summary>
    public bool IsHaveCanClaim()
    {
        for (var i = 0; GetIndexData(i) is { } stage && stage.Score <= TotalScore; i++)
            if (!Record.Reward.ContainsKey(stage.Id))
                return true;
        return false;
    }

    /// <summary>Tells how the event ended.</summary>
    public void UpdateActivity() { }
}
