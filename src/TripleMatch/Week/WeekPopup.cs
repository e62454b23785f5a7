namespace TMatch;

/// <summary>Base of the windows of the bottle post. Each shows what waits in the last buoy.</summary>
public abstract class WeekPopup : UIPopup
{
    [ComponentBinder("NumberText", "CoinGroup")] LocalizeText grandText = null!;

    protected sealed override Action EmptyCloseAction => CloseOnClick;

    protected static WeeklyChallengeModel Week => WeeklyChallengeController.Instance.model;

    /// <summary>Makes the player one who has got half way through a week.</summary>
    protected static void BeginSample()
    {
        var save = Saved.TMatch.WeeklyChallenge;
        (save.CurWeekId, save.CurLevel, save.CurClaimCnt) = (1, 5, 4);
        save.CurCollectItemNum = Week.GetCurWeekRewards().Take(4).Sum(static step => step.collectNum) + 9;
    }

    protected void ShowGreatReward(IEnumerable<WeeklyChallengeReward> steps) =>
        grandText.SetText(steps.FirstOrDefault(static step => step.rewardHugeShow == 1) is { } great ? Utils.FormatCount(great.rewardCnt) : "");

    [ComponentBinder("CloseButton")]
    protected void CloseOnClick() => UIViewSystem.Instance.Close(GetType());

    [ComponentBinder("ContinueButton")]
    internal void ContinueOnClick() => CloseOnClick();
}

/// <summary>A window of the week that runs: how long it still does, and how far the bottles are.</summary>
public abstract class RunningWeekPopup : WeekPopup
{
    [ComponentBinder("TimeText")] LocalizeText timeText = null!;
    [ComponentBinder("TaskSlider")] SceneObject taskSlider = null!;
    [ComponentBinder("Icon", "MiddleGruop")] Image icon = null!;
    WeeklyChallenge shown = null!;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        ShowGreatReward(Week.GetCurWeekRewards());
        AddChildView<WeeklyChallengeProgressView>(taskSlider);
        shown = Week.GetCurWeeklyChallengeCfg()!;
        icon.Sprite = ItemModel.Instance.GetItemSprite(shown.collectItemId, isSmall: true);
        ShowTime();
        Repeat(nameof(ShowTime), 1, 1, ShowTime);
    }

    void ShowTime()
    {
        timeText.SetText(Week.GetCurWeekLeftTimeString());
        // The next week has other rewards.
        if (Week.GetCurWeeklyChallengeCfg() != shown)
            CloseOnClick();
    }
}
