namespace TMatch;

/// <summary>The product that a row of the shop sells.</summary>
public sealed class ShopItemViewParam(Shop product) : UIViewParam
{
    public Shop Product => product;
}
