/// <summary>A chest on the bar of points, and the bubble that tells what it holds.</summary>
public class TaskCenterRewardData
{
    readonly SceneObject _objClose, _objOpen, _objBubble;
    readonly TableDailyReward _config;

    public TaskCenterRewardData(SceneObject slot, TableDailyReward config, Action<TaskCenterRewardData> clicked)
    {
        _config = config;
        _objClose = slot.Find("Close")!;
        _objOpen = slot.Find("Open")!;
        _objBubble = slot.Find("BubbleGroup")!;
        slot.Find("Num")!.GetOrAdd<LocalizeText>().SetText($"{config.score}");
        slot.Get<Button>()!.Clicked += () => clicked(this);
        var (cell, row) = (_objBubble.Find("Icon1")!, _objBubble.Find("Row")!);
        foreach (var reward in CustomTaskModel.RewardsOf(config))
        {
            var copy = cell.Copy(row);
            copy.ActiveSelf = true;
            copy.Get<Image>()!.Sprite = UserData.GetResourceIcon(reward.id);
            copy.Find("Text")!.GetOrAdd<LocalizeText>().SetText(RewardData.AmountText(reward.id, reward.count));
        }
    }

    public int Id => _config.id;

    public void ShowBubble(bool show) => _objBubble.ActiveSelf = show;

    /// <summary>Shows the chest as it is with so many points: closed, rattling because it can be opened, or open.</summary>
    public void Show(CustomTaskModel.TaskCenterType type, int score)
    {
        var isTaken = CustomTaskModel.Instance.IsGetBoxReward(type, Id);
        (_objClose.ActiveSelf, _objOpen.ActiveSelf) = (!isTaken, isTaken);
        var (animator, clip) = (_objClose.Get<Animator>()!, score >= _config.score ? "hint" : "normal");
        if (animator.Current?.Name != clip)
            animator.Play(clip);
    }
}
