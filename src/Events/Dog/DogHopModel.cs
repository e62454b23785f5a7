/// <summary>Biscuit follows his nose. Orders bring bones, bones bring points, and at each stump he finds something.</summary>
public class DogHopModel : StageEvent<DogHopModel, StorageDogHope>
{
    /// <summary>All stumps in their order.</summary>
    public IReadOnlyList<DogHopeReward> Stumps => Config.GetConfig<DogHopeReward>();

    public override UnlockRule Unlock { get; } = new("dogHope_unlock", UnlockRule.Measure.Level);
    protected override EventConfigManager Config => DogHopeConfigManager.Instance;
    protected override StorageDictionary<string, StorageDogHope> Records => Saved.Home.DogHopes;
    protected override IReadOnlyList<EventStage> Stages => Stumps;

    public override void UpdateActivityState()
    {
        Record.ActivityEndTime = (long)EndTime;
        base.UpdateActivityState();
    }

    /// <summary>Runs until the player has heard of the last stump.</summary>
    public bool IsOpenActivity() => IsOpened() && !Record.IsManualActivity;
    public bool CanShowStartView() => IsOpenActivity() && !Record.IsShowStartView;

    /// <summary>Biscuit has arrived, and the player has not heard of it yet.</summary>
    public bool CanManualActivity() => IsOpenActivity() && IsMax();

    public override StorageList<int>? TakenBack => PaidRun is { IsManualActivity: false } run ? run.TakenBack : null;

    /// <summary>Whether bones have to leave the board.</summary>
    public bool IsCanClearDogCookie() => ActivityId == "" ? Unlock.IsOpen && AllRecords.All(static run => run.ActivityEndTime <= (long)Now) : !IsOpenActivity();

    /// <summary>Takes the points of a bone. What lies at the stumps that they reach is the player's at once.</summary>
    public Action<SceneObject> Harvest(TableMergeItem bone)
    {
        var before = FullStages;
        var count = Collect(bone);
        foreach (var stump in Stumps.Take(FullStages).Skip(before))
            Pay(stump);
        return count;
    }

    /// <summary>Tells the player once that Biscuit has arrived.</summary>
    public void CheckActivitySuccess()
    {
        if (!CanManualActivity() || Record.IsShowEndView)
            return;
        Record.IsShowEndView = true;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDogMain);
    }

    /// <summary>The event is over for this player.</summary>
    /// <param name="isManual">Biscuit has arrived; else the time was over.</param>
    public void EndActivity(bool isManual)
    {
        Record.IsShowEndView = false;
        Record.IsManualActivity = isManual;
        EndActivity();
    }

    /// <summary>What is left when the time is over leaves as the board is next opened, for the clock may be wrong.</summary>
    protected override void EndActivity()
    {
        if (Record.IsManualActivity && SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game)
            MergeManager.Instance.TakeBackThings();
    }

    static void Pay(DogHopeReward stump)
    {
        foreach (var thing in stump.RewardId.Where(static id => !UserData.Instance.IsResource(id)))
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventDogEnter, $"{thing}");
        UserData.Instance.Give(ResData.ListOf(stump.RewardId, stump.RewardNum), new(ItemChangeReason.MainTaskReward), MergeEventType.MergeChangeReasonDog);
        EventDispatcher.Instance.DispatchEvent(new ActionCounted(TaskStatisticsModel.CustomType.dogReward, 1));
    }
}
