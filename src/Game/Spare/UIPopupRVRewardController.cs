/// <summary>Presents on a row, one for each film of the day. It never comes up by itself.</summary>
public class UIPopupRVRewardController : UIWindowController, ISampled
{
    const string coolTimeKey = "RvRewardCookTimeKey";
    const int Slots = 3;

    /// <summary>How far the player is. Another day begins anew.</summary>
    public static int RvRewardId
    {
        get => CoolingTimeManager.Instance.IsCooling(CoolingTimeManager.CDType.OtherDay, coolTimeKey) ? Saved.Home.RvRewardId : Saved.Home.RvRewardId = 0;
        set
        {
            Saved.Home.RvRewardId = value;
            CoolingTimeManager.Instance.UpdateCoolTime(CoolingTimeManager.CDType.OtherDay, coolTimeKey, Time.DeviceMilliseconds);
        }
    }

    protected override void PrivateAwake()
    {
        ShowSlots(this);
        this.PayWithFilms(GetItem("Root/ButtonRv")!, ADConstDefine.RV_BALLOON, () =>
        {
            RvRewardId = Math.Min(Slots, RvRewardId + 1);
            ShowSlots(this);
        });
    }

    /// <summary>Shows the row and how far the player is.</summary>
    internal static void ShowSlots(UIWindow window)
    {
        var present = AdConfigHandle.Instance.GetBonus(ADConstDefine.RV_BALLOON, isUpdateIndex: false) is [var first, ..] ? first : new(102, 1);
        window.Object.Find("Root/RewardGroup")!.ShowRows([.. Enumerable.Range(0, Slots)], (cell, index) =>
        {
            WareCell.Show(cell, present.id, present.count);
            cell.GetOrAdd<UIPopupRVRewardItem>().UpdateProgress(index, RvRewardId);
        });
        window.Object.Find("Root/Way/Bar")!.Get<Slider>()!.Value = (float)RvRewardId / Slots;
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupRVReward);
}

/// <summary>The same row to look at, without a film.</summary>
public class UIPopupGoldenRewardController : UIWindowController, ISampled
{
    protected override void PrivateAwake() => UIPopupRVRewardController.ShowSlots(this);

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupGoldenReward);
}

/// <summary>A present on the row: passed, next, or still ahead.</summary>
public class UIPopupRVRewardItem : Component
{
    public enum RewardType { None, Normal, Finish, Lock }

    public RewardType rewardType { get; private set; }

    public void UpdateProgress(int getIndex, int progress)
    {
        rewardType = getIndex == progress ? RewardType.Normal : getIndex > progress ? RewardType.Lock : RewardType.Finish;
        Object.Find("UIBgFinish")!.ActiveSelf = rewardType == RewardType.Finish;
        Object.Find("UIBgLock")!.ActiveSelf = rewardType == RewardType.Lock;
        Object.Find("Tip/Text")!.Get<Label>()!.Text = $"x{getIndex - progress + 1}";
    }

    /// <summary>Says for a moment how many films it still takes.</summary>
    public void ShowUIBoubble()
    {
        if (rewardType != RewardType.Finish)
            Object.Find("Tip")!.Get<Animator>()!.Play(UIAnimationConst.Appear);
    }

    protected override void Created() => Object.Find("Tap")!.Get<Button>()!.Clicked += ShowUIBoubble;
}
