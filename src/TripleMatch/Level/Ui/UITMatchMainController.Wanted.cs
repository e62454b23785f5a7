namespace TMatch;

public sealed partial class UITMatchMainController
{
    readonly List<UITMatchMainTaskItem> tasks = [];

    /// <summary>The cards of what is still wanted, from the left.</summary>
    public IReadOnlyList<UITMatchMainTaskItem> Tasks => tasks;

    void InitTask()
    {
        var content = GetItem("Root/TaskGroup/Task/Viewport/Content")!;
        var template = content.Find("TaskItem")!;
        template.ActiveSelf = false;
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
            for (var i = 0; i < tasks.Count; i++)
                tasks[i].RefreshPos(PlaceOf(i));
        }
        if (tasks.Count == 0)
            EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_TARGET_FINISH);
    }

    float PlaceOf(int index) => tasks[index].Width * (index + 0.5f);
}
