/// <summary>All levels of the tidying game, from which the player picks one.</summary>
public class UIPopupGameTabulationController : UIWindowController
{
    const float SecondsBetweenLooks = 0.1f;

    readonly List<UITabulationItem> _items = [];

    protected override void PrivateAwake() => Repeat(nameof(UITabulationItem.ShowDownload), 0, SecondsBetweenLooks, () => _items.ForEach(static item => item.ShowDownload()));

    protected override void OnOpenWindow(params object?[] objs)
    {
        _items.Clear();
        var list = GetItem("Root/Scroll View")!;
        // One more shelf, without a level, tells that there will be others.
        list.ShowRows([.. MakeoverConfigManager.Instance.levelList, null], (row, level) =>
        {
            var item = row.GetOrAdd<UITabulationItem>();
            item.Init(level, Play);
            _items.Add(item);
        });
        StartRoutine(ScrollToNext(list.Get<ScrollArea>()!));
    }

    /// <summary>Lets the first level that is not finished be seen, with the one before it at the top.</summary>
    IEnumerator ScrollToNext(ScrollArea list)
    {
        yield return Wait.FrameEnd;
        var next = MakeoverConfigManager.Instance.levelList.ToList().FindIndex(1, static level => !MakeoverModel.Instance.IsFinish(level));
        if (next > 0)
            CommonUtils.ScrollTo(list, _items[next - 1].Object);
    }

    void Play(TableMoLevel level)
    {
        GuideSubSystem.Instance.FinishCurrent(GuideTargetType.AsmrPlay, $"{level.id}");
        MakeoverModel.Play(level);
        AnimCloseWindow();
    }
}
