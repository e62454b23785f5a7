namespace Activity.BattlePass.Model;

/// <summary>The season's ladder.</summary>
public class BattlePassModel : ActivityEntityBase<BattlePassModel>
{
    /// <summary>The player has been told of the season.</summary>
    public bool IsShowStart => StorageManager.Instance.GetStorage<StorageHome>().BattlePass.GetOrAdd(StorageKey).IsShowStart;

    /// <summary>Done tasks, and rewards that the player could take now.</summary>
    public int GetNewsCount() => 0;
}
