/// <summary>An event whose points fill one stage after the other.</summary>
public abstract class StageEvent<T, TRecord> : TimedEvent<T, TRecord>, IStageEvent where T : StageEvent<T, TRecord>, new() where TRecord : StorageBase, IStageProgress, new()
{
    const float CountSeconds = 0.3f;

    /// <summary>The stage that is being filled; the last one when all are full.</summary>
    public int CurIndex => Math.Min(FullStages, Math.Max(0, Stages.Count - 1));

    public int TotalScore => Record.TotalScore;

    protected abstract IReadOnlyList<EventStage> Stages { get; }

    /// <summary>How many stages are full.</summary>
    public int FullStages => FullStagesOf(Record);

    /// <summary>The last stage is full.</summary>
    public bool IsMax() => Stages.Count > 0 && FullStages >= Stages.Count;

    public EventStage? GetIndexData(int index) => Stages.ElementAtOrDefault(index);

    /// <summary>Adds points, which may fill several stages. None counts that is too much for the last one.</summary>
    public void AddScore(int score)
    {
        var (record, full) = (Record, FullStages);
        record.TotalScore += score;
        if (Stages.Count == 0)
            return;
        record.TotalScore = Math.Min(record.TotalScore, Stages[^1].Score);
        while (full < Stages.Count && record.TotalScore >= Stages[full].Score)
            full++;
        (record.FullStages, record.CountedScore) = (full, record.TotalScore);
        record.CurIndex = CurIndex;
    }

    /// <summary>How many stages a run has filled. Newer tables neither fill one nor take it back.</summary>
    protected int FullStagesOf(TRecord run) => run.CountedScore == run.TotalScore ? run.FullStages
        : run.CurIndex == Stages.Count - 1 && run.TotalScore >= Stages[^1].Score ? Stages.Count : run.CurIndex;

    /// <summary>Takes the points of a thing of the board. The answer counts them up on the event's tile.</summary>
    public Action<SceneObject> Collect(TableMergeItem thing)
    {
        var before = FullStages;
        AddScore(thing.value);
        var (score, full) = (TotalScore, FullStages);
        return tile => tile.Get<MergeStageTile>()!.UpdateText(score, thing.value, before, full, CountSeconds);
    }
}
