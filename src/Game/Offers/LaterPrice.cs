/// <summary>A price that cannot be paid yet. It has lost its button and kept its words.</summary>
public static class LaterPrice
{
    const string Money = "ShopAtlas/Note", Film = "ShopAtlas/Film", Gems = "CoomonAtlas/Icon_Gem", Coins = "CoomonAtlas/Icon_Coin";

    public static void ShowMoney(SceneObject tag, int shopId) => Show(tag, Money, StoreModel.Instance.GetPrice(shopId));
    public static void ShowGems(SceneObject tag, int price) => Show(tag, Gems, Utils.FormatNumber(price));
    public static void ShowCoins(SceneObject tag, int price) => Show(tag, Coins, Utils.FormatNumber(price));
    public static void ShowFilm(SceneObject tag) => Show(tag, Film, LocalizationManager.Instance.GetLocalizedString("UI_button_watch"));
    public static void ShowFree(SceneObject tag) => Show(tag, null, LocalizationManager.Instance.GetLocalizedString("button_free"));

    static void Show(SceneObject tag, string? icon, string text)
    {
        var picture = tag.Find("Icon")!;
        picture.ActiveSelf = icon != null;
        if (icon != null)
            picture.Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite(icon);
        tag.Find("Text")!.Get<Label>()!.Text = text;
    }
}
