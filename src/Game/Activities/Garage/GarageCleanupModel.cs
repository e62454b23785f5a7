/// <summary>The garage sale, for which things of the board are handed in. It is not held yet.</summary>
public class GarageCleanupModel : ActivityEntityBase<GarageCleanupModel>
{
    public StorageGarageCleanup StorageGarageCleanup => StorageManager.Instance.GetStorage<StorageHome>().GarageCleanup.GetOrAdd(StorageKey);

    /// <summary>A thing on the board could be handed in.</summary>
    public bool IsCanGet() => false;

    /// <summary>Tells how the event ended.</summary>
    public void UpdateActivity() { }
}
