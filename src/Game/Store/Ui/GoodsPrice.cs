/// <summary>A button that says what something costs in gems or coins, that it is free, or that it is sold out. Who cannot pay is told so.</summary>
public sealed class GoodsPrice(SceneObject button)
{
    const float DoubleClick = 0.6f;

    readonly Button press = button.Get<Button>()!;
    readonly Label text = button.Find("Text")!.Get<Label>()!;
    readonly SceneObject coin = button.Find("Coin")!, diamond = button.Find("Diamond")!;

    bool isFree;

    public SceneObject Button => button;

    public void Show(UserData.ResourceId currency, int price)
    {
        text.Text = price > 0 ? Utils.FormatNumber(price) : LocalizationManager.Instance.GetLocalizedString("button_free");
        coin.ActiveSelf = price > 0 && currency == UserData.ResourceId.Coin;
        diamond.ActiveSelf = price > 0 && currency == UserData.ResourceId.Diamond;
        press.Interactable = true;
        // Who takes a present with a double click does not pay for the next one.
        if (isFree && price > 0)
            press.Rest(DoubleClick);
        isFree = price == 0;
    }

    public void ShowSoldOut()
    {
        text.Text = LocalizationManager.Instance.GetLocalizedString("button_soldout");
        (coin.ActiveSelf, diamond.ActiveSelf, press.Interactable) = (false, false, false);
    }

    /// <summary>Takes a price from the player. Who lacks coins is offered some; otherwise it says that it is too much.</summary>
    public static bool Pay(UserData.ResourceId currency, int price, ItemChangeReason reason)
    {
        if (!UserData.Instance.CanAford((int)currency, price))
        {
            if (currency != UserData.ResourceId.Coin || !UIPopupBuyCoinController.TryShow("coin_lack_flash", ""))
                CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_info_text14" });
            return false;
        }
        if (price > 0)
            UserData.Instance.CosumeRes((int)currency, price, new(reason));
        return true;
    }

    /// <summary>Whole percent by which something costs less than it used to; 0 or less if it does not.</summary>
    public static int Saving(int price, int before) => before < 1 ? 0 : (int)MathF.Floor((1 - (float)price / before) * 100);

    public static string SavingText(int percent) => "−" + Utils.FormatPercent(percent / 100f);
}
