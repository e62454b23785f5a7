/// <summary>This part marks what an order asks for and nothing that the player has can give.</summary>
public partial class MergeTaskTipsItem
{
    public void RefreshWaringStatus()
    {
        foreach (var slot in m_itemList.Where(static slot => slot.Object.ActiveSelf))
            slot.SetWarningStatus(!slot.IsThere && !MergeResourceManager.Instance.HaveMergeItem(slot.id, checkBox: true));
    }
}

/// <summary>This part has the mark.</summary>
public partial class MergeTaskTipsGoods
{
    public void SetWarningStatus(bool isShown) => warningGo.ActiveSelf = isShown;
}
