/// <summary>One film, one present.</summary>
public class UIPopupDiamondRewardController : UIWindowController, ISampled
{
    const string Place = ADConstDefine.RV_BALLOON;

    public static void ShowUI() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupDiamondReward);

    protected override void PrivateAwake()
    {
        if (AdConfigHandle.Instance.GetBonus(Place, isUpdateIndex: false) is [var present, ..])
            GetItem("Root/RewardGroup")!.ShowWares([present.id], [present.count]);
        UIAdRewardButton.Create(Place, UIAdRewardButton.ButtonStyle.Disable, GetItem("Root/ButtonRv")!, isWatched =>
        {
            if (isWatched)
                AnimCloseWindow();
        }, isOutReward: false);
    }

    public static void OpenSample() => ShowUI();
}
