/// <summary>A pack for who has bought nothing yet. Its time begins when the player first sees it, and one purchase ends it.</summary>
public abstract class FirstPackModel<T> : Singleton<T>, IStorePack where T : FirstPackModel<T>, new()
{
    public abstract StorageIceBreakPack packData { get; }

    /// <summary>The kind of its rows.</summary>
    protected abstract int PackType { get; }

    public IceBreakPack? Pack => AdConfigHandle.Instance.GetIceBreakPacks(packData).FirstOrDefault(pack => pack.Type == PackType);

    int IStorePack.ShopId => Pack?.ShopItem ?? 0;
    IReadOnlyList<int> IStorePack.Ids => Pack?.Content ?? [];
    IReadOnlyList<int> IStorePack.Counts => Pack?.Count ?? [];

    static long Now => Time.DeviceMilliseconds / 1000;

    public bool IsOpen() => !packData.IsFinish && packData.StartTime > 0;

    /// <summary>Seconds for which it lasts. Whoever asks too late ends it.</summary>
    public long GetPackCoolTime()
    {
        if (!IsOpen() || Pack is not { } pack)
            return 0;
        // A moment in the future is from a clock that was ahead.
        packData.StartTime = Math.Min(packData.StartTime, Now);
        var left = packData.StartTime + pack.Duration - Now;
        if (left <= 0)
            Finish();
        return Math.Max(0, left);
    }

    public string GetActiveTime() => CommonUtils.FormatLongToTimeStr(GetPackCoolTime() * 1000);
    public bool CanShowInStore() => GetPackCoolTime() > 0;

    /// <summary>The player sees it now.</summary>
    public void RecordOpenState()
    {
        if (packData.StartTime == 0)
        {
            packData.StartTime = Now;
            EventDispatcher.Instance.DispatchEvent(EventEnum.IceBreak_Pack_Begin);
        }
        packData.LastPopUpTime = Time.DeviceMilliseconds;
        packData.PopTimes++;
    }

    /// <summary>Gives a pack that was paid, also if another one is on offer by now.</summary>
    public bool PurchaseSuccess(TableShop row)
    {
        if (AdConfigHandle.Instance.GetIceBreakPackByShopID(row.id, packData) is not { } pack
            || !StoreModel.Instance.GiveGoods(pack.Content, pack.Count, new(ItemChangeReason.IceBreakerBuy), MergeEventType.MergeChangeReasonIceBreakerBuy))
            return false;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventPackBuySuccess, StoreModel.Instance.openSrc, $"{TaskModuleManager.Instance.GetCurMaxTaskID()}", "IceBreak");
        packData.GotShopItem.Add(row.id);
        Finish();
        return true;
    }

    void Finish()
    {
        (packData.IsFinish, packData.FinishTime) = (true, Now);
        EventDispatcher.Instance.DispatchEvent(EventEnum.IceBreak_Pack_Finish);
    }
}
