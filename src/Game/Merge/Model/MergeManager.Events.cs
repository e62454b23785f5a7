/// <summary>What merges leave for events, and the things that belong to them.</summary>
public partial class MergeManager
{
    /// <summary>Uses a thing up that an event collects. Answers what counts it up on the event's tile; null if it stays where it is.</summary>
    public Action<SceneObject>? Collect(int index)
    {
        if (!IsOpen(index)
            || Tables.GetItemConfig(GetBoardItem(index)!.Id) is not { } row
            || BoardThings.Instance.Of(row) is not { } thing
            || !thing.CanUse())
            return null;
        Report(MergeEventType.MergeItemChangeHarvest, row);
        RemoveBoardItem(index);
        var countUp = thing.Use(row);
        if (thing.Told is { } told)
            Report(told, row);
        return countUp;
    }

    /// <summary>Takes away what was collected for events that are over.</summary>
    public void TakeBackThings()
    {
        foreach (var (kind, thing) in BoardThings.Instance.All.Where(static one => one.Value.IsOver()))
            if (thing.Lines is not [])
                CheckReplace(thing.Lines, "ui_item_recycle_event_item", () => Note(thing, item => thing.Lines.Any(line => IsOfLine(item, line))));
            else if (AllItems.Any(item => IsOfType(item, kind)))
            {
                Note(thing, item => IsOfType(item, kind));
                RemoveAllItemByType(kind);
            }
    }

    void Note(BoardThing thing, Func<StorageMergeItem, bool> isLeaving)
    {
        var noted = thing.TakenBack?.Invoke();
        noted?.Clear();
        noted?.AddRange(Owned.Where(isLeaving).Select(static item => item.Id));
    }

    /// <summary>What a merge leaves in the nearest free cell; null for nothing.</summary>
    (int Cell, int Id)? FindBeside(int index, TableMergeItem made) =>
        FindEmptyGrid(index) is >= 0 and var cell && MergeFinds.Instance.After(made) is > 0 and var found ? (cell, found) : null;
}
