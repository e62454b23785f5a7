using ZorvanSDK.Storage;

/// <summary>The player's level.</summary>
public class ExperenceModel : Manager<ExperenceModel>
{
    /// <summary>The level, from 1.</summary>
    public int GetLevel() => Math.Max(1, StorageManager.Instance.GetStorage<StorageHome>().Level);
}
