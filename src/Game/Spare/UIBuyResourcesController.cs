/*
 * Offers a purchase of one resource and, if the player declines, lets the offer manager go on from
 * there. Opening takes the resource id, asks that manager for the current offer and fills the
 * window from it. The buy button only starts the purchase; the purchase event sets the flag and
 * closes the window. Closing reads that flag, whichever way it came about.
 */
using static Gameplay.UserData.ResourceId;

/// <summary>Sells more of what has run out, each time a larger heap.</summary>
public class UIBuyResourcesController : UIWindowController, ISampled
{
    readonly EventListeners events = new();
    int resource;
    bool isBought;

    static BuyResourceManager Offers => BuyResourceManager.Instance;

    protected override void PrivateAwake() => events.Add(EventEnum.BUYSOURCES_PURCHASE, _ =>
    {
        isBought = true;
        AnimCloseWindow();
    });

    /// <summary>Takes the resource, and where the player was, for the window that follows if nothing is bought.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is not [int id, ..])
            return;
        resource = id;
        // Any id but gems and energy gets the words for coins.
        var (title, text) = (UserData.ResourceId)id switch
        {
            Diamond => ("UI_common_not_enough_gems", "UI_common_not_enough_gems_desc3"),
            Energy => ("UI_common_energy", "UI_RefillLives_text"),
            _ => ("UI_common_not_enough_coins", "UI_common_not_enough_coins_desc3"),
        };
        GetItem<LocalizeText>("Root/Title/Text").SetTerm(title);
        GetItem<LocalizeText>("Root/IntroduceText").SetTerm(text);
        var step = Offers.GetBuyResourceData(id);
        GetItem("Root/BuyButton")!.ActiveSelf = step != null;
        // With no offer left the title and text still stand, but the button is hidden and nothing
        // gets bound to it.
        if (step is not { } offer)
            return;
        GetItem<Image>("Root/Icon").Sprite = UserData.GetResourceIcon(offer.Icon);
        GetItem<Label>("Root/NumText").Text = Utils.FormatCount(offer.Amount);
        GetItem<Label>("Root/BuyButton/Text").Text = StoreModel.Instance.GetPrice(offer.ShopId);
        BindClick("Root/BuyButton", _ => StoreModel.Instance.Purchase(offer.ShopId));
    }

    protected override void OnCloseWindow(bool destroy)
    {
        // The manager hears true when nothing was bought.
        Offers.SetResCloseData(resource, !isBought);
        if (!isBought)
            Offers.TryShowBuyResource(resource, "", "", "", showRecharge: false, 0);
    }

    protected override void Destroyed() => events.Clear();

    public static void OpenSample()
    {
        // Comes before the opening, because OnOpenWindow asks for the offer at once.
        Offers.InitResData((int)Coin);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIBuyResources, (int)Coin);
    }
}
