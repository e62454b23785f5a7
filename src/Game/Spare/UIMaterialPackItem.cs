/// <summary>A pack of the day as a cell that any window can hold. It can be bought once.</summary>
public class UIMaterialPackItem : Component
{
    readonly EventListeners events = new();
    StorageDailyPackItem? _pack;
    string source = "";

    /// <param name="name">The key of its title.</param>
    /// <param name="src">Where the player is, for the reports.</param>
    public void Init(StorageDailyPackItem pack, string name, string src)
    {
        (_pack, source) = (pack, src);
        Object.Find("TitleText")!.GetOrAdd<LocalizeText>().SetTerm(name);
        Object.Find("TagGroup/Text")?.Get<Label>()?.Text = GoodsPrice.SavingText(pack.Discount);
        Object.Find("BuyButton/Text")!.Get<Label>()!.Text = StoreModel.Instance.GetPrice(pack.Shopid);
        Object.Find("RewardGroup")!.ShowWares(pack.Id, pack.Count);
        UpDateUI();
    }

    protected override void Created()
    {
        Object.Find("BuyButton")!.Get<Button>()!.Clicked += OnPurchaseClick;
        events.Add<ItemPaid>(_ => UpDateUI());
    }

    protected override void Destroyed() => events.Clear();

    void UpDateUI()
    {
        if (_pack != null)
            Object.Find("BuyButton")!.Get<Button>()!.Interactable = DailyPackModel.Instance.IsCanBuyItem(_pack.Shopid);
    }

    void OnPurchaseClick()
    {
        if (_pack == null)
            return;
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        StoreModel.Instance.Purchase(_pack.Shopid, source);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventDailyDealsPurchase, source, $"{TaskModuleManager.Instance.GetCurMaxTaskID()}", "Daily");
    }
}
