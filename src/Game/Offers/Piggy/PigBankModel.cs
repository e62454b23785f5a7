/// <summary>Gems that gather in a piggy bank with every order, until the player buys it. The next one of the row holds more.</summary>
public class PigBankModel : ActivityEntityBase<PigBankModel>, IActivity, IStorePack
{
    const string CoolingKey = "PigBankCooling";

    /// <summary>How the piggies of a row look, the first one first.</summary>
    static readonly string[] looks = ["", "_Silver", "_Golden"];

    /// <summary>Orders until a full bank that the player left alone comes up again.</summary>
    int patience = Chance.Range(3, 7);

    public string Guid => "OPS_EVENT_TYPE_PIGGY_BANK";

    int IStorePack.ShopId => GetAdPigBankTable()?.ShopId ?? 0;
    IReadOnlyList<int> IStorePack.Ids => [(int)UserData.ResourceId.Diamond];
    IReadOnlyList<int> IStorePack.Counts => [GetCanCollectValue()];

    static StoragePigBank Record => Saved.Home.PigBankData;

    /// <summary>Testers open or close the bank with it, whatever the server says.</summary>
    internal bool? IsOpenForTest { get; set; }

    public override bool IsOpened(bool hasLog = false) => IsOpenForTest ?? (UnlockManager.IsOpen(UnlockManager.MergeUnlockType.PigBank) && base.IsOpened(hasLog));

    public override void InitFromServerData(ResActivity activity)
    {
        base.InitFromServerData(activity);
        UpdateActivityState();
        ActivityManager.Instance.LetGo(Record.PigBankIds, static _ => false);
        ActivityManager.Instance.LetGo(Record.Indexs, static _ => false);
        ActivityManager.Instance.LetGo(Record.PigBankValue, static _ => false);
        ActivityManager.Instance.LetGo(Record.PigBankAutoPop, static _ => false);
    }

    /// <summary>Sets down which banks this event has. Later settings only count for later events.</summary>
    public void UpdateActivityState()
    {
        if (ActivityId == ""
            || Record.PigBankIds.ContainsKey(StorageKey)
            || !UnlockManager.IsOpen(UnlockManager.MergeUnlockType.PigBank)
            || AdConfigHandle.Instance.GetCommon() is not { } mine)
            return;
        Record.PigBankIds.GetOrAdd(StorageKey).Ids.AddRange(mine.PigBank);
    }

    public int GetCurIndex() => Record.Indexs.GetValueOrDefault(StorageKey);
    public int GetCurCollectValue() => Record.PigBankValue.GetValueOrDefault(StorageKey);
    public PigBank? GetAdPigBankTable() => BankOf(StorageKey);
    public bool IsFull() => GetAdPigBankTable() is { } bank && GetCurCollectValue() >= bank.Stage_2;
    public bool IsCanBuy() => IsOpened() && GetAdPigBankTable() is { } bank && GetCurCollectValue() >= bank.Stage_1;

    /// <summary>What a purchase would pay now.</summary>
    public int GetCanCollectValue() => Math.Min(GetCurCollectValue(), GetAdPigBankTable()?.Stage_2 ?? int.MaxValue);

    bool IStorePack.CanShowInStore() => IsCanBuy();
    string IStorePack.GetActiveTime() => GetActivityLeftTimeString();

    /// <summary>Makes a piggy of glass look like the one that the player has now.</summary>
    public void ShowPiggy(SceneObject piggy)
    {
        var look = looks.ElementAtOrDefault(GetCurIndex()) ?? looks[0];
        foreach (var half in (ReadOnlySpan<string>)["Back", "Front"])
            piggy.Find(half)!.Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite($"ShopAtlas/Pig_{half}{look}");
    }

    /// <summary>In the shop it explains itself by its own window.</summary>
    void IStorePack.Dress(SceneObject cell)
    {
        ShowPiggy(cell.Find("Pig")!);
        var help = cell.Find("PigHelp")!.Get<Button>()!;
        help.RemoveListeners();
        help.Clicked += static () => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupPigBox);
    }

    /// <summary>An order was filled.</summary>
    public void AddCollectValue()
    {
        UpdateActivityState();
        if (!IsOpened() || GetAdPigBankTable() is not { } bank)
            return;
        Record.PigBankValue[StorageKey] = GetCurCollectValue() + bank.Value;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventPiggyBankObtain, extras: Facts(bank, GetCurCollectValue(), bank.Value, hasPrice: true));
    }

    /// <summary>Opens the window when the bank has just filled up, and now and then after that, at most once a day.</summary>
    public bool CanShow()
    {
        if (!IsOpened() || !IsFull() || CoolingTimeManager.Instance.IsCooling(CoolingTimeManager.CDType.OtherDay, CoolingKey))
            return false;
        if (Record.PigBankAutoPop.GetValueOrDefault(ActivityId) && --patience > 0)
            return false;
        Record.PigBankAutoPop[ActivityId] = true;
        CoolingTimeManager.Instance.UpdateCoolTime(CoolingTimeManager.CDType.OtherDay, CoolingKey, Time.DeviceMilliseconds);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventPiggyBankOp);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupPigBox);
        return true;
    }

    /// <summary>
    /// Gives what is in the bank that was bought, also if its event is over by now. One that was paid for in a village that gave
    /// way to this one is not here: then a full one comes.
    /// </summary>
    public bool PurchaseSuccess(TableShop row)
    {
        var key = Record.PigBankIds.Keys.LastOrDefault(key => BankOf(key) is { } bank && bank.ShopId == row.id && Record.PigBankValue.GetValueOrDefault(key) >= bank.Stage_1);
        if ((key != null ? BankOf(key) : AdConfigHandle.Rows<PigBank>().FirstOrDefault(bank => bank.ShopId == row.id)) is not { } bank)
            return false;
        var gems = key != null ? Math.Min(Record.PigBankValue[key], bank.Stage_2) : bank.Stage_2;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventPiggyBankBuySuccess, extras: Facts(bank, bank.Stage_2, gems));
        if (key != null)
            BringNext(key);
        CommonRewardManager.Instance.PopCommonReward([new((int)UserData.ResourceId.Diamond, gems)], CurrencyGroupManager.Instance.currencyController, autoAddRes: true,
            new(ItemChangeReason.GemsPiggybankBuy) { data1 = $"{row.id}", data2 = $"{GetCurIndex()}" }, static () =>
            {
                EventDispatcher.Instance.DispatchEvent(EventEnum.PIGBANK_PURCHASE_REFRESH);
                StoreModel.Instance.OnPurchaseAniFinish();
            });
        return true;
    }

    /// <summary>Puts the next bank of the row in the place of one that was bought; the last one comes again.</summary>
    void BringNext(string key)
    {
        Record.Indexs[key] = Math.Min(Record.Indexs.GetValueOrDefault(key) + 1, Record.PigBankIds[key].Ids.Count - 1);
        Record.PigBankValue[key] = 0;
        if (key == StorageKey)
            Record.PigBankAutoPop[ActivityId] = false;
    }

    /// <summary>What is reported of a bank.</summary>
    /// <param name="hasPrice">With its price in the place of its number in the shop.</param>
    public Dictionary<string, string> Facts(PigBank bank, int gems, int collected, bool hasPrice = false) => new()
    {
        ["pigIndex"] = $"{GetCurIndex()}",
        [hasPrice ? "pigPrice" : "pigShopId"] = hasPrice ? PriceOf(bank) : $"{bank.ShopId}",
        ["diamond"] = $"{gems}",
        ["collectDiamond"] = $"{collected}",
    };

    static string PriceOf(PigBank bank) => GlobalConfigManager.Instance.GetTableShopByID(bank.ShopId)?.price.ToString(CultureInfo.InvariantCulture) ?? "";

    static PigBank? BankOf(string key) =>
        Record.PigBankIds.GetValueOrDefault(key) is { Ids: { Count: > 0 } ids }
            ? AdConfigHandle.Instance.GetPigBank(ids[Math.Min(Record.Indexs.GetValueOrDefault(key), ids.Count - 1)])
            : null;
}
