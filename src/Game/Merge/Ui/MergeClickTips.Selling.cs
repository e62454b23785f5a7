/// <summary>Sells the chosen thing, and takes the last sale back.</summary>
public partial class MergeClickTips
{
    /// <summary>Seconds after a sale in which neither another one nor its undoing counts, so that a double tap acts once.</summary>
    const float SellShield = 0.8f;
    const float SoldSeconds = 0.2f;

    /// <summary>What was sold last, as it was; null when nothing can be taken back.</summary>
    StorageMergeItem? sellItem;
    int sellIndex;
    double sellColdTime = double.NegativeInfinity;

    bool IsShielded => Time.Seconds - sellColdTime < SellShield;

    /// <summary>Sells or gives away the chosen thing. What took some work is asked about first.</summary>
    public void OnClickSell()
    {
        if (IsShielded || curMergeItem is not { } config || !Model.IsOpen(selecGridIndex))
            return;
        if (!config.sold_confirm)
            SellItem();
        else if (UIManager.Instance.OpenHomeWindow<UIPopupMergeWarningController>(UINameConst.UIPopupMergeWarning) is { } warning)
        {
            var asked = boardItem;
            warning.InitPackageUnit(config);
            warning.OnSellItem = () =>
            {
                if (curMergeItem == config && boardItem == asked)
                    SellItem();
            };
        }
    }

    void SellItem()
    {
        (sellItem, sellIndex, sellColdTime) = (boardItem.Copy(), selecGridIndex, Time.Seconds);
        AudioManager.Instance.PlaySound(SoundId.ItemSell);
        LeavePicture();
        Model.Sell(sellIndex);
        undoBtn.ActiveSelf = true;
        SetTipContentText("UI_info_text2");
    }

    /// <summary>The cell is free at once, but what was in it seems to shrink away.</summary>
    void LeavePicture()
    {
        if (View is not { } view)
            return;
        var picture = view.CloneIconGameObject();
        picture.SetParent(view.Object.Parent);
        picture.Position = view.GetIconPosition();
        picture.ScaleTo(0, SoldSeconds);
        picture.DestroyAfter(SoldSeconds);
    }

    /// <summary>Takes back the last sale: the thing returns to its cell or the nearest free one, and into the reward box when the board is full.</summary>
    void UndoOperate()
    {
        if (IsShielded || sellItem is not { } item || GameConfigManager.Instance.GetItemConfig(item.Id) is not { } config)
            return;
        if (config.sold_gold > 0)
        {
            if (!UserData.Instance.CanAford((int)UserData.ResourceId.Coin, config.sold_gold))
            {
                CommonUtils.OpenCommonConfirmWindow(new() { DescString = "ui_sell_withdraw_desc" });
                return;
            }
            UserData.Instance.TakeBack(UserData.ResourceId.Coin, config.sold_gold, new(ItemChangeReason.UdosaleMergeItem));
        }
        sellItem = null;
        if (Model.FindEmptyGrid(sellIndex) is not (>= 0 and var cell))
        {
            SetNoFocusStatus();
            Model.AddRewardItem(item, 1);
            FlyGameObjectManager.Instance.FlyIntoRewardBox(item.Id, Board!.IndexToPosition(sellIndex));
            return;
        }
        Model.SetBoardItem(cell, item, RefreshItemSource.notDeal);
        Board?.SelectFocus(cell, isMergeAnim: false, isPlayAnim: true);
        Report(MergeEventType.MergeItemChangeUdosaleItem, config, "coin", $"{config.sold_gold}");
    }
}
