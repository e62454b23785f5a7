/// <summary>Lays out what the player has earned, a page after the other. When a page is taken, it flies to where it is kept.</summary>
public class UIPopupRewardController : UIWindowController, ISampled, IPictured
{
    const float animStep = 0.05f;
    const float waitTime = 0.1f;
    const float cellWidth = 138;

    /// <summary>The numbers of a page fade before the next one comes, or another reward.</summary>
    const float PageSeconds = 1.1f;

    /// <summary>How many cells have room side by side. More make two rows, as even as can be.</summary>
    const int MostInRow = 5;

    readonly List<RewardData> rewardDatas = [];
    readonly List<RewardData> showRewardDatas = [];
    SceneObject getRewardButton = null!;
    CommonRewardManager.CacheRewardData shown = new([], null, ShowRewardType.Common, null, null);
    bool animFinished;

    /// <summary>What the player has still to take, the present page first.</summary>
    internal List<ResData> Left { get; private set; } = [];

    /// <summary>The back key takes the rewards, too.</summary>
    public override bool OnBack()
    {
        OnClickGetReward();
        return true;
    }

    protected override void PrivateAwake()
    {
        isPlayDefaultAudio = false;
        for (var i = 1; i <= 8; i++)
        {
            rewardDatas.Add(RewardData.Of(GetItem($"Root/rewardGroup/reward{i}")!));
            rewardDatas[^1].SetActive(false);
        }
        getRewardButton = BindEvent("Root/getRward", action: _ => OnClickGetReward())!;
        getRewardButton.ActiveSelf = false;
    }

    /// <summary>Takes a <see cref="CommonRewardManager.CacheRewardData"/>.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is not [CommonRewardManager.CacheRewardData given])
            return;
        (shown, Left) = (given, [.. given.reward]);
        AudioManager.Instance.PlaySound(SoundId.RewardOpen);
        _animator!.Play(given.type switch
        {
            ShowRewardType.RoomBox => "appear",
            ShowRewardType.TaskBox => "appearCommon02",
            _ => "appearCommon",
        });
        if (given.reward.Count == 0)
            return;
        ShowPage();
        EventDispatcher.Instance.DispatchEventImmediately(EventEnum.REWARD_POPUP);
    }

    void ShowPage()
    {
        showRewardDatas.Clear();
        var count = Math.Min(Left.Count, rewardDatas.Count);
        var upper = count <= MostInRow ? count : (count + 1) / 2;
        for (var i = 0; i < count; i++)
        {
            var (cell, inRow) = (rewardDatas[i], i < upper ? upper : count - upper);
            cell.gameObject.Rect!.AnchoredPosition = new((i % upper - (inRow - 1) / 2f) * cellWidth, rewardDatas[i < upper ? 0 : ^1].gameObject.Rect!.AnchoredPosition.Y);
            cell.UpdateReward(Left[i]);
            showRewardDatas.Add(cell);
        }
        // Without a second row the panel needs no room for it.
        if (upper == count)
            GetItem("Root")!.Rect!.Height -= rewardDatas[0].gameObject.Rect!.Height;
    }

    /// <summary>Called by the clip that opens the window, at its end.</summary>
    internal void OnAnimationFinished() => StartRoutine(ShowCells());

    IEnumerator ShowCells()
    {
        if (showRewardDatas.Count > 0)
        {
            ShakeManager.Instance.ShakeMedium();
            foreach (var cell in showRewardDatas)
            {
                cell.SetActive(true);
                cell.PlayAnimation(UIAnimationConst.Appear);
                yield return Wait.Seconds(animStep);
            }
            yield return Wait.Seconds(waitTime);
        }
        animFinished = true;
        getRewardButton.ActiveSelf = true;
    }

    void OnClickGetReward()
    {
        if (!animFinished)
            return;
        animFinished = false;
        getRewardButton.ActiveSelf = false;
        if (Left.Count == shown.reward.Count)
            shown.clickGetCall?.Invoke();
        Left.RemoveRange(0, showRewardDatas.Count);
        FlyGameObjectManager.Instance.FlyObject(showRewardDatas, shown.resController);
        var isLast = Left.Count == 0;
        if (isLast && !CommonRewardManager.Instance.HasMore)
        {
            AnimCloseWindow(OnClosed);
            return;
        }
        foreach (var cell in showRewardDatas)
            cell.SetActive(false);
        After(PageSeconds, () =>
        {
            if (isLast)
            {
                AnimCloseWindow(OnClosed);
                return;
            }
            ShowPage();
            OnAnimationFinished();
        });
    }

    void OnClosed()
    {
        shown.animEndCall?.Invoke();
        CommonRewardManager.Instance.PopupCacheReward();
    }

    /// <summary>Rewards on their way to the currency bar.</summary>
    public static IEnumerable<Moment> Moments =>
    [
        new("home-rewards", static () =>
        {
            OpenSample();
            for (var frame = 0; frame < 90; frame++)
                Runtime.Current.Frame();
            UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupReward)!.OnBack();
        }) { Settles = 1.35 },
    ];

    public static void OpenSample() => CommonRewardManager.Instance.PopCommonReward([new(102, 250), new(201, 20), new(1003, 1), new(202, 3600)], CurrencyGroupManager.Instance.currencyController, autoAddRes: false);
}
