using System.Collections.Concurrent;
using IapStep = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.IapStep;

namespace ZorvanSDK;

/// <summary>The one front to the platform's store: gets it going, knows its products, and buys.</summary>
public sealed partial class IAPManager
{
    const float checkPendingPurchaseInterval = 60;
    const float RetrySeconds = 5;

    readonly ConcurrentQueue<Action> callbackActionQueue = [];
    IReadOnlyList<string> consumableProductIds = [], nonconsumableProductIds = [], subProductIds = [];
    bool isInitialized, isInitializing;
    float checkPendingPurchaseClock, retryClock;

    public IAPManager()
    {
        Store = new(this);
        TimerManager.Instance.AddDelegate(Update);
        EventManager.Instance.Subscribe<LoginEvent>(_ => Store.Serve(Player));
    }

    /// <summary>Who takes the money.</summary>
    public PlayStore Store { get; }

    /// <summary>Names all products and opens the store; one that is open sells the new ones, too. A list that is null stays as it was.</summary>
    public void Init(IReadOnlyList<string>? consumableProductIds, IReadOnlyList<string>? nonconsumableProductIds, IReadOnlyList<string>? subProductIds)
    {
        this.consumableProductIds = consumableProductIds ?? this.consumableProductIds;
        this.nonconsumableProductIds = nonconsumableProductIds ?? this.nonconsumableProductIds;
        this.subProductIds = subProductIds ?? this.subProductIds;
        List<(string, ProductKind)> products = [.. Of(this.consumableProductIds, ProductKind.Consumable), .. Of(this.nonconsumableProductIds, ProductKind.NonConsumable),
            .. Of(this.subProductIds, ProductKind.Subscription)];
        if (isInitialized)
        {
            Store.Add(products);
            return;
        }
        isInitializing = true;
        LoadUnfulfilledPayments();
        // No store opens without anything that can be bought again and again.
        if (this.consumableProductIds.Count > 0)
            Store.Start(Player, products);
        Tell(IapStep.Initialize, data: $"consumableProductIdsCount = {this.consumableProductIds.Count} nonconsumableProductIdsCount = {this.nonconsumableProductIds.Count}");

        static IEnumerable<(string, ProductKind)> Of(IEnumerable<string> ids, ProductKind kind) => ids.Select(id => (id, kind));
    }

    public bool IsInitialized() => isInitialized;

    /// <summary>All that the store sells, in its order; null while it is closed.</summary>
    public IReadOnlyList<StoreProduct>? GetAllProductInfo() => isInitialized ? Store.Products : null;

    /// <summary>A <see cref="ProductKind"/>; -1 for what nobody named.</summary>
    public int GetProductTypeByProductId(string? productId) =>
        string.IsNullOrEmpty(productId) ? -1
        : consumableProductIds.Contains(productId) ? (int)ProductKind.Consumable
        : nonconsumableProductIds.Contains(productId) ? (int)ProductKind.NonConsumable
        : subProductIds.Contains(productId) ? (int)ProductKind.Subscription : -1;

    /// <summary>Runs a task on the main loop, soon. Any thread may ask.</summary>
    public void addTask(Action task) => callbackActionQueue.Enqueue(task);

    /// <summary>The store is open.</summary>
    public void OnInitialized()
    {
        (isInitialized, isInitializing) = (true, false);
        Log.Info("IAPManager: On Initialized Successfully !");
        foreach (var product in Store.Products)
            IAPUtils.Learn(product);
        EventManager.Instance.Trigger<IAPInitialized>().Trigger();
        Tell(IapStep.InitializeSuccess);
    }

    /// <summary>The store could not open. It is tried again.</summary>
    public void OnInitializeFailed(string reason, string message = "")
    {
        isInitializing = false;
        Log.Error($"IAPManager: OnInitializeFailed. Reason: {reason}. Message: {message}");
        Tell(IapStep.InitializeFailure, data: $"{reason} {message}".TrimEnd());
    }

    void Update(float seconds)
    {
        while (callbackActionQueue.TryDequeue(out var task))
            try { task(); }
            catch (Exception error) { Log.Error($"IAPManager: a task failed: {error}"); }

        if (!isInitialized
            && IsTime(ref retryClock, seconds, RetrySeconds)
            && !isInitializing
            && APIManager.Instance.HasNetwork)
            Init(null, null, null);
        if (IsTime(ref checkPendingPurchaseClock, seconds, checkPendingPurchaseInterval) && CheckPendingPurchase() is { } payment)
            EventManager.Instance.Trigger<UnfulfilledPaymentPending>().Data(payment).Trigger();
    }

    /// <summary>True once in each interval.</summary>
    static bool IsTime(ref float clock, float seconds, float interval)
    {
        clock += seconds;
        if (clock < interval)
            return false;
        clock = 0;
        return true;
    }

    static void Tell(IapStep step, string productId = "", string paymentId = "", string transactionId = "", string data = "") =>
        BIManager.Instance.SendCommonEvent(new BiEventCommon.Types.IapDetail { IapStep = step, ProductId = productId, PaymentId = paymentId, TransactionId = transactionId, Data = data });
}
