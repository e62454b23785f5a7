namespace ZorvanSDK;

/// <summary>
/// The store that takes play money. It keeps the rules of those that take real money: it answers later, and what was paid
/// stays open, also when the program ends, until the game has confirmed that the player got it.
/// </summary>
public sealed class PlayStore(IAPManager listener)
{
    const string OpenKey = "play_store_open";

    readonly List<StoreProduct> products = [];

    /// <summary>The transactions that are paid and not confirmed, by their products.</summary>
    readonly OrderedDictionary<string, string> open = [];

    /// <summary>Asks the player whether to pay, and hands the answer on, once. Without it everything is paid.</summary>
    public Action<StoreProduct, Action<bool>> Till { get; set; } = (_, answer) => answer(true);

    /// <summary>Lets the store take the money and say nothing more, as if the program had ended there: for trying out what the next start makes of it.</summary>
    public bool LeavesPurchasesOpen { get; set; }

    public IReadOnlyList<StoreProduct> Products => products;

    public StoreProduct? Find(string id) => products.Find(product => product.Id == id);

    /// <summary>Opens with these products, then tells of every purchase that was left open.</summary>
    internal void Start(IEnumerable<(string Id, ProductKind Kind)> ids)
    {
        open.Clear();
        if (Runtime.Current.Preferences.GetText(OpenKey) is { Length: > 0 } saved)
            Json.ReadInto(saved, open);
        products.Clear();
        products.AddRange(ids.Select(product => Describe(product.Id, product.Kind)));
        Later(() =>
        {
            if (!products.Exists(product => product.IsAvailable))
            {
                listener.OnInitializeFailed("NoProductsAvailable", "The shop's table names none of them.");
                return;
            }
            listener.OnInitialized();
            foreach (var product in products)
                if (product.TransactionId != "")
                    listener.ProcessPurchase(product);
        });
    }

    internal void Buy(StoreProduct product) => Later(() =>
    {
        if (open.ContainsKey(product.Id))
            listener.OnPurchaseFailed(product, PurchaseFailureReason.ExistingPurchasePending);
        else
            Till(product, isPaid => Later(() => Finish(product, isPaid)));
    });

    /// <summary>Ends a transaction for good: the player has what was paid for.</summary>
    internal void Confirm(StoreProduct product)
    {
        (product.TransactionId, product.Receipt) = ("", "");
        if (open.Remove(product.Id))
            Save();
    }

    void Finish(StoreProduct product, bool isPaid)
    {
        if (!isPaid)
        {
            listener.OnPurchaseFailed(product, PurchaseFailureReason.UserCancelled);
            return;
        }
        open[product.Id] = Guid.NewGuid().ToString("N");
        Save();
        Sign(product);
        if (!LeavesPurchasesOpen)
            listener.ProcessPurchase(product);
    }

    void Save() => Runtime.Current.Preferences.Set(OpenKey, Json.Write(open));

    void Sign(StoreProduct product)
    {
        if (open.TryGetValue(product.Id, out var transaction))
            (product.TransactionId, product.Receipt) = (transaction, "Paid with play money: " + transaction);
    }

    StoreProduct Describe(string id, ProductKind kind)
    {
        var row = GlobalConfigManager.Instance.GetTableShopByPruchaseId(id);
        var price = (decimal)(row?.price ?? 0);
        var product = new StoreProduct
        {
            Id = id,
            Kind = kind,
            Title = row?.name ?? "",
            Description = row?.description ?? "",
            Price = price,
            PriceText = price.ToString("#0.00", CultureInfo.InvariantCulture),
            Currency = "USD",
            IsAvailable = row != null,
        };
        Sign(product);
        return product;
    }

    static void Later(Action action) => Runtime.Current.MainLoop.Post(action);
}
