/// <summary>A thing of the board that the shop sells today: for gems, coins, films or nothing.</summary>
public abstract class UIStoreSaleItem : UIStoreBaseItem
{
    Image icon = null!;
    LocalizeText content = null!, left = null!;
    Label saving = null!, films = null!;
    SceneObject tag = null!, rareBack = null!, rareTag = null!;
    GoodsPrice price = null!;

    protected override SceneObject BuyButton => Part("ButtonBuy");

    protected StorageStoreItem Item { get; private set; } = null!;
    protected int Index { get; private set; }
    protected SceneObject FilmButton { get; private set; } = null!;

    bool TakesFilms => Item.PriceType == (int)SaleItem.Payment.Films && Item.NextPrice() > 0;
    UserData.ResourceId Currency => Item.PriceType == (int)SaleItem.Payment.Coins ? UserData.ResourceId.Coin : UserData.ResourceId.Diamond;

    /// <summary>Shows one thing of the list from now on.</summary>
    public void SetItemId(StorageStoreItem storeItem, int index)
    {
        (Item, Index) = (storeItem, index);
        Refresh();
    }

    public override void Refresh()
    {
        if (GameConfigManager.Instance.GetItemConfig(Item.ItemId) is not { } thing)
            return;
        icon.Sprite = UserData.GetResourceIcon(thing.id);
        content.SetTerm(thing.name_key);
        left.SetTerm("UI_info_text11", Item.Left());
        rareBack.ActiveSelf = rareTag.ActiveSelf = thing.sold_confirm;
        var (isOnSale, takesFilms) = (Item.IsOnSale(), TakesFilms);
        var percent = isOnSale && !takesFilms ? GoodsPrice.Saving(Item.NextPrice(), Item.Price) : 0;
        // What costs nothing says so on its button.
        (tag.ActiveSelf, saving.Text) = (percent is > 0 and < 100, GoodsPrice.SavingText(percent));
        (FilmButton.ActiveSelf, BuyButton.ActiveSelf) = (isOnSale && takesFilms, !isOnSale || !takesFilms);
        films.Text = $"{Item.RvWatched}/{Item.NextPrice()}";
        if (isOnSale)
            price.Show(Currency, takesFilms ? 0 : Item.NextPrice());
        else
            price.ShowSoldOut();
    }

    protected override void PrivateAwake()
    {
        icon = Part<Image>("Icon");
        content = Part<LocalizeText>("ContentText");
        left = Part<LocalizeText>("NumberText");
        price = new(BuyButton);
        tag = Part("TagGroup");
        saving = Part<Label>("TagGroup/Text1");
        rareBack = Part("BestBG");
        rareTag = Part("BestTag");
        (FilmButton, films) = (Part("ButtonRv"), Part<Label>("ButtonRv/Text"));
        Part<Button>("HelpButton").Clicked += Explain;
    }

    protected override void OnClickBuy()
    {
        if (!Item.IsOnSale() || TakesFilms)
            return;
        var cost = Item.NextPrice();
        var word = cost < 1 ? "free" : Currency == UserData.ResourceId.Coin ? "coin" : "gem";
        ReportClick(word);
        if (GoodsPrice.Pay(Currency, cost, ItemChangeReason.ShopFlashSale))
            Sell(word);
    }

    /// <summary>Counts a film towards the thing, and gives it when that was the last one.</summary>
    protected void TakeFilm()
    {
        Item.RvWatched++;
        if (Item.IsPaidWithFilms())
        {
            Item.RvWatched = 0;
            Sell("rv");
        }
        else
            Refresh();
    }

    /// <summary>Counts the purchase in the list that the thing belongs to.</summary>
    protected abstract void CountPurchase();
    protected abstract void ReportClick(string word);
    protected abstract void ReportSale(string word);
    protected abstract void Explain();

    /// <summary>What the player gets; some things are boxes.</summary>
    protected virtual int Contents() => Item.ItemId;

    void Sell(string word)
    {
        CountPurchase();
        StoreModel.Instance.GiveThing(Contents(), MergeEventType.MergeItemChangeShopFlashSale, word, Object.Position);
        ReportSale(word);
        Refresh();
    }
}
