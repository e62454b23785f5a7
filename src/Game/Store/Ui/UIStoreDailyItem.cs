/// <summary>Something small of every day, for gems, coins or nothing.</summary>
public class UIStoreDailyItem : UIStoreBaseItem
{
    /// <summary>What the first number of a daily price means.</summary>
    enum Payment { Gems = 1, Coins, Film, Nothing }

    const double BetweenPresses = 1.5;

    Image icon = null!;
    LocalizeText content = null!;
    Label saving = null!;
    SceneObject tag = null!, help = null!;
    GoodsPrice price = null!;
    DailyShop? daily;
    double nextPress;

    protected override SceneObject BuyButton => Part("ButtonBuy");

    int Price => daily!.Price[1] + StoreModel.Instance.GetStorageItem(ID).PriceAdd;

    public override void Refresh()
    {
        daily = AdConfigHandle.Instance.GetDailyShops().FirstOrDefault(offer => offer.ShopItemId == ID);
        if (daily == null)
        {
            Log.Error($"--_dailyShop 配置错误 ID---{ID} (no offer of the day has this product)");
            Object.ActiveSelf = false;
            return;
        }
        Object.ActiveSelf = daily.Sold == 1 && ExperenceModel.Instance.GetLevel() >= daily.Unlock_id;
        icon.Sprite = UserData.GetResourceIcon(daily.ItemId, UserData.ResourceSubType.Reward);
        var isResource = UserData.Instance.IsResource(daily.ItemId);
        help.ActiveSelf = !isResource;
        if (isResource)
            content.SetText(Utils.FormatCount(Cfg!.amount));
        else
            content.SetTerm(GameConfigManager.Instance.GetItemConfig(daily.ItemId)?.name_key ?? "");
        ShowPrice();
    }

    protected override void PrivateAwake()
    {
        (icon, content, price) = (Part<Image>("Icon"), Part<LocalizeText>("ContentText"), new(BuyButton));
        (tag, saving, help) = (Part("TagGroup"), Part<Label>("TagGroup/Text1"), Part("HelpButton"));
        help.Get<Button>()!.Clicked += () => MergeInfoView.Instance.OpenMergeInfo(daily!.ItemId, isShowGetResource: true, isShowProbability: true);
    }

    protected override void OnClickBuy()
    {
        if (daily == null || Time.Seconds < nextPress)
            return;
        nextPress = Time.Seconds + BetweenPresses;
        var (way, cost) = ((Payment)daily.Price[0], Price);
        var word = way switch { Payment.Coins => "coin", Payment.Gems => "gem", _ => "get" };
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventShopDailyRewardClick, way == Payment.Nothing ? null : word);
        if (way != Payment.Nothing && !GoodsPrice.Pay(Currency(way), cost, ItemChangeReason.DailyReward))
            return;
        StoreModel.Instance.AddItemCount(ID, way == Payment.Nothing ? null : daily);
        Give(daily.ItemId, word);
        ShowPrice();
    }

    void ShowPrice()
    {
        var (way, cost) = ((Payment)daily!.Price[0], Price);
        var percent = daily.Price_original.Length > 1 ? GoodsPrice.Saving(cost, daily.Price_original[1]) : 0;
        (tag.ActiveSelf, saving.Text) = (percent > 0, GoodsPrice.SavingText(percent));
        if (way == Payment.Film || StoreModel.Instance.GetTodayBuyCount(ID) >= (way == Payment.Nothing ? 1 : daily.Amount))
            price.ShowSoldOut();
        else
            price.Show(Currency(way), way == Payment.Nothing ? 0 : cost);
    }

    void Give(int id, string word)
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventShopDailyRewardGet, word);
        if (!UserData.Instance.IsResource(id))
        {
            StoreModel.Instance.GiveThing(id, MergeEventType.MergeItemChangeShopDailyDeals, word, Object.Position);
            return;
        }
        StoreModel.Instance.GiveResource((UserData.ResourceId)id, Cfg!.amount, new(ItemChangeReason.DailyReward), Object.Position);
        if (id == (int)UserData.ResourceId.Energy)
            EventDispatcher.Instance.DispatchEvent(new ActionCounted(TaskStatisticsModel.CustomType.buyEnergy, 1));
    }

    static UserData.ResourceId Currency(Payment way) => way == Payment.Coins ? UserData.ResourceId.Coin : UserData.ResourceId.Diamond;
}
