/// <summary>Gifts on a line: some are free, some cost a little, and each can be taken only after the one before.</summary>
public class GiftBagLinkModel : ActivityEntityBase<GiftBagLinkModel>, IActivity
{
    /// <summary>How a gift is come by, as its row says.</summary>
    public const int Free = 1, Paid = 2;

    public string Guid => "OPS_EVENT_TYPE_GIFT_BAG_LINK";

    static StorageGiftBagLink Record => Saved.Home.GiftBagLink;

    /// <summary>This line in the save. After a start a payment may be completed before the event is announced again: that one belongs to the latest line.</summary>
    string Line => ActivityId == "" ? Record.GiftBagLinkIds.Keys.LastOrDefault(StorageKey) : StorageKey;

    /// <summary>Runs until its last gift is taken.</summary>
    public override bool IsOpened(bool hasLog = false) =>
        UnlockManager.IsOpen(UnlockManager.MergeUnlockType.GiftBagLink) && base.IsOpened(hasLog) && GetCurIndex() < GetGiftBagLinkResources().Count;

    public override void InitFromServerData(ResActivity activity)
    {
        base.InitFromServerData(activity);
        UpdateActivityState();
        ActivityManager.Instance.LetGo(Record.GiftBagLinkIds, static _ => false);
        ActivityManager.Instance.LetGo(Record.GiftBagLinkiIndexs, static _ => false);
    }

    /// <summary>Chooses the player's line once for each event. Later settings only count for later events.</summary>
    public void UpdateActivityState()
    {
        if (ActivityId != "" && Record.GiftBagLinkIds.GetValueOrDefault(StorageKey) < 1
            && UnlockManager.IsOpen(UnlockManager.MergeUnlockType.GiftBagLink) && AdConfigHandle.Instance.GetCommon() is { } mine)
            Record.GiftBagLinkIds[StorageKey] = mine.GiftBagLinkId;
    }

    public int GetCurIndex() => Record.GiftBagLinkiIndexs.GetValueOrDefault(Line);

    /// <summary>The gifts of the line, the first one first.</summary>
    public IReadOnlyList<GiftBagLinkResource> GetGiftBagLinkResources() =>
        AdConfigHandle.Instance.GetGiftBagLinkDatas(Record.GiftBagLinkIds.GetValueOrDefault(Line));

    public bool CanGetCurGift() => IsOpened() && GetGiftBagLinkResources()[GetCurIndex()].ConsumeType == Free;

    /// <summary>Takes a free gift, if it comes next.</summary>
    public bool GetCurGift(int index)
    {
        if (index != GetCurIndex() || !CanGetCurGift())
            return false;
        Take(GetCurIndex());
        return true;
    }

    /// <summary>Gives the next gift of the line that this row of the shop pays for.</summary>
    public bool PurchaseSuccess(TableShop row)
    {
        var gifts = GetGiftBagLinkResources();
        for (var i = GetCurIndex(); i < gifts.Count; i++)
            // A payment of long ago takes nothing of what is free before it.
            if (gifts[i].ConsumeType == Paid && gifts[i].ConsumeAmount == row.id)
                return i == GetCurIndex() ? Take(i) : Give(gifts[i]);
        // The line has changed since the player paid: the gift comes all the same.
        return AdConfigHandle.Rows<GiftBagLinkResource>().FirstOrDefault(gift => gift.ConsumeType == Paid && gift.ConsumeAmount == row.id) is { } other
            && Give(other);
    }

    bool Take(int index)
    {
        var gift = GetGiftBagLinkResources()[index];
        Record.GiftBagLinkiIndexs[Line] = index + 1;
        return Give(gift);
    }

    static bool Give(GiftBagLinkResource gift) =>
        StoreModel.Instance.GiveGoods(gift.RewardID, gift.Amount, new(ItemChangeReason.PackageLinkGet) { data1 = $"{gift.Id}" },
            MergeEventType.MergeChangeReasonPackageLinkGet, static () => EventDispatcher.Instance.DispatchEvent(EventEnum.GIFTBAGLINK_PURCHASE_REFRESH));
}
