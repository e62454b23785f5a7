namespace TMatch;

/// <summary>What a <see cref="WeeklyChallengeGetRewardView"/> shows.</summary>
public sealed class WeeklyChallengeGetRewardViewParam : UIViewParam
{
    public required WeeklyChallengeItemViewParam curItem;

    /// <summary>What the bottles go to next; null after the last one.</summary>
    public WeeklyChallengeItemViewParam? nextItem;

    /// <summary>Where rewards come from, and where the next one goes.</summary>
    public required SceneObject src;

    /// <summary>Runs once, however the window closes.</summary>
    public Action? finish;
}

/// <summary>The bottles have reached a buoy: shows what the player got for it, and what comes next.</summary>
[AssetAddress("TMatch/Prefabs/UICommonWeeklyChallegeReward")]
public sealed class WeeklyChallengeGetRewardView : UIView, ISampled
{
    const float LargeScale = 1.81f, FlySeconds = 0.5f, ShrinkSeconds = 0.2f, ShadeSeconds = 0.1f;

    static readonly Color shade = new(0, 0, 0, 0.6745098f);

    [ComponentBinder("Root/RewardGroup/Root")] SceneObject root = null!;
    [ComponentBinder("RewardItem")] SceneObject rewardItem = null!;
    [ComponentBinder("ContinueButton")] Button continueButton = null!;
    WeeklyChallengeGetRewardViewParam derivedParam = null!;
    WeeklyChallengeItemView rewardView = null!;

    /// <summary>What the player got.</summary>
    ItemData Reward => derivedParam.curItem.buffData ?? derivedParam.curItem.data;

    /// <summary>What can be pressed comes when the reward is there.</summary>
    protected override string ShowAnimationName => "wait";

    public static void OpenSample() => UIViewSystem.Instance.Open<WeeklyChallengeGetRewardView>(new WeeklyChallengeGetRewardViewParam
    {
        curItem = new() { data = new((int)ResourceId.TMMagnet, 2) },
        src = UIRoot.Instance.mRoot,
    });

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        derivedParam = (WeeklyChallengeGetRewardViewParam)param!;
        rewardView = AddChildView<WeeklyChallengeItemView>(rewardItem, derivedParam.curItem);
        continueButton.Interactable = false;
        StartRoutine(Appear());
    }

    protected override Task OnViewClose()
    {
        ShowCount();
        derivedParam.finish?.Invoke();
        return base.OnViewClose();
    }

    IEnumerator Appear()
    {
        FlyEffectManager.Instance.Fly(derivedParam.src, root, rewardItem, duration: FlySeconds, needInstantiate: false, scaleTo: LargeScale);
        Object.Get<Image>()!.TintTo(shade, ShadeSeconds);
        yield return Wait.Seconds(FlySeconds);
        continueButton.Interactable = true;
    }

    [ComponentBinder("ContinueButton")]
    internal void CliamOnClick()
    {
        continueButton.Interactable = false;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventChallengeChestGetTm, $"{Reward.id}", $"{Reward.cnt}", $"{WeeklyChallengeController.Instance.model.CurLevel}");
        ShowCount();
        StartRoutine(Leave());
    }

    /// <summary>Where it is counted, the player sees it now.</summary>
    void ShowCount()
    {
        if (TMatchShopConfigManager.Instance.GetItem(Reward.id) is { } row && CommonUtils.GetResouceId(row) is not ResourceId.None and var resource)
            EventDispatcher.Instance.DispatchEvent(new ResChangeEvent(resource, ResHostUI.None, 0));
    }

    IEnumerator Leave()
    {
        if (derivedParam.nextItem is { } next)
        {
            yield return rewardItem.ScaleTo(0, ShrinkSeconds);
            rewardView.Refresh(next);
            rewardItem.ScaleTo(LargeScale, ShrinkSeconds);
            _animator!.Play("switch");
            yield return Wait.Seconds(FlySeconds);
            Object.Get<Image>()!.TintTo(Color.Clear, ShadeSeconds);
            FlyEffectManager.Instance.Fly(root, derivedParam.src, rewardItem, duration: FlySeconds, needInstantiate: false, scaleFrom: LargeScale);
            yield return Wait.Seconds(FlySeconds);
        }
        UIViewSystem.Instance.Close<WeeklyChallengeGetRewardView>();
    }
}
