namespace TMatch;

/// <summary>All wanted things were found in time.</summary>
[AssetAddress("TMatch/Prefabs/UISettlementSuccess")]
public sealed class UITMatchWinController : UIPopup
{
    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        SetClickListener("Root/PlayButton", CloseOnClick);
        SetClickListener("Root/CloseButton", CloseOnClick);
    }

    protected override void OnBackButtonCallBack() => CloseOnClick();

    static void CloseOnClick()
    {
        UIViewSystem.Instance.Close<UITMatchWinController>();
        SceneFsm.mInstance.ExitTM();
    }
}
