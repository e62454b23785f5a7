using IapStep = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.IapStep;

namespace ZorvanSDK;

/// <summary>
/// Hears how a purchase went. When one was paid it gives the player the goods, or answers false to keep the payment open
/// until it can.
/// </summary>
public delegate bool PurchaseResult(bool success, string productId, StoreProduct? product, PurchaseFailureReason failureReason);

/// <summary>
/// A purchase, one at a time. The server opens an order, the store takes the money, the goods and a note of them go into the
/// save, and only when that is on the disk and on the server is the order closed. Whatever is cut in between goes on from there
/// later, while the same player plays.
/// </summary>
public sealed partial class IAPManager
{
    /// <summary>Nothing costs more. A server that says so is mistaken.</summary>
    const decimal MostDollars = 10_000;

    string? purchasingProductId;
    PurchaseResult? callback;

    /// <summary>The player has the goods of the purchase in progress; only the server has yet to hear of it.</summary>
    bool isSettling;

    bool isPurchaseInProgress => purchasingProductId != null;

    static StorageShop Shop => Saved.Home.ShopData;
    static StorageDictionary<string, bool> PaidPurchases => Shop.PaidPurchases;

    /// <summary>Buys a product. The callback comes once.</summary>
    /// <param name="userData">What the caller wants to know again when the goods are due, maybe after another start.</param>
    public void PurchaseProduct(string productId, PurchaseResult? cb, string userData = "")
    {
        Tell(IapStep.Start, productId);
        if (!isInitialized)
        {
            Log.Error($"IAPManager: PurchaseProduct {productId} failed. Not initialized.");
            cb?.Invoke(false, productId, null, PurchaseFailureReason.PurchasingUnavailable);
        }
        else if (isPurchaseInProgress && !isSettling)
            cb?.Invoke(false, productId, null, PurchaseFailureReason.DuplicateTransaction);
        else if (Store.Find(productId) is { IsAvailable: true } product)
            Purchase(product, cb, userData).WrapErrors();
        else
        {
            Log.Error($"IAPManager: PurchaseProduct: FAILED. Not purchasing product, either is not found or is not available for purchase productId = {productId}");
            cb?.Invoke(false, productId, null, PurchaseFailureReason.ProductUnavailable);
        }
    }

    /// <summary>Brings all purchases to their end that were paid and then cut short, with the callback for those whose goods are still due.</summary>
    public void CompletePayments(PurchaseResult cb) => Complete(cb).WrapErrors();

    /// <summary>The store took the money. The purchase stays open there until <see cref="Settle"/> has come that far.</summary>
    public void ProcessPurchase(StoreProduct product)
    {
        Log.Info($"IAPManager: Purchase OK: {product.Id}");
        Tell(IapStep.Callback, product.Id, transactionId: product.TransactionId);
        var payment = FindPayment(product.Id);
        if (payment == null)
            unfulfilledPayments.Add(payment = new() { ProductId = product.Id, PlayerId = Player });
        (payment.TransactionId, payment.Receipt) = (product.TransactionId, product.Receipt);
        payment.pending = purchasingProductId != product.Id;
        SaveUnfulfilledPayments();
        if (!payment.pending)
            addTask(() => Finish(product, callback).WrapErrors());
    }

    /// <summary>The store did not take the money.</summary>
    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason)
    {
        Action<string> log = reason == PurchaseFailureReason.UserCancelled ? Log.Info : Log.Error;
        log($"OnPurchaseFailed product = {product.Id} reason = {reason}");
        Tell(IapStep.Failure, product.Id, data: reason.ToString());
        // It has been paid before, and the goods are due.
        if (product.TransactionId != "")
        {
            ProcessPurchase(product);
            return;
        }
        var cb = Release();
        cb?.Invoke(false, product.Id, product, reason);
    }

    async Task Purchase(StoreProduct product, PurchaseResult? cb, string userData)
    {
        while (isSettling)
            await Wait.NextFrame;
        if (FindPayment(product.Id) is { TransactionId: not "" } earlier && !await IsOutOfTheWay(product, earlier, cb))
            return;
        if (!await PreparePayment(product, userData))
            cb?.Invoke(false, product.Id, product, PurchaseFailureReason.ProductUnavailable);
        else if (isPurchaseInProgress)
            cb?.Invoke(false, product.Id, null, PurchaseFailureReason.DuplicateTransaction);
        else
        {
            (purchasingProductId, callback) = (product.Id, cb);
            Store.Buy(product);
            Tell(IapStep.Initiate, product.Id);
        }
    }

    /// <summary>Nobody pays twice: an earlier purchase of the same product is brought to its end first. If its goods were still due, the player gets those and buys nothing new.</summary>
    async Task<bool> IsOutOfTheWay(StoreProduct product, UnfulfilledPayment earlier, PurchaseResult? cb)
    {
        var wereGoodsDue = !IsDelivered(earlier);
        var isSettled = await Finish(product, cb);
        // They were handed over by the callback, which must not hear of a second purchase.
        if (wereGoodsDue)
            return false;
        if (!isSettled)
            cb?.Invoke(false, product.Id, product, PurchaseFailureReason.ProductUnavailable);
        return isSettled;
    }

    /// <summary>Brings a paid purchase to its end, and lets no other one begin meanwhile.</summary>
    async Task<bool> Finish(StoreProduct product, PurchaseResult? deliver)
    {
        purchasingProductId = product.Id;
        try { return await Settle(product, FindPayment(product.Id)!, deliver); }
        finally
        {
            isSettling = false;
            Release();
        }
    }

    async Task Complete(PurchaseResult cb)
    {
        if (!isInitialized || isPurchaseInProgress || CheckPendingPurchase() == null)
            return;
        await RefreshPaymentIds();
        // Meanwhile another one may have begun, or ended the same.
        foreach (var product in Store.Products)
            if (!isPurchaseInProgress && FindPayment(product.Id) is { pending: true })
                await Finish(product, cb);
    }

    /// <summary>Goes the whole way from the money to the closed order. What has been done already is not done again.</summary>
    async Task<bool> Settle(StoreProduct product, UnfulfilledPayment payment, PurchaseResult? deliver)
    {
        if (!IsDelivered(payment) && !Deliver(product, payment, deliver))
            return Keep(payment);
        isSettling = true;
        StorageManager.Instance.SaveToLocal();
        // The payment stays open until the server's save has the goods, too. Should the village go on without them on another device, they are
        // given anew there.
        var isSafe = await Runtime.Current.MainLoop.Beside(Runtime.Current.Preferences.SaveNow) && await StorageManager.Instance.BringToServer();
        var isStillHere = payment.PlayerId == Player;
        if (!isSafe || !isStillHere)
            return Keep(payment);
        Store.Confirm(product);
        return await FulfillPayment(payment);
    }

    static bool IsDelivered(UnfulfilledPayment payment) =>
        PaidPurchases.GetValueOrDefault(payment.TransactionId) || Shop.Bought.ContainsKey(payment.TransactionId) || Shop.Owed.ContainsKey(payment.TransactionId);

    /// <summary>Gives the goods. The note of them stands in the same save, so that neither is there without the other.</summary>
    static bool Deliver(StoreProduct product, UnfulfilledPayment payment, PurchaseResult? deliver)
    {
        if (!PaidPurchases.ContainsKey(payment.TransactionId))
        {
            PaidPurchases.Add(payment.TransactionId, false);
            Book(product, payment);
            Track(product, payment);
        }
        if (deliver?.Invoke(true, product.Id, product, PurchaseFailureReason.Unknown) != true)
            return false;
        PaidPurchases[payment.TransactionId] = true;
        return true;
    }

    /// <summary>Counts the money, by which offers tell who has paid before.</summary>
    static void Book(StoreProduct product, UnfulfilledPayment payment)
    {
        if (!decimal.TryParse(payment.Order?.PriceUS, CultureInfo.InvariantCulture, out var dollars) || dollars is < 0 or > MostDollars)
            dollars = (decimal)(GlobalConfigManager.Instance.GetTableShopByPruchaseId(product.Id)?.price ?? 0);
        var cents = (ulong)Math.Round(dollars * 100);
        var common = Saved.Common;
        common.RevenueUSDCents += cents;
        common.ActiveData.ActiveRevenueUSDCents += cents;
        common.LastRevenueTime = (ulong)Time.DeviceMilliseconds;
        common.RevenueCount++;
    }

    /// <summary>Tells the outside services that count purchases.</summary>
    static void Track(StoreProduct product, UnfulfilledPayment payment)
    {
        var isTest = payment.Order?.IsTest == true;
        var purchase = Json.Write(new OrderedDictionary<string, object>
        {
            ["price"] = product.Price,
            ["currency"] = product.Currency,
            ["transactionId"] = payment.TransactionId,
            ["isTest"] = isTest,
            ["productId"] = product.Id,
        });
        var services = Prexel.SDK.GetInstance();
        services.adjustPlugin?.TrackEvent("purchase", 0, purchase);
        services.firebasePlugin?.TrackEvent("purchase", 0, purchase);
        if (!isTest)
            services.loginService?.LogPurchaseEvent(product.Price, product.Currency, product.Id);
        BIManager.Instance.onThirdPartyTracking(product.Id);
    }

    /// <summary>Ends the purchase in progress and hands out who waits for it.</summary>
    PurchaseResult? Release()
    {
        var waiting = callback;
        (purchasingProductId, callback) = (null, null);
        return waiting;
    }
}
