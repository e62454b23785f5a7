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
    /// <param name="oldIndex">The stage before they came, and <paramref name="curIndex"/> the one after.</param>
    public void UpdateText(int newScore, int subNum, int oldIndex, int curIndex, float time, Action? callBack = null)
    {
        PlayHappy();
        var hasAdvanced = oldIndex < curIndex;
        var index = hasAdvanced ? oldIndex : curIndex;
        var from = BaseOf(index);
        var size = (Event.GetIndexData(index)?.Score ?? from) - from;
        Tweens.Count(Math.Max(0, newScore - subNum - from), hasAdvanced ? size : Math.Max(0, newScore - from), time, now => ShowValue((int)now, size))
            .Of(this).WhenDone(() => OnCounted(hasAdvanced, callBack));
    }

    protected abstract void ShowValue(int done, int all);

    /// <summary>The new points are shown.</summary>
    protected abstract void OnCounted(bool hasAdvanced, Action? callBack);

    int BaseOf(int index) => Event.GetIndexData(index - 1)?.Score ?? 0;
}
