/// <summary>The fair ticket in the shop. Its button shows what it opens.</summary>
public class UIStoreItemBattlePass : Component
{
    const int FromShop = 2;

    static BattlePassModel Model => BattlePassModel.Instance;

    protected override void Created()
    {
        LocalizeText.AddBelow(Object);
        Object.Find("Button/Text")!.Get<Label>()!.Text = StoreModel.Instance.GetPrice(Model.storageBattlePass?.ShopId ?? 0);
        Object.Find("Button")!.Get<Button>()!.Clicked += static () =>
        {
            AudioManager.Instance.PlaySound(UISoundConst.Click);
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassBuy, FromShop);
        };
        Repeat(nameof(RefreshTime), 0, 1, RefreshTime);
    }

    /// <summary>The ticket goes with its season.</summary>
    void RefreshTime()
    {
        Object.Find("TimeGroup/TimeText")!.Get<Label>()!.Text = Model.GetActivityLeftTimeString();
        if (!Model.IsOpened())
            Object.ActiveSelf = false;
    }
}
