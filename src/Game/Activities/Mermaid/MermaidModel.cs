/// <summary>The points of the mermaid's event, which is not held yet.</summary>
public class MermaidModel : ActivityEntityBase<MermaidModel>
{
    public bool IsStart => ActivityId != "";

    StorageMermaid Record => StorageManager.Instance.GetStorage<StorageHome>().Mermaid.GetOrAdd(StorageKey);

    /// <summary>Announced, but not begun.</summary>
    public bool IsPreheating() => false;
    public string GetActivityPreheatLeftTimeString() => GetActivityLeftTimeString();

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
