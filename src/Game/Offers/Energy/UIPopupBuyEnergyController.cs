/// <summary>Offers more energy: for gems, at a price that rises through the day, or for watching a video.</summary>
public class UIPopupBuyEnergyController : UIWindowController
{
    const string Content = "Root/ContentGroup/";
    const string Placement = ADConstDefine.RV_GET_ENERGY;
    const int EnergyOffer = 4;

    /// <summary>Who taps a producer quickly taps on for a moment when its energy is gone. Nothing is bought until that is over.</summary>
    const float RestAfterTaps = 0.5f;

    /// <summary>What gives energy on the board.</summary>
    const int EnergySource = 10201;

    DailyResource offer = null!;

    /// <summary>The tutorial gives the first one for nothing.</summary>
    bool isFree;
    Button[] buttons = [];

    int Price => isFree ? 0 : offer.Price;

    static GuideSubSystem Guide => GuideSubSystem.Instance;
    static CurrencyGroupManager Bars => CurrencyGroupManager.Instance;

    public override void ClickUIMask()
    {
        if (!Guide.IsTargetTypeGuide(GuideTargetType.FreeEnergy))
            Leave();
    }

    protected override void PrivateAwake()
    {
        offer = DailyResource.Find(static row => row.Type == EnergyOffer);
        if (EnergyModel.Instance.EnergyNumber() > 0)
        {
            GetItem<LocalizeText>("Root/BGGroup/Title/Text").SetTerm("UI_energy_title");
            // In the frenzy each tap costs two, so a last one is of no use there.
            var isLast = EnergyModel.Instance.EnergyNumber() == 1 && EnergyTorrentModel.Instance.IsOpen();
            GetItem<LocalizeText>(Content + "IntroduceText").SetTerm(isLast ? "UI_energy_frenzy" : "UI_energy_desc");
        }
        Guide.RegisterTarget(GuideTargetType.FreeEnergy, GetItem(Content + "FG/BuyButton")!);
        // A little may have come back since it said so.
        isFree = Guide.Trigger(GuideTriggerPosition.FreeEnergy, "0");
        Show("FG/NumText", $"+{offer.Amount}");
        Repeat(nameof(ShowPrice), 0, 1, ShowPrice);
        GetItem(Content + "FG1")!.ActiveSelf = AdSubSystem.Instance.CanPlayRV(Placement);
        Show("FG1/NumText", FilmButton.PayOf(Placement));
        buttons =
        [
            BindEvent(Content + "FG/BuyButton", action: _ => Buy())!.Get<Button>()!,
            GetItem<Button>(Content + "FG1/WatchButton"),
        ];
        this.PayWithFilms(buttons[1].Object, Placement, static () => GameBIManager.Instance.SendGameEvent(GameEventType.GameEventLackEnergyRv));
        Rest();
        BindEvent("Root/BGGroup/CloseButton", action: _ =>
        {
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventLackEnergyClose);
            Leave();
        });
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        if (EnergyModel.Instance.EnergyNumber() < 1 && !Guide.isFinished(GuideTriggerPosition.FreeEnergy))
            Guide.Trigger(GuideTriggerPosition.AddEnergy, "0");
    }

    protected override void Updated()
    {
        if (Runtime.Current.Input.WentDown && !buttons[0].IsUsable)
            Rest();
    }

    void Rest() => Array.ForEach(buttons, button => button.Rest(RestAfterTaps));

    /// <summary>Another day may begin while the window is open.</summary>
    void ShowPrice()
    {
        GetItem(Content + "FG/BuyButton/Price/Icon")!.ActiveSelf = Price > 0;
        GetItem<LocalizeText>(Content + "FG/BuyButton/Price/Text").SetTerm(Price > 0 ? $"{Price}" : "UI_common_free");
    }

    void Show(string label, string text) => GetItem<LocalizeText>(Content + label).SetText(text);

    /// <summary>Goes without buying. There may be a pack for the player; else whoever has no energy at all is shown where some may lie.</summary>
    void Leave() => AnimCloseWindow(static () =>
    {
        if (!OfferPack() && EnergyModel.Instance.EnergyNumber() < 1 && MergeMainController.Instance is { IsActive: true })
            MergeResourceManager.Instance.GetMergeResource(EnergySource, containsSelf: true);
    });

    /// <summary>A pack whose clock runs comes each time; a new one waits for a day without another offer.</summary>
    static bool OfferPack()
    {
        if (EnergyPackageModel.Instance.GetPackageLeftTime() == 0 && !OfferPause.IsOver || !EnergyPackageModel.Instance.CanShow())
            return false;
        OfferPause.Begin();
        return true;
    }

    void Buy()
    {
        Guide.FinishCurrent(GuideTargetType.FreeEnergy);
        if (!offer.Pay(Price))
            return;
        var from = new Vector2(Object.Position.X, Object.Position.Y);
        EnergyModel.Instance.AddEnergy(offer.Amount, new(ItemChangeReason.ShopBuyEnergy), isEvent: false);
        EventDispatcher.Instance.DispatchEvent(new ActionCounted(TaskStatisticsModel.CustomType.buyEnergy, 1));
        AnimCloseWindow(() => FlyGameObjectManager.Instance.FlyCurrency(
            Bars.currencyController, UserData.ResourceId.Energy, offer.Amount, from, 0.8f, showNum: true, showEffect: true, 0.15f));
    }
}
