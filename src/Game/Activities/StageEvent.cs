/// <summary>An event whose points fill one stage after the other.</summary>
public abstract class StageEvent<T, TRecord> : TimedEvent<T, TRecord>, IStageEvent where T : StageEvent<T, TRecord>, new() where TRecord : StorageBase, IStageProgress, new()
{
    const float CountSeconds = 0.3f;

    public int CurIndex
    {
        get => Record.CurIndex;
        private set => Record.CurIndex = value;
    }

    public int TotalScore
    {
        get => Record.TotalScore;
        private set => Record.TotalScore = value;
    }

    protected abstract IReadOnlyList<EventStage> Stages { get; }

    /// <summary>How many stages are full.</summary>
    public int FullStages => IsMax() ? Stages.Count : CurIndex;

    /// <summary>The last stage is full.</summary>
    public bool IsMax() => Stages.Count > 0 && CurIndex == Stages.Count - 1 && TotalScore >= Stages[^1].Score;

    public EventStage? GetIndexData(int index) => Stages.ElementAtOrDefault(index);

    /// <summary>Adds points, which may fill several stages. None counts that is too much for the last one.</summary>
    public void AddScore(int score)
    {
        TotalScore += score;
        if (Stages.Count == 0)
            return;
        TotalScore = Math.Min(TotalScore, Stages[^1].Score);
        while (CurIndex < Stages.Count - 1 && TotalScore >= Stages[CurIndex].Score)
            CurIndex++;
    }

    /// <summary>Takes the points of a thing of the board. The answer counts them up on the event's tile.</summary>
    public Action<SceneObject> Collect(TableMergeItem thing)
    {
        var before = FullStages;
        AddScore(thing.value);
        var (score, full) = (TotalScore, FullStages);
        return tile => tile.Get<MergeStageTile>()!.UpdateText(score, thing.value, before, full, CountSeconds);
    }
}
