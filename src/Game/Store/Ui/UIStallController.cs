/// <summary>A stall at the market that sells one pack: base of the windows of such offers, on the kit's part of that name.</summary>
public abstract class UIStallController : UIWindowController
{
    /// <summary>What stands on the counter.</summary>
    protected abstract IStorePack Pack { get; }

    /// <summary>The offer is over, and its window goes.</summary>
    protected virtual bool IsOver => false;

    protected override void PrivateAwake()
    {
        BindEvent("Root/BuyButton", action: _ => Buy());
        GetItem("Root/RewardGroup")!.ShowWares(Pack.Ids, Pack.Counts);
        GetItem<Label>("Root/BuyButton/Text").Text = StoreModel.Instance.GetPrice(Pack.ShopId);
        Repeat(nameof(ShowTime), 0, 1, ShowTime);
    }

    /// <summary>Begins the purchase. An offer that reports it does so here.</summary>
    protected virtual void Buy() => StoreModel.Instance.Purchase(Pack.ShopId, "pack");

    void ShowTime()
    {
        var left = Pack.GetActiveTime();
        GetItem("Root/TimeGroup")!.ActiveSelf = left != "";
        GetItem<Label>("Root/TimeGroup/TimeText").Text = left;
        if (IsOver)
            AnimCloseWindow();
    }
}
