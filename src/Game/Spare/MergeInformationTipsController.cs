/// <summary>Shows all levels of a thing's line at a glance. What the player has not seen yet is a question mark.</summary>
public class MergeInformationTipsController : UIWindowController, ISampled
{
    bool isInit;

    /// <summary>Shows the line of a thing. Only the first call counts.</summary>
    public void SetTipsInfo(int id)
    {
        if (isInit || GameConfigManager.Instance.GetItemConfig(id) is not { } config)
            return;
        isInit = true;
        GetItem<LocalizeText>("Root/Title/Text").SetTerm(config.name_key);
        var list = GetItem("Root/ContentGroup/Scroll View/Viewport/Content")!;
        foreach (var item in GameConfigManager.Instance.GetMergeInLineItems(config.in_line) ?? [config])
            MergePackageUnit.Make(list).SetItemInfomation(item, MergePackageUnitType.warning);
    }

    protected override void PrivateAwake() => BindClick("Root/ContentGroup/Button", _ => AnimCloseWindow());

    public static void OpenSample()
    {
        MergeManager.Instance.SetNewBoardItem(41, 1006, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        UIManager.Instance.OpenHomeWindow<MergeInformationTipsController>(UINameConst.MergeInformationTips)?.SetTipsInfo(1006);
    }
}
