/// <summary>Shows how many gems are in the glass piggy bank, from when on it can be bought, and how many it holds.</summary>
public class UIPopupPigBoxController : UIWindowController, ISampled
{
    /// <summary>How far the gems lie below their place in a full bank when it is empty.</summary>
    const float Depth = 220;

    readonly EventListeners events = new();

    /// <summary>The piggy that was shown last; -1 for none.</summary>
    int shownPiggy = -1;

    static PigBankModel Model => PigBankModel.Instance;

    protected override void PrivateAwake()
    {
        Model.UpdateActivityState();
        BindEvent("Root/BuyButton", action: _ => Buy());
        BindEvent("Root/HelpButton", action: static _ => UIManager.Instance.OpenHomeWindow(UINameConst.UIPigBoxHelp));
        events.Add(EventEnum.PIGBANK_PURCHASE_REFRESH, _ => Refresh());
        events.Add(EventEnum.PIGBANK_UI_REFRESH, _ => Refresh());
        Refresh();
        Repeat(nameof(ShowTime), 0, 1, ShowTime);
    }

    protected override void Destroyed() => events.Clear();

    void Refresh()
    {
        if (Model.GetAdPigBankTable() is not { } bank)
            return;
        var piggy = GetItem("Root/StrongboxImage")!;
        Model.ShowPiggy(piggy);
        var isNext = shownPiggy >= 0 && shownPiggy != Model.GetCurIndex();
        shownPiggy = Model.GetCurIndex();
        GetItem("vfx_coin_stars", piggy)!.ActiveSelf = isNext;
        if (isNext)
            piggy.Get<Animator>()!.Play(UIAnimationConst.Appear);
        var gems = Model.GetCurCollectValue();
        var filled = Math.Min(1, (float)gems / bank.Stage_2);
        var slider = GetItem("Root/Slider")!;
        GetItem<Slider>("Bar", slider).Value = filled;
        ShowStage("RewardItem1", bank.Stage_1);
        ShowStage("RewardItem2", bank.Stage_2);
        var mark = GetItem("RewardItem1", slider)!;
        mark.LocalPosition = mark.LocalPosition with { X = slider.Rect!.Width * ((float)bank.Stage_1 / bank.Stage_2 - 0.5f) };
        var heap = GetItem("Glass/Gems", piggy)!;
        heap.LocalPosition = heap.LocalPosition with { Y = Depth * (filled - 1) };
        GetItem<Label>("Root/Count/Text").Text = Model.IsFull() ? LocalizationManager.Instance.GetLocalizedString("UI_pig_full") : $"{gems}";
        GetItem<Label>("Root/BuyButton/Text").Text = StoreModel.Instance.GetPrice(bank.ShopId);
        GetItem<Button>("Root/BuyButton").Interactable = gems >= bank.Stage_1;

        void ShowStage(string name, int stage)
        {
            GetItem<Label>($"{name}/Text", slider).Text = $"{stage}";
            GetItem($"{name}/Finish", slider)!.ActiveSelf = gems >= stage;
        }
    }

    void Buy()
    {
        if (Model.GetAdPigBankTable() is not { } bank || !Model.IsCanBuy())
            return;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventPiggyBankBuy,
            extras: Model.Facts(bank, bank.Stage_2, Model.GetCanCollectValue()));
        StoreModel.Instance.Purchase(bank.ShopId, "PigBank");
    }

    void ShowTime()
    {
        if (Model.IsOpened())
            GetItem<Label>("Root/TimeGroup/TimeText").Text = Model.GetActivityLeftTimeString();
        else
            CloseWindowWithinUIMgr(true);
    }

    public static void OpenSample()
    {
        SampleGame.FillOrders(300);
        SampleGame.Announce(Model, hours: 38);
        for (var order = 0; Model.GetCurCollectValue() < 124 && order < 100; order++)
            Model.AddCollectValue();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupPigBox);
    }
}
