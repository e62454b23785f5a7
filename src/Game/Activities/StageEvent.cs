/// <summary>An event whose points fill one stage after the other.</summary>
public abstract class StageEvent<T, TRecord> : TimedEvent<T, TRecord>, IStageEvent where T : StageEvent<T, TRecord>, new() where TRecord : StorageBase, new()
{
    public abstract int CurIndex { get; }
    public abstract int TotalScore { get; }

    protected abstract IReadOnlyList<EventStage> Stages { get; }

    /// <summary>The last stage is full.</summary>
    public bool IsMax() => Stages.Count > 0 && CurIndex == Stages.Count - 1 && TotalScore >= Stages[^1].Score;

    public EventStage? GetIndexData(int index) => Stages.ElementAtOrDefault(index);
}
