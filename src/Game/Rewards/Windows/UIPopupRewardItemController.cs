/// <summary>A row of things that the player already has.</summary>
public class UIPopupRewardItemController : UIWindowController, ISampled
{
    /// <summary>
    /// Template cell, kept hidden; OnOpenWindow copies it once per listed reward.
    /// </summary>
    SceneObject _rewardItem = null!;
    Action? _claimBtnCallBack;

    /// <summary>
    /// Arguments travel by position: OnOpenWindow reads the rewards at index 0 and the callback at
    /// index 1, so both orders must match.
    /// </summary>
    public static UIPopupRewardItemController? Show(List<ResData> rewards, Action? callback = null) =>
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupRewardItem, rewards, callback) as UIPopupRewardItemController;

    public override void ClickUIMask() => AnimCloseWindow(_claimBtnCallBack);

    protected override void PrivateAwake()
    {
        _rewardItem = GetItem("Root/Scroll View/Viewport/Content/RewardGroup/Horizontal/Item")!;
        _rewardItem.ActiveSelf = false;
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        // A missing or null callback is allowed here, whereas the list at index 0 is required.
        _claimBtnCallBack = objs.ElementAtOrDefault(1) as Action;
        foreach (var reward in ResData.AddUp((List<ResData>)objs[0]!))
        {
            // The template is inactive, so the copy is switched on explicitly.
            var cell = _rewardItem.Copy(_rewardItem.Parent);
            cell.ActiveSelf = true;
            var data = RewardData.Of(cell);
            data.UpdateReward(reward);
            // Runs after UpdateReward so that resources end with their Reward icon.
            if (data.image != null && UserData.Instance.IsResource(reward.id))
                data.image.Sprite = UserData.GetResourceIcon(reward.id, UserData.ResourceSubType.Reward);
        }
    }

    public static void OpenSample() => Show([new(101, 20), new(1003, 1)]);
}
