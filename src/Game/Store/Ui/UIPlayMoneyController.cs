/// <summary>The till of the store that takes play money. Whatever closes it without a payment means no.</summary>
public class UIPlayMoneyController : UIWindowController, ISampled
{
    Action<bool>? answer;

    /// <summary>Asks the player whether to pay for a product.</summary>
    public static void Ask(StoreProduct product, Action<bool> answer) => UIManager.Instance.OpenHomeWindow(UINameConst.UIPlayMoney, product, answer);

    protected override void PrivateAwake()
    {
        BindEvent("Root/PayButton", action: _ => Answer(isPaid: true));
        BindEvent("Root/CancelButton", action: _ => Answer(isPaid: false));
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        var product = (StoreProduct)objs[0]!;
        answer = (Action<bool>)objs[1]!;
        GetItem<LocalizeText>("Root/Name").SetTerm(product.Title);
        GetItem<Label>("Root/PayButton/Text").Text = product.PriceText;
    }

    protected override void OnCloseWindow(bool destroy) => Take()?.Invoke(false);

    void Answer(bool isPaid)
    {
        Take()?.Invoke(isPaid);
        AnimCloseWindow();
    }

    Action<bool>? Take()
    {
        var waiting = answer;
        answer = null;
        return waiting;
    }

    public static void OpenSample() => Ask(new() { Id = "", Title = "UI_shop_start_pack", Price = 1.99m }, static _ => { });
}
