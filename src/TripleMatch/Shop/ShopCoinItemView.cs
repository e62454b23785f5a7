namespace TMatch;

/// <summary>Coins for money.</summary>
public sealed class ShopCoinItemView : ShopItemView
{
    [ComponentBinder("Icon")] SceneObject coins = null!;
    [ComponentBinder("TipsText")] LocalizeText tipsText = null!;

    protected override IReadOnlyList<SceneObject> Goods => [coins];

    protected override void Refresh(IReadOnlyList<int> ids, IReadOnlyList<int> counts) =>
        tipsText.SetText(() => $"{LocalizationManager.Instance.GetLocalizedString(Product.description)}\n{Utils.FormatNumber(counts[0])}");
}
