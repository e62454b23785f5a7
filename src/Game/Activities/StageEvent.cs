/// <summary>An event whose points fill one stage after the other.</summary>
public abstract class StageEvent<T> : ActivityEntityBase<T>, IStageEvent where T : StageEvent<T>, new()
{
    List<EventStage> stages = [];

    public abstract int CurIndex { get; }
    public abstract int TotalScore { get; }

    /// <summary>The name of its table.</summary>
    protected abstract string Table { get; }

    /// <summary>The last stage is full.</summary>
    public bool IsMax() => stages.Count > 0 && CurIndex == stages.Count - 1 && TotalScore >= stages[^1].Score;

    public EventStage? GetIndexData(int index) => stages.ElementAtOrDefault(index);

    public override void InitFromServerData(ResActivity activity)
    {
        stages = new TableDocument(activity.Config).Rows<EventStage>(Table) ?? [];
        base.InitFromServerData(activity);
    }
}
