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

    /// <summary>The last stage is full.</summary>
    public bool IsMax() => Stages.Count > 0 && CurIndex == Stages.Count - 1 && TotalScore >= Stages[^1].Score;

    public EventStage? GetIndexData(int index) => Stages.ElementAtOrDefault(index);

    /// <summary>
    /// Adds points. They lead one stage further at most, also if there are enough for more. The last stage begins empty, and no
    /// point counts that is too much for it.
    /// </summary>
    public void AddScore(int score)
    {
        TotalScore += score;
        if (GetIndexData(CurIndex) is not { } stage)
            return;
        if (TotalScore >= stage.Score && CurIndex < Stages.Count - 1)
            CurIndex++;
        if (CurIndex == Stages.Count - 1)
            TotalScore = Math.Min(TotalScore, stage.Score);
    }

    /// <summary>Takes the points of a thing of the board. The answer counts them up on the event's tile.</summary>
    public Action<SceneObject> Collect(TableMergeItem thing)
    {
        var before = CurIndex;
        AddScore(thing.value);
        var (score, index) = (TotalScore, CurIndex);
        return tile => tile.Get<MergeStageTile>()!.UpdateText(score, thing.value, before, index, CountSeconds);
    }
}
