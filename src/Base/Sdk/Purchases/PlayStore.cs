namespace ZorvanSDK;

/// <summary>
/// The store that takes play money. It keeps the rules of those that take real money: it answers later, and what was paid
/// stays open, also when the program ends, until the game has confirmed that the player got it. Each player has an account.
/// </summary>
public sealed class PlayStore(IAPManager listener)
{
    const string OpenKey = "play_store_open";

    readonly List<StoreProduct> products = [];

    /// <summary>The transactions that are paid and not confirmed, by their products and who paid.</summary>
    readonly OrderedDictionary<string, string> open = [];

    /// <summary>Whose account it is.</summary>
    ulong player;

    /// <summary>Asks the player whether to pay, and hands the answer on, once. Without it everything is paid.</summary>
    public Action<StoreProduct, Action<bool>> Till { get; set; } = (_, answer) => answer(true);

    /// <summary>Lets the store take the money and say nothing more, as if the program had ended there: for trying out what the next start makes of it.</summary>
    public bool LeavesPurchasesOpen { get; set; }

    public IReadOnlyList<StoreProduct> Products => products;

    public StoreProduct? Find(string id) => products.Find(product => product.Id == id);

    /// <summary>Opens with these products, then tells of every purchase that the player left open.</summary>
    internal void Start(ulong player, IEnumerable<(string Id, ProductKind Kind)> ids)
    {
        this.player = player;
        open.Clear();
        try
        {
            if (Runtime.Current.Preferences.GetText(OpenKey) is { Length: > 0 } saved)
                Json.ReadInto(saved, open);
        }
        catch (FormatException error)
        {
            Log.Error($"The store's notes of open purchases cannot be read; the game and the server still know of them. {error.Message}");
        }
        // Older ones name no player; it is most likely the one whose save is here.
        foreach (var product in open.Keys.Where(static paid => !paid.Contains(' ')).ToList())
            if (open.Remove(product, out var transaction))
                open[$"{product} {player}"] = transaction;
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
            TellOpen();
        });
    }

    /// <summary>Sells these products, too. Those that are there stay: somebody may be paying for one.</summary>
    internal void Add(IEnumerable<(string Id, ProductKind Kind)> ids)
    {
        foreach (var (id, kind) in ids)
            if (Find(id) == null)
                products.Add(Describe(id, kind));
    }

    /// <summary>Goes on with another player's account.</summary>
    internal void Serve(ulong player)
    {
        if (this.player == player)
            return;
        this.player = player;
        products.ForEach(Sign);
        if (listener.IsInitialized())
            TellOpen();
    }

    /// <summary>Forgets what the player left open.</summary>
    internal void CloseAccount()
    {
        foreach (var product in products)
            open.Remove(KeyOf(product));
        Save();
    }

    internal void Buy(StoreProduct product) => Later(() =>
    {
        var purchase = KeyOf(product);
        if (open.ContainsKey(purchase))
            listener.OnPurchaseFailed(product, PurchaseFailureReason.ExistingPurchasePending);
        else
            Till(product, isPaid => Later(() => Finish(product, purchase, isPaid)));
    });

    /// <summary>Ends a transaction for good: the player has what was paid for.</summary>
    internal void Confirm(StoreProduct product)
    {
        (product.TransactionId, product.Receipt) = ("", "");
        if (open.Remove(KeyOf(product)))
            Save();
    }

    void Finish(StoreProduct product, string purchase, bool isPaid)
    {
        if (!isPaid)
        {
            listener.OnPurchaseFailed(product, PurchaseFailureReason.UserCancelled);
            return;
        }
        open[purchase] = Guid.NewGuid().ToString("N");
        Save();
        Sign(product);
        if (!LeavesPurchasesOpen && product.TransactionId != "")
            listener.ProcessPurchase(product);
    }

    void Save() => Runtime.Current.Preferences.Set(OpenKey, Json.Write(open));

    void TellOpen()
    {
        foreach (var product in products)
            if (product.TransactionId != "")
                listener.ProcessPurchase(product);
    }

    void Sign(StoreProduct product)
    {
        var transaction = open.GetValueOrDefault(KeyOf(product)) ?? "";
        (product.TransactionId, product.Receipt) = (transaction, transaction == "" ? "" : "Paid with play money: " + transaction);
    }

    string KeyOf(StoreProduct product) => $"{product.Id} {player}";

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
            Currency = "USD",
            IsAvailable = row != null,
        };
        Sign(product);
        return product;
    }

    static void Later(Action action) => Runtime.Current.MainLoop.Post(action);
}
