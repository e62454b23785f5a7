namespace TMatch;

public sealed partial class UITMatchMainController
{
    readonly List<UITMatchMainTaskItem> tasks = [];

    /// <summary>The cards of what is still wanted, from the left.</summary>
    public IReadOnlyList<UITMatchMainTaskItem> Tasks => tasks;

    SceneObject Row => GetItem("Root/TaskGroup/Task/Viewport/Content")!;

    void InitTask()
    {
        var content = Row;
        var template = content.Find("TaskItem")!;
        var (ids, counts) = (Level.layoutCfg.targetItemId, Level.layoutCfg.targetItemCnt);
        for (var i = 0; i < ids.Length; i++)
            tasks.Add(new(template.Copy(content), TMatchConfigManager.Instance.GetItem(ids[i])!, counts[i]));
        var width = template.Rect!.Width;
        content.Rect!.Width = width * tasks.Count;
        for (var i = 0; i < tasks.Count; i++)
            tasks[i].DoMoveAndShowTransationAni(PlaceOf(i), i);
        events.Add<TMatchTripleEvent>(taken => OnTriple(taken).WrapErrors());
    }

    async Task OnTriple(TMatchTripleEvent taken)
    {
        if (tasks.Find(task => task.itemCfg.id == taken.id) is not { } card)
            return;
        card.SetCount(card.cnt + taken.deltaCnt);
        if (card.cnt <= 0)
        {
            tasks.Remove(card);
            await card.Destory();
            if (!this.Exists())
                return;
            CloseUp();
        }
        if (tasks.Count == 0)
            EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_TARGET_FINISH);
    }

    /// <summary>The cards that are left move together around the middle.</summary>
    void CloseUp()
    {
        var row = Row;
        var gap = row.Rect!.Width - tasks.Sum(static task => task.Width);
        row.Rect.Width -= gap;
        foreach (var card in row.Children)
            card.LocalPosition -= new Vector3(gap / 2, 0, 0);
        for (var i = 0; i < tasks.Count; i++)
            tasks[i].RefreshPos(PlaceOf(i));
    }

    float PlaceOf(int index) => tasks[index].Width * (index + 0.5f);
}
