/// <summary>Asks whether a thing that took some work shall really be sold.</summary>
public class UIPopupMergeWarningController : UIWindowController, ISampled
{
    /// <summary>Called when the player agrees.</summary>
    public Action? OnSellItem { get; set; }

    public void InitPackageUnit(TableMergeItem config)
    {
        GetItem("Root/ContentGroup/MergePackageUnit")!.GetOrAdd<MergePackageUnit>().SetItemInfomation(config, MergePackageUnitType.warning);
        GetItem<LocalizeText>("Root/ContentGroup/Name").SetTerm(config.name_key);
        GetItem<LocalizeText>("Root/ContentGroup/SellButton/Price/Text").SetText(Utils.FormatNumber(config.sold_gold));
    }

    protected override void PrivateAwake()
    {
        BindClick("Root/ContentGroup/Button", _ => AnimCloseWindow());
        BindClick("Root/ContentGroup/SellButton", _ =>
        {
            CloseWindowWithinUIMgr(destroy: true);
            OnSellItem?.Invoke();
        });
    }

    public static void OpenSample()
    {
        MergeManager.Instance.SetNewBoardItem(41, 1006, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        UIManager.Instance.OpenHomeWindow<UIPopupMergeWarningController>(UINameConst.UIPopupMergeWarning)?.InitPackageUnit(GameConfigManager.Instance.GetItemConfig(1006)!);
    }
}
