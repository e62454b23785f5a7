/// <summary>The points of the mermaid's event.</summary>
public class MermaidModel : Singleton<MermaidModel>
{
    /// <summary>The event that runs; empty while none does.</summary>
    public string ActivityId { get; set; } = "";
    public bool IsStart => ActivityId != "";
    public string StorageKey => "Activity_" + ActivityId;

    StorageMermaid Record => StorageManager.Instance.GetStorage<StorageHome>().Mermaid.GetOrAdd(StorageKey);

    public int GetScore() => Record.Score;

    /// <summary>The points that an order brings. None do yet.</summary>
    /// <param name="isMultiply">Counts what else multiplies them now.</param>
    public int GetTaskValue(StorageTaskItem order, bool isMultiply) => 0;

    /// <summary>Adds points to those of the event and to all that were ever earned in it.</summary>
    public void AddScore(int points)
    {
        Record.Score += points;
        Record.TotalScore += points;
    }
}
