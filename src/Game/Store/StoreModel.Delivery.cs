using static GameBIManager;

/// <summary>This part gives the player what was paid for.</summary>
public partial class StoreModel
{
    /// <summary>The kinds of shop rows, by which their goods are given. Events add their own.</summary>
    public enum eProductType
    {
        Diamond, Bundle, IceBreakPack, DailyPack, PigBank, TaskAssistBundle,
        RvShop = 7, GiftBagLink, SealPack,
        DolphinPack = 15, EnergyPack, SpecialPack,
        IceBreakPackSecond = 21,
        BuyResources = 25, MasterCard,
        TMatchBundle = 32,
        RemoveAds = 99,
        Gold = 111,
    }

    /// <summary>How a kind of row is given, and how that is reported.</summary>
    sealed record Delivery(Func<TableShop, bool> PurchaseSuccess, string? Word, GameEventType Event);

    readonly Dictionary<int, Delivery> deliveries = [];
    readonly List<Action> whenShown = [];

    /// <summary>
    /// Says how a kind of row is given: an offer does so when it loads. By the end of the call the player must have the goods;
    /// showing them may take longer. It answers false, and gives nothing, if it does not know what belongs to the row: the payment
    /// then stays open. The row is all that counts, for the offer may have changed since the player paid, or the program ended.
    /// </summary>
    /// <param name="word">Names the kind in the report of the sale. Without it there is none.</param>
    public void AddDelivery(eProductType type, Func<TableShop, bool> purchaseSuccess, string? word = null, GameEventType told = GameEventType.GameEventStoreBuySuccess) =>
        deliveries[(int)type] = new(purchaseSuccess, word, told);

    /// <summary>
    /// Gives what was bought and lays it out: what most deliveries end with. False if there is nothing, and then nothing happens.
    /// </summary>
    /// <param name="shown">Runs when all has been shown and taken.</param>
    public bool GiveGoods(IReadOnlyList<int> ids, IReadOnlyList<int> counts, ItemChangeReasonArgs reason, MergeEventType told, Action? shown = null)
    {
        var goods = ResData.ListOf(ids, counts);
        if (goods.Count == 0)
            return false;
        CommonRewardManager.Instance.Give(goods, reason, told, () =>
        {
            shown?.Invoke();
            OnPurchaseAniFinish();
        });
        return true;
    }

    /// <summary>Gives the gems that cost as much, for what was paid too late to be of use.</summary>
    public bool GiveWorth(TableShop paid) =>
        GlobalConfigManager.Instance.GetTableShop().Where(row => row.productType == (int)eProductType.Diamond && row.price <= paid.price).MaxBy(static row => row.price) is { } gems
        && GiveGoods([(int)UserData.ResourceId.Diamond], [(int)MathF.Round(gems.amount * paid.price / gems.price)], new(ItemChangeReason.Iap), MergeEventType.MergeItemChangeIapBundle);

    /// <summary>Puts a thing into the reward box and lets it fly there from where it was sold.</summary>
    /// <param name="word">What it was paid with, for the report.</param>
    public void GiveThing(int id, MergeEventType told, string word, Vector3 from)
    {
        MergeManager.Instance.AddRewardItem(id, 1);
        if (GameConfigManager.Instance.GetItemConfig(id) is { } config)
            GameBIManager.Instance.SendMergeEvent(new(told, config) { isChange = true, extras = { ["type"] = word } });
        FlyGameObjectManager.Instance.FlyIntoRewardBox(id, from);
    }

    /// <summary>Gives a resource and lets it fly from where it was sold to the currency bar.</summary>
    public void GiveResource(UserData.ResourceId id, int count, ItemChangeReasonArgs reason, Vector3 from, Action? shown = null)
    {
        UserData.Instance.AddRes((int)id, count, reason);
        FlyGameObjectManager.Instance.FlyCurrency(CurrencyGroupManager.Instance.currencyController, id, count, new(from.X, from.Y), 0.8f, showNum: true, showEffect: true, 0.15f, shown);
    }

    /// <summary>Has something follow whenever the player has seen and taken what was bought.</summary>
    public void AddOnPurchaseAniFinish(Action callback)
    {
        whenShown.Remove(callback);
        whenShown.Add(callback);
    }

    /// <summary>Tells that the goods were shown. Deliveries that show them in a way of their own call it at the end.</summary>
    public void OnPurchaseAniFinish() => whenShown.ForEach(callback => callback());

    /// <summary>Gives a row that was paid, and tells who waits for it. False if nobody knows what belongs to it.</summary>
    public bool GetIPAReward(TableShop cfg, string transID)
    {
        if (!TryGive(cfg))
            return false;
        Saved.Home.ShopData.Bought[transID] = cfg.id;
        InvokeIPARewardCallback(true, cfg.productType, cfg, transID);
        InvokeIPARewardCallback(true, -1, cfg, transID);
        AdSubSystem.Instance.IsPaying = false;
        Saved.Home.PayMaxAmount = Math.Max(Saved.Home.PayMaxAmount, cfg.price);
        EventDispatcher.Instance.DispatchEvent(new ItemPaid(cfg.id));
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventIapShopId, Text(cfg.id), Text(cfg.price));
        return true;
    }

    /// <summary>Gives what the player has paid for in a village that gave way to this one.</summary>
    public void GiveOwed()
    {
        var owed = Saved.Home.ShopData.Owed;
        foreach (var (transaction, id) in owed.ToList())
            if (GetShopConfigById(id) is { } row && GetIPAReward(row, transaction))
                owed.Remove(transaction);
    }

    /// <summary>Gives the goods of a row by its kind.</summary>
    public bool ForRewards(TableShop cfg)
    {
        if (!deliveries.TryGetValue(cfg.productType, out var delivery))
        {
            Log.Error($"Nobody gives shop rows of the kind {cfg.productType}, such as {cfg.id}.");
            return false;
        }
        if (!delivery.PurchaseSuccess(cfg))
            return false;
        if (delivery.Word != null)
            GameBIManager.Instance.SendGameEvent(delivery.Event, openSrc, Text(TaskModuleManager.Instance.GetCurMaxTaskID()), delivery.Word,
                new() { ["type"] = "iap", ["amount"] = Text(cfg.price) });
        return true;
    }

    /// <summary>A delivery that fails after it gave something has delivered: nobody gets the same twice.</summary>
    bool TryGive(TableShop row)
    {
        var before = StorageManager.Instance.LocalVersion;
        try
        {
            return ForRewards(row);
        }
        catch (Exception error)
        {
            Log.Error($"The delivery of shop row {row.id} failed", error);
            return StorageManager.Instance.LocalVersion != before;
        }
    }

    void AddDeliveries()
    {
        AddDelivery(eProductType.Diamond, GiveGems, "diamond");
        AddDelivery(eProductType.Bundle, row => GiveBundle(row, new(ItemChangeReason.Iap), MergeEventType.MergeItemChangeIapBundle), "bundle");
        AddDelivery(eProductType.RemoveAds, _ => Saved.Home.ShopData.GotNoAds = true);
    }

    /// <summary>Gives what the bundles' table lists for a row.</summary>
    public bool GiveBundle(TableShop row, ItemChangeReasonArgs reason, MergeEventType told) =>
        GlobalConfigManager.Instance.GetTableBundleByShopID(row.id) is { } bundle && GiveGoods(bundle.bundleItemList, bundle.bundleItemCountList, reason, told);

    /// <summary>Gems fly from their place in the shop to the purse. With the village card some come on top, and those are worth a window.</summary>
    bool GiveGems(TableShop row)
    {
        var card = MasterCardModel.Instance;
        var reason = new ItemChangeReasonArgs(ItemChangeReason.Iap);
        const int Gems = (int)UserData.ResourceId.Diamond;
        if (card.IsBuyMasterCard && card.GetPayDouble() > 0)
        {
            card.SetPayDouble(card.GetPayDouble() - 1);
            CommonRewardManager.Instance.PopCommonReward([new(Gems, row.amount), new(Gems, row.amount * card.GetPayDoublePre() / 100, isMaterCard: true)],
                CurrencyGroupManager.Instance.currencyController, autoAddRes: true, reason, OnPurchaseAniFinish);
            return true;
        }
        GiveResource(UserData.ResourceId.Diamond, row.amount, reason, nowItemPos, OnPurchaseAniFinish);
        return true;
    }

    static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);
}
