/// <summary>The garage sale, for which things of the board are handed in. It is not held yet.</summary>
public class GarageCleanupModel : TimedEvent<GarageCleanupModel, StorageGarageCleanup>
{
    public StorageGarageCleanup StorageGarageCleanup => Record;

    protected override EventConfigManager Config => GarageCleanupConfigManager.Instance;
    protected override UnlockManager.MergeUnlockType Unlock => UnlockManager.MergeUnlockType.GarageCleanup;
    protected override StorageDictionary<string, StorageGarageCleanup> Records => Home.GarageCleanup;

    /// <summary>A thing on the board could be handed in.</summary>
    public bool IsCanGet() => false;

    /// <summary>Tells how the event ended.</summary>
    public void UpdateActivity() { }
}
