namespace TMatch;

public sealed class UITMatchBuyPropsData : UIViewParam
{
    public ItemConfig? inItem;

    /// <summary>Runs when the window has closed, however that came.</summary>
    public Action? closeAction;
}

/// <summary>Sells a few of a helper that has run out.</summary>
[AssetAddress("TMatch/Prefabs/UIBuyProps")]
public sealed class UITMatchBuyProps : UIPopup, ISampled
{
    ItemConfig? item;
    Action? closeAction;

    protected override Action EmptyCloseAction => GiveupOnClick;

    static int Count => TMatchConfigManager.Instance.GlobalList[0].BoosterBuyLimit;

    public static void OpenSample() =>
        UIViewSystem.Instance.Open<UITMatchBuyProps>(new UITMatchBuyPropsData { inItem = ItemModel.Instance.GetConfigById((int)ResourceId.TMWindmill) });

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        CommonUtils.TMatchRefreshImageByDifficulty(Object, TMatchConfigManager.Instance.GetDifficulty(TMatchModel.Instance.GetMainLevel()));
        SetClickListener("Root/BuyButton", BuyOnClick);
        SetClickListener("Root/CloseButton", GiveupOnClick);
        SetClickListener("Root/NOButton", GiveupOnClick);
        if (param is not UITMatchBuyPropsData data)
            return;
        (item, closeAction) = (data.inItem, data.closeAction);
        if (item != null)
            RefreshUI(item);
    }

    protected override void OnViewDestroy()
    {
        base.OnViewDestroy();
        closeAction?.Invoke();
    }

    void RefreshUI(ItemConfig sold)
    {
        GetItem<Image>("Root/PropGroup/PropIcon").Sprite = CommonUtils.GetTMatchSprite(sold.pic_res);
        GetItem<Label>("Root/PropGroup/NumberText").Text = $"{Count}";
        GetItem<Label>("Root/BuyButton/NumberText").Text = $"{Count * sold.price}";
        GetItem<LocalizeText>("Root/TitleGroup/TitleText").SetTerm(sold.name);
        GetItem<LocalizeText>("Root/TipsText").SetTerm(sold.sourceDesc);
    }

    void BuyOnClick()
    {
        if (item == null)
            return;
        if (!ItemModel.Instance.IsEnough((int)ResourceId.TMCoin, Count * item.price))
        {
            TMatchModel.OfferCoins(GetItem<Button>("Root/BuyButton"));
            return;
        }
        if (ItemModel.Instance.Buy(item.id, Count, new(ItemChangeReason.Debug)))
        {
            EventDispatcher.Instance.DispatchEvent(new ResChangeEvent(ResourceId.TMCoin, ResHostUI.None, 0));
            EventDispatcher.Instance.DispatchEvent(new GameItemChangeEvent(item.id));
        }
        GiveupOnClick();
    }

    static void GiveupOnClick() => UIViewSystem.Instance.Close<UITMatchBuyProps>();
}
