namespace TMatch;

/// <summary>How far the bottles are on their way to the next reward.</summary>
public sealed class WeeklyChallengeProgressView : UIView
{
    const float MoveSeconds = 0.2f;

    [ComponentBinder("PlanText")] LocalizeText planText = null!;
    [ComponentBinder("TargetIcon/Icon")] Image targetIcon = null!;
    [ComponentBinder("TargetIcon/Double")] SceneObject twice = null!;
    [ComponentBinder("TargetIcon/TagImage")] SceneObject tagImage = null!;
    [ComponentBinder("TargetIcon/TagImage/NumberText")] LocalizeText targetIconBuffTime = null!;
    [ComponentBinder("RewardGroup")] SceneObject rewardGroup = null!;
    WeeklyChallengeItemView? rewardView;

    /// <summary>Where bottles arrive.</summary>
    public SceneObject Goal => targetIcon.Object;

    /// <summary>What the bottles are on their way to.</summary>
    public SceneObject Reward => rewardGroup;

    protected override bool IsChildView => true;

    static WeeklyChallengeModel Week => WeeklyChallengeController.Instance.model;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        Refresh();
        Repeat(nameof(ShowBuff), 1, 1, ShowBuff);
    }

    public void Refresh()
    {
        if (Week.GetCurWeeklyChallengeCfg() is not { } week || Week.GetCurLevelReward() is not { } step)
        {
            Object.ActiveSelf = false;
            return;
        }
        targetIcon.Sprite = ItemModel.Instance.GetItemSprite(week.collectItemId, isSmall: true);
        Object.Get<Slider>()!.Value = Week.GetCurLevelProgress();
        planText.SetText($"{Week.GetCurLevelCollectNum()}/{step.collectNum}");
        if (rewardView == null)
            rewardView = AddChildView<WeeklyChallengeItemView>(rewardGroup, Week.Show(step));
        else
            rewardView.Refresh(Week.Show(step));
        ShowBuff();
    }

    /// <summary>Moves from a number of bottles to where they are now.</summary>
    public async Task MoveFrom(int before)
    {
        var (slider, needed) = (Object.Get<Slider>()!, Week.GetCurLevelReward()!.collectNum);
        slider.Value = (float)before / needed;
        _ = Tweens.Count(before, Week.GetCurLevelCollectNum(), MoveSeconds, count => planText.SetText($"{count}/{needed}")).Of(this);
        await slider.SlideTo(Week.GetCurLevelProgress(), MoveSeconds);
    }

    /// <summary>Whether every bottle counts twice, and for how long.</summary>
    void ShowBuff()
    {
        var left = UnlimitItemModel.Instance.UnlimitedItemLeftTime(ItemType.TMWeeklyChallengeBuff);
        twice.ActiveSelf = tagImage.ActiveSelf = left > 0;
        targetIconBuffTime.SetText(CommonUtils.FormatPropItemTime(left));
    }
}
