namespace TMatch;

/// <summary>How the shop shows a product.</summary>
public enum IAPShopType { None, Coin, Pack, NoAdPack }
