using CommonMonetizationIAPEventFailedReason = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonMonetizationIAPEventFailedReason;
using CommonMonetizationIAPEventType = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonMonetizationIAPEventType;

/// <summary>
/// The way to everything that costs money. A window calls <see cref="Purchase"/> with a row of the shop; what was paid is given
/// by the kind of the row, as its offer said with <see cref="AddDelivery"/>.
/// </summary>
public partial class StoreModel : Manager<StoreModel>
{
    const float SpinnerSeconds = 30;
    const string PurchaseWeight = "RFMWeight";

    readonly Dictionary<int, List<Action<TableShop, string>>> m_onGetIPAReward = [];
    readonly Dictionary<int, List<Action<TableShop, string>>> m_onIPARewardFailed = [];
    readonly HashSet<string> toldMissing = [];

    /// <summary>Where the goods begin their flight: the place of whatever sold them.</summary>
    public Vector3 nowItemPos { get; set; }

    /// <summary>Where the player was when the last purchase began, for the reports.</summary>
    public string openSrc { get; private set; } = "";

    /// <summary>Whatever the last purchase brought along for its offer.</summary>
    public object? purchaseParam1 { get; private set; }

    static IAPManager? Till => SDK.GetInstance().iapManager;

    /// <summary>Begins to buy a row of the shop. How it went comes to <see cref="OnPurchased"/>.</summary>
    public void Purchase(int purchaseId, string src = "", object? param1 = null)
    {
        if (GetShopConfigById(purchaseId) is not { } row)
        {
            Log.Error($"The shop has no row {purchaseId}, so that nobody can buy it.");
            return;
        }
        if (row.productType == (int)eProductType.RemoveAds && Saved.Home.ShopData.GotNoAds)
            return;
        (openSrc, purchaseParam1) = (src, param1);
        AdSubSystem.Instance.IsPaying = true;
        if (Till?.GetAllProductInfo() is not { Count: > 0 } || !APIManager.Instance.HasNetwork)
        {
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_cannot_connect_to_google_play" });
            return;
        }
        Global.ShowUIWaiting(SpinnerSeconds);
        Report(CommonMonetizationIAPEventType.CommonMonetizationEventIapPurchaseClick, row);
        AdLogicManager.Instance.specialOrder = true;
        Till.PurchaseProduct(GetProductId(row), OnPurchased, userData: row.id.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Hears how a purchase went, also one that began before the last start. True when the player has the goods.</summary>
    public bool OnPurchased(bool success, string productId, StoreProduct? product, PurchaseFailureReason failureReason)
    {
        Global.HideUIWaiting();
        if (product == null || productId == "")
        {
            // The first of two presses is still being paid.
            if (failureReason != PurchaseFailureReason.DuplicateTransaction)
                CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_cannot_connect_to_google_play" });
            return false;
        }
        if (FindRow(productId) is not { } row)
        {
            Log.Warning("shop Config not found in OnPurchased");
            return success && TellMissing(product);
        }
        if (success)
        {
            if (!GetIPAReward(row, product.TransactionId))
                return TellMissing(product);
            Report(CommonMonetizationIAPEventType.CommonMonetizationEventIapPurchaseSuccess, row);
            GameBIManager.Instance.SendPurchaseCompleteThirdBI(row.price);
            return true;
        }
        Log.Info($"OnPurchased failed with reason = {failureReason}");
        var isCancelled = failureReason == PurchaseFailureReason.UserCancelled;
        CommonUtils.OpenCommonConfirmWindow(new() { DescString = isCancelled ? "UI_purchase_failed_desc_05" : "UI_cannot_connect_to_google_play" });
        Report(CommonMonetizationIAPEventType.CommonMonetizationEventIapPurchaseNotSuccess, row, isCancelled
            ? CommonMonetizationIAPEventFailedReason.CommonMonetizationEventReasonIapCancel
            : CommonMonetizationIAPEventFailedReason.CommonMonetizationEventReasonIapVerifyFailed);
        InvokeIPARewardCallback(false, row.productType, row, product.TransactionId);
        InvokeIPARewardCallback(false, -1, row, product.TransactionId);
        return false;
    }

    /// <summary>Has the callback hear of every delivered purchase of a kind; -1 for all kinds. One that is there already moves to the end.</summary>
    public void AddOnGetIPARewardCallback(Action<TableShop, string>? callback, int productType) => Add(m_onGetIPAReward, callback, productType);

    /// <summary>Has the callback hear of every purchase of a kind that came to nothing.</summary>
    public void AddOnIPARewardFailedCallback(Action<TableShop, string>? callback, int productType) => Add(m_onIPARewardFailed, callback, productType);

    public void InvokeIPARewardCallback(bool success, int productType, TableShop shopConfig, string transactionID)
    {
        if (success)
            Runtime.Current.Preferences.Set(PurchaseWeight, Runtime.Current.Preferences.GetInt(PurchaseWeight) + 1);
        foreach (var callback in (success ? m_onGetIPAReward : m_onIPARewardFailed).GetValueOrDefault(productType) ?? [])
            try { callback(shopConfig, transactionID); }
            catch (Exception error) { Log.Error($"Who waited for a purchase of {shopConfig.id} failed", error); }
    }

    /// <summary>The price to show: as the store writes it, else in dollars.</summary>
    public string GetPrice(int shopId) =>
        GetShopConfigById(shopId) is not { } row ? ""
        : GetProductInfo(shopId) is { PriceText: not "" } product ? product.PriceText
        : Utils.FormatMoney(row.price);

    /// <summary>A row as the store sells it; null while the store is closed.</summary>
    public StoreProduct? GetProductInfo(int shopItemId) =>
        GetShopConfigById(shopItemId) is { } row ? Till?.GetAllProductInfo()?.FirstOrDefault(product => product.Id == row.product_id) : null;

    public string GetProductId(TableShop shopConfig) => shopConfig.product_id;

    public TableShop? GetShopConfigById(int shopConfigId) => GlobalConfigManager.Instance.GetTableShopByID(shopConfigId);

    protected override void InitImmediately()
    {
        AddDeliveries();
        EventDispatcher.Instance.AddEventListener(EventEnum.EnterHome, _ => CompletePayments());
    }

    /// <summary>Delivers what was paid and then cut short, or given in a village that gave way to this one.</summary>
    public void CompletePayments()
    {
        GiveOwed();
        Till?.CompletePayments(OnPurchased);
    }

    /// <summary>The row that was bought. Rows that share a product are told apart by what was left with the purchase.</summary>
    static TableShop? FindRow(string productId) =>
        int.TryParse(Till?.GetUserData(productId), CultureInfo.InvariantCulture, out var id) && GlobalConfigManager.Instance.GetTableShopByID(id) is { } row
            ? row
            : GlobalConfigManager.Instance.GetTableShopByPruchaseId(productId);

    /// <summary>Nobody knows what belongs to a payment. It stays open, and the player hears of it once.</summary>
    bool TellMissing(StoreProduct product)
    {
        if (toldMissing.Add(product.TransactionId))
            IAPChecker.UIMainController.Open(new(IAPChecker.UIType.ContactUs));
        return false;
    }

    static void Report(CommonMonetizationIAPEventType type, TableShop row, CommonMonetizationIAPEventFailedReason reason = CommonMonetizationIAPEventFailedReason.CommonMonetizationEventReasonIapNone)
    {
        List<string> facts = [Text(Saved.Home.CurRoomId), Text(Saved.Game.TaskGroups.GetFilledNum()), Text(AdConfigHandle.Instance.GetCommonID()), Text(row.id)];
        if (type == CommonMonetizationIAPEventType.CommonMonetizationEventIapPurchaseSuccess)
            facts.Add(Text(Saved.Common.RevenueCount));
        BIManager.Instance.SendCommonMonetizationIAPEvent(type, nameof(BiEventCommon.Types.CommonMonetizationAdEventPlacement.CommonMonetizationEventPlacementNone),
            reason, row.product_id, transactionId: null, [.. facts]);
    }

    static void Add(Dictionary<int, List<Action<TableShop, string>>> to, Action<TableShop, string>? callback, int productType)
    {
        if (callback == null)
            return;
        if (!to.TryGetValue(productType, out var callbacks))
            to[productType] = callbacks = [];
        callbacks.Remove(callback);
        callbacks.Add(callback);
    }
}
