namespace TMatch;

/// <summary>Which week a <see cref="WeeklyChallengeLockView"/> is about.</summary>
public sealed class WeeklyChallengeViewParam : UIViewParam
{
    public int expectWeekId;

    /// <summary>The player has come far enough, and waits for the week.</summary>
    public bool disableUnlockText;
}

/// <summary>What waits in the last buoy of a week to which the player cannot go now.</summary>
[AssetAddress("TMatch/Prefabs/UIWeekChallengeLock")]
public sealed class WeeklyChallengeLockView : WeekPopup, ISampled
{
    [ComponentBinder("Root/MiddleGruop/TipsText")] LocalizeText unlockText = null!;

    public static void OpenSample() => UIViewSystem.Instance.Open<WeeklyChallengeLockView>(new WeeklyChallengeViewParam { expectWeekId = 1 });

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        var week = (WeeklyChallengeViewParam)param!;
        ShowGreatReward(TMatchConfigManager.Instance.GetWeeklyChallengeRewards(week.expectWeekId));
        unlockText.SetTerm("UI_weekchallenge_2", WeeklyChallengeModel.Unlock);
        unlockText.Object.ActiveSelf = !week.disableUnlockText;
    }
}
