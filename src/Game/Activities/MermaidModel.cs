using ZorvanSDK.Storage;

/// <summary>The points of the mermaid's event.</summary>
public class MermaidModel : Singleton<MermaidModel>
{
    /// <summary>The event that runs; empty while none does.</summary>
    public string ActivityId { get; set; } = "";
    public bool IsStart => ActivityId != "";
    public string StorageKey => "Activity_" + ActivityId;

    StorageMermaid Record
    {
        get
        {
            var records = StorageManager.Instance.GetStorage<StorageHome>().Mermaid;
            if (!records.TryGetValue(StorageKey, out var record))
                records.Add(StorageKey, record = new StorageMermaid());
            return record;
        }
    }

    public int GetScore() => Record.Score;

    /// <summary>Adds points to those of the event and to all that were ever earned in it.</summary>
    public void AddScore(int points)
    {
        Record.Score += points;
        Record.TotalScore += points;
    }
}
