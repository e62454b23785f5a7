/// <summary>Oona reads from her notebook what the village card is good for. There is one for a week and one for a month.</summary>
public class UIMasterCardController : CurrencyScreen, IPopsUp, ISampled
{
    static MasterCardModel Model => MasterCardModel.Instance;

    /// <summary>Offers the card while the player has none.</summary>
    public static bool CanShowUI()
    {
        Model.InitMasterCard();
        if (!Model.IsOpen() || Model.IsBuyMasterCard)
            return false;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIMasterCard, "auto_main");
        return true;
    }

    /// <summary>Reminds who had a card that it has run out.</summary>
    public static bool CheckRenewal()
    {
        if (!Model.IsOpen() || !Model.IsCanPopupRenewal())
            return false;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIMasterCard, "Renewal");
        return true;
    }

    /// <summary>Closing a card that has run out asks once whether that is all right.</summary>
    public override void AnimCloseWindow(Action? closeCall = null)
    {
        if (!Model.IsCanPopupRenewal())
        {
            base.AnimCloseWindow(closeCall);
            return;
        }
        SetCanClickMask(true);
        CommonUtils.OpenCommonConfirmWindow(new()
        {
            DescString = "UI_master_card_end_desc", OKButtonText = "UI_button_later", CancelButtonText = "UI_button_yes", HasCancelButton = true, HasCloseButton = false,
            OKCallback = () =>
            {
                Model.MasterCard.IsPopupRenewal = true;
                base.AnimCloseWindow(closeCall);
            },
        });
    }

    protected override void PrivateAwake()
    {
        base.PrivateAwake();
        Model.InitMasterCard();
        Events.Add(EventEnum.MASTERCARD_PURCHASE, _ => ShowTime());
        GetItem("Root/Comforts")!.ShowRows(Model.GetMasterCardDatas(), (line, comfort) =>
        {
            GetItem<Image>("Icon", line).Sprite = Runtime.Current.Assets.Sprite($"ShopAtlas/{comfort.Icon}");
            GetItem<LocalizeText>("Text", line).SetTerm(comfort.Description, comfort.RewardParam, comfort.ExtraParam);
        });
        if (Model.GetMasterCardList() is { } card)
        {
            ShowPrice("BuyButton1", "ui_master_card_7", card.Buy7_shopId, card.Org7_showPrice);
            ShowPrice("BuyButton2", "ui_master_card_30", card.Buy30_shopId, card.Org30_showPrice);
        }
        Repeat(nameof(ShowTime), 0, 1, ShowTime);
    }

    void ShowPrice(string button, string length, int shopId, float usualPrice)
    {
        var part = GetItem($"Root/{button}")!;
        GetItem<LocalizeText>("Length", part).SetTerm(length);
        GetItem<Label>("BuyButton/Text", part).Text = StoreModel.Instance.GetPrice(shopId);
        GetItem<Label>("ReduceGroup/Text", part).Text = IAPUtils.GetLocalizedPriceString(usualPrice);
        BindClick("BuyButton", _ => StoreModel.Instance.Purchase(shopId), part);
    }

    void ShowTime()
    {
        GetItem("Root/TimeGroup")!.ActiveSelf = Model.IsBuyMasterCard;
        GetItem<Label>("Root/TimeGroup/TimeText").Text = Model.GetMasterCareLeftTime();
    }

    public static void OpenSample()
    {
        Model.InitMasterCard();
        Model.MasterCard.EndTime = (long)APIManager.Instance.GetServerTime() + (long)TimeSpan.FromHours(140).TotalMilliseconds;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIMasterCard, "Click");
    }
}
