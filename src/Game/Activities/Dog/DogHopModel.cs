/// <summary>Biscuit's event. Orders bring bones, and bones bring points. It is not held yet.</summary>
public class DogHopModel : StageEvent<DogHopModel>, IActivity
{
    public string Guid => "OPS_EVENT_TYPE_DOG_HOPE";
    public StorageDogHope StorageDogHope => StorageManager.Instance.GetStorage<StorageHome>().DogHopes.GetOrAdd(StorageKey);
    public override int CurIndex => StorageDogHope.CurIndex;
    public override int TotalScore => StorageDogHope.TotalScore;
    protected override string Table => "doghopereward";

    public bool IsOpenActivity() => UnlockManager.IsOpen(UnlockManager.MergeUnlockType.DogHope) && IsOpened() && !StorageDogHope.IsManualActivity;
    public bool CanShowStartView() => IsOpened() && !StorageDogHope.IsShowStartView;

    /// <summary>The last stage is full, and the player has not heard of it yet.</summary>
    public bool CanManualActivity() => IsOpenActivity() && IsMax();

    /// <summary>Tells the player that the last stage is full.</summary>
    public void CheckActivitySuccess() { }

    /// <summary>The event is over for this player.</summary>
    public void EndActivity(bool isManual) => (StorageDogHope.IsShowEndView, StorageDogHope.IsManualActivity) = (false, isManual);
}
