/// <summary>Gems for money. The village card adds some.</summary>
public class UIStoreNormalItem : UIStoreBaseItem
{
    readonly EventListeners events = new();
    Image icon = null!;
    Label price = null!, content = null!, usual = null!, extra = null!;
    SceneObject bonus = null!, best = null!, bestBack = null!;

    protected override SceneObject BuyButton => Part("ButtonBuy");

    public override void Refresh()
    {
        if (Cfg is not { } row)
            return;
        var card = MasterCardModel.Instance;
        var more = card.IsBuyMasterCard && card.GetPayDouble() > 0 ? row.amount * card.GetPayDoublePre() / 100 : 0;
        icon.Sprite = UserData.GetResourceIcon(row.image);
        price.Text = StoreModel.Instance.GetPrice(row.id);
        content.Text = Utils.FormatCount(row.amount + more);
        (usual.Text, extra.Text, bonus.ActiveSelf) = (Utils.FormatCount(row.amount), $"+{more}", more > 0);
        best.ActiveSelf = bestBack.ActiveSelf = row.best_deal == 2;
    }

    protected override void PrivateAwake()
    {
        (icon, price, content) = (Part<Image>("Icon"), Part<Label>("ButtonBuy/Text"), Part<Label>("ContentText"));
        (bonus, usual, extra) = (Part("TextGroup"), Part<Label>("TextGroup/SpecialContentText"), Part<Label>("TextGroup/SpecialText"));
        (best, bestBack) = (Part("BestTag"), Part("BestBG"));
        events.Add<ItemPaid>(_ => Refresh());
    }

    protected override void Destroyed() => events.Clear();
}
