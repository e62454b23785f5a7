/// <summary>
/// Base of the cells in the shop: shows one product and sells it. Cells are kept and used again, so what they bind when they are
/// made stays bound.
/// </summary>
public abstract class UIStoreBaseItem : Component
{
    /// <summary>The row of the shop that it sells; null for what the shop draws anew every day.</summary>
    public TableShop? Cfg { get; private set; }
    public int ID => Cfg?.id ?? 0;

    /// <summary>Where the player came from, for the reports.</summary>
    public string OpenSrc { get; private set; } = "";

    protected abstract SceneObject BuyButton { get; }

    public void Init(TableShop? row, string src)
    {
        OpenSrc = src;
        if (row == null)
            return;
        Cfg = row;
        Refresh();
    }

    /// <summary>Shows the product as it is offered now.</summary>
    public abstract void Refresh();

    /// <summary>Finds the parts.</summary>
    protected abstract void PrivateAwake();

    /// <summary>Buys for money. Cells that take something else have their own way.</summary>
    protected virtual void OnClickBuy()
    {
        if (Cfg is not { } row)
            return;
        Report(GameEventType.GameEventStoreBuy, row.productType == (int)StoreModel.eProductType.DailyPack ? "bundle" : "diamond", "iap", row.price);
        StoreModel.Instance.nowItemPos = Object.Position;
        StoreModel.Instance.Purchase(row.id, OpenSrc);
    }

    protected sealed override void Created()
    {
        LocalizeText.AddBelow(Object);
        PrivateAwake();
        BuyButton.Get<Button>()!.Clicked += () =>
        {
            AudioManager.Instance.PlaySound(UISoundConst.Click);
            OnClickBuy();
        };
    }

    protected SceneObject Part(string path) => Object.NeededPart(path, GetType().Name)!;
    protected T Part<T>(string path) where T : class => Part(path).NeededComponent<T>(GetType().Name)!;

    /// <param name="packId">Which pack of the row it was, if there are several.</param>
    protected void Report(GameEventType type, string what, string currency, IFormattable amount, int packId = 0)
    {
        var facts = new Dictionary<string, string> { ["type"] = currency, ["amount"] = amount.ToString(null, CultureInfo.InvariantCulture) };
        if (packId != 0)
            facts["packID"] = $"{packId}";
        GameBIManager.Instance.SendGameEvent(type, OpenSrc, $"{TaskModuleManager.Instance.GetCurMaxTaskID()}", what, facts);
    }
}
