namespace TMatch;

/// <summary>The week's bottles, as a part of the window before a level.</summary>
public sealed class UITMatchLevelPrepareWeeklyChallengeView : UIView
{
    /// <summary>The bar lets nothing through beyond these parts of it.</summary>
    const float LeastFill = 0.1f, MostFill = 0.9f;

    [ComponentBinder("Icon")] Image icon = null!;
    [ComponentBinder("Fill")] Image fill = null!;
    [ComponentBinder("TimeText")] LocalizeText timeText = null!;
    [ComponentBinder("DoubleGroup")] SceneObject doubleGroup = null!;
    [ComponentBinder("BuffTimeText")] LocalizeText buffTimeText = null!;

    protected override bool IsChildView => true;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        var week = WeeklyChallengeController.Instance.model;
        Object.ActiveSelf = global::WeeklyChallengeModel.Instance.IsOpened() && week.IsUnlock(isDependentActivity: true) && week.HasBegun && !week.IsClaimedAll();
        if (!Object.ActiveSelf)
            return;
        icon.Sprite = ItemModel.Instance.GetItemSprite(week.GetCurWeeklyChallengeCfg()!.collectItemId, isSmall: true);
        fill.FillAmount = float.Lerp(LeastFill, MostFill, week.GetCurLevelProgress());
        Repeat(nameof(ShowTime), 0, 1, ShowTime);
    }

    void ShowTime()
    {
        var twice = UnlimitItemModel.Instance.UnlimitedItemLeftTime(ItemType.TMWeeklyChallengeBuff);
        timeText.SetText(WeeklyChallengeController.Instance.model.GetCurWeekLeftTimeString());
        doubleGroup.ActiveSelf = twice > 0;
        buffTimeText.SetText(CommonUtils.FormatPropItemTime(twice));
    }
}
