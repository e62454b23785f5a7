/// <summary>Biscuit's event. Orders bring bones, and bones bring points. It is not held yet.</summary>
public class DogHopModel : StageEvent<DogHopModel, StorageDogHope>
{
    public StorageDogHope StorageDogHope => Record;

    public override int CurIndex
    {
        get => Record.CurIndex;
        protected set => Record.CurIndex = value;
    }

    public override int TotalScore
    {
        get => Record.TotalScore;
        protected set => Record.TotalScore = value;
    }

    protected override EventConfigManager Config => DogHopeConfigManager.Instance;
    protected override UnlockManager.MergeUnlockType Unlock => UnlockManager.MergeUnlockType.DogHope;
    protected override StorageDictionary<string, StorageDogHope> Records => Home.DogHopes;
    protected override IReadOnlyList<EventStage> Stages => Config.GetConfig<DogHopeReward>();

    public bool IsOpenActivity() => IsOpened() && !Record.IsManualActivity;
    public bool CanShowStartView() => IsOpened() && !Record.IsShowStartView;

    /// <summary>The last stage is full, and the player has not heard of it yet.</summary>
    public bool CanManualActivity() => IsOpenActivity() && IsMax();

    /// <summary>Tells the player that the last stage is full.</summary>
    public void CheckActivitySuccess() { }

    /// <summary>The event is over for this player.</summary>
    public void EndActivity(bool isManual) => (Record.IsShowEndView, Record.IsManualActivity) = (false, isManual);
}
