namespace TMatch;

/// <summary>No heart is left: when the next one comes, and what all of them cost.</summary>
[AssetAddress("TMatch/Prefabs/UIOutLives")]
public sealed class UiOutLivesController : UIPopup
{
    const int Life = (int)ResourceId.TMEnergy;

    static int Missing => ItemModel.Instance.GetItemMax(Life) - ItemModel.Instance.GetNum(Life);
    static int Price => Missing * ItemModel.Instance.GetItemPrice(Life);

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        SetClickListener("Root/ButtonGruop/RefillButton", OnRefillButtonClicked);
        SetClickListener("Root/CloseButton", OnCloseButtonClicked);
        Repeat(nameof(Refresh), 0, 1, Refresh);
    }

    void Refresh()
    {
        GetItem<Label>("Root/MiddleGruop/NomberText").Text = $"{ItemModel.Instance.GetNum(Life)}";
        GetItem<Label>("Root/ButtonGruop/RefillButton/Coin/NumberText").Text = $"{Price}";
        var left = Math.Max(0, ItemAutoClaimModel.Instance.GetNextClaimCD(Life) / 1000);
        GetItem<Label>("Root/MiddleGruop/TimeGruop/TimeText").Text = Utils.GetTimeString("%mm:%ss", (int)left);
    }

    static void OnRefillButtonClicked()
    {
        if (Missing > 0 && !ItemModel.Instance.IsEnough((int)ResourceId.TMCoin, Price))
            TMatchModel.OfferCoins();
        else if (Missing <= 0 || ItemModel.Instance.Buy(Life, Missing, new(ItemChangeReason.Debug), addEvent: true))
        {
            EventDispatcher.Instance.DispatchEvent(EventEnum.BuyEnergyInOutLives);
            EventDispatcher.Instance.DispatchEvent(new ResChangeEvent(ResourceId.TMCoin, ResHostUI.None, 0));
        }
        OnCloseButtonClicked();
    }

    static void OnCloseButtonClicked() => UIViewSystem.Instance.Close<UiOutLivesController>();
}
