/// <summary>An event on the table over the board whose points fill one stage after the other.</summary>
public abstract class MergeStageTile : MergeEventTile
{
    protected abstract IStageEvent Event { get; }

    /// <summary>The stage that is shown; while points come in, it may be over already.</summary>
    protected EventStage? Shown { get; private set; }

    public override void InitUI()
    {
        if (Event.GetIndexData(Event.CurIndex) is not { } stage)
            return;
        Shown = stage;
        var from = BaseOf(Event.CurIndex);
        ShowValue(Event.TotalScore - from, stage.Score - from);
    }

    /// <summary>Counts up by points that the event has already, at most to the end of the stage in which they came.</summary>
    /// <param name="newScore">All points with the new ones.</param>
    /// <param name="wereFull">How many stages were full before they came, and <paramref name="areFull"/> after.</param>
    public void UpdateText(int newScore, int subNum, int wereFull, int areFull, float time, Action? callBack = null)
    {
        PlayHappy();
        var from = BaseOf(wereFull);
        var size = (Event.GetIndexData(wereFull)?.Score ?? from) - from;
        Tweens.Count(Math.Max(0, newScore - subNum - from), Math.Clamp(newScore - from, 0, size), time, now => ShowValue((int)now, size))
            .Of(this).WhenDone(() => OnCounted(wereFull, areFull, callBack));
    }

    protected abstract void ShowValue(int done, int all);

    /// <summary>The new points are shown, and with them the stages that they filled.</summary>
    protected abstract void OnCounted(int wereFull, int areFull, Action? callBack);

    int BaseOf(int index) => Event.GetIndexData(index - 1)?.Score ?? 0;
}
