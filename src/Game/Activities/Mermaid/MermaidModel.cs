/// <summary>The points of the mermaid's event, which is not held yet.</summary>
public class MermaidModel : TimedEvent<MermaidModel, StorageMermaid>
{
    public bool IsStart => ActivityId != "";

    protected override EventConfigManager Config => MermaidConfigManager.Instance;
    protected override UnlockManager.MergeUnlockType Unlock => UnlockManager.MergeUnlockType.Mermaid;
    protected override StorageDictionary<string, StorageMermaid> Records => Home.Mermaid;

    /// <summary>The player has been told of it.</summary>
    public bool IsShowStart() => IsStart && Record.IsShowStartView;

    /// <summary>The player has points enough for something.</summary>
    public bool IsCanClaim() => false;

    public int GetScore() => Record.Score;

    /// <summary>The points that an order brings, but for those of guests.</summary>
    /// <param name="isMultiply">Counts what else multiplies them now.</param>
    public int GetTaskValue(StorageTaskItem order, bool isMultiply) => IsStart && !TaskModuleManager.IsSealTask(order.OrgId) && !TaskModuleManager.IsDolphinTask(order.OrgId) ? 1 : 0;

    /// <summary>Adds points to those of the event and to all that were ever earned in it.</summary>
    public void AddScore(int points)
    {
        Record.Score += points;
        Record.TotalScore += points;
    }
}
