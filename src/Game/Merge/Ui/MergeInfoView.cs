using static UINameConst;

/// <summary>Explains things of the board wherever one is shown: boxes by what may be in them, all others by their line.</summary>
public class MergeInfoView : Singleton<MergeInfoView>
{
    /// <summary>Stands for every box that the shop sells.</summary>
    const int ShopBox = 60000;

    /// <summary>Something lies over the board that a pointer to a cell would seem to mean. Hints and short words do not count.</summary>
    static bool IsBoardCovered => UIManager.Instance.GetTopPopUp() is not (null or MergeResourceController or MergeBoardFullController or UIGuidePortraitController);

    /// <summary>Opens the window of a thing; false for none. One opened from another one's window leads back to it, once.</summary>
    /// <param name="closeAction">Runs once the player has closed it.</param>
    /// <param name="isShowGetResource">Offers to show where the thing comes from, if nothing else covers the board.</param>
    /// <param name="isShowProbability">Tells how likely each thing in a box is.</param>
    public bool OpenMergeInfo(TableMergeItem? config, Action? closeAction = null, bool isShowGetResource = false, bool isShowProbability = false)
    {
        if (config == null)
            return false;
        var (closing, atLast) = (closeAction, closeAction);
        if (UIManager.Instance.GetOpenedWindowByPath<UIPopupMergeInformationController>(UIPopupMergeInformation) is { mergeId: > 0 } shown && shown.mergeId != config.id)
        {
            var (id, withSources, asked) = (shown.mergeId, shown.IsResourcesActive(), shown.Asked);
            closing = () =>
            {
                OpenMergeInfo(id, asked, withSources);
                closeAction?.Invoke();
            };
            atLast ??= asked;
        }
        CloseAllMergeInfo();
        isShowGetResource &= !IsBoardCovered;
        if (!MergeManager.IsBox(config))
        {
            var window = UIManager.Instance.OpenHomeWindow<UIPopupMergeInformationController>(UIPopupMergeInformation);
            window?.SetInfomations(config, closing, isShowGetResource);
            window?.Asked = atLast;
        }
        else
            UIManager.Instance.OpenHomeWindow<UIPopupMergeInformationExplainController>(UIPopupMergeInformationExplain)
                ?.SetInfomations(config.type == (int)MergeItemType.flashsaleBox ? GameConfigManager.Instance.GetItemConfig(ShopBox) ?? config : config, closing, isShowProbability);
        return true;
    }

    public bool OpenMergeInfo(int mergeConfigId, Action? closeAction = null, bool isShowGetResource = false, bool isShowProbability = false) =>
        OpenMergeInfo(GameConfigManager.Instance.GetItemConfig(mergeConfigId), closeAction, isShowGetResource, isShowProbability);

    public void CloseAllMergeInfo()
    {
        UIManager.Instance.CloseWindow(UIPopupMergeInformation);
        UIManager.Instance.CloseWindow(MergeInformationTips, destroy: true);
    }
}
