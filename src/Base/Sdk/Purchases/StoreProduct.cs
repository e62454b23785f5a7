namespace ZorvanSDK;

public enum ProductKind { Consumable, NonConsumable, Subscription }

/// <summary>Something that the platform's store sells, as the store describes it.</summary>
public sealed class StoreProduct
{
    public required string Id;
    public ProductKind Kind;
    public string Title = "";
    public string Description = "";

    public decimal Price;

    /// <summary>The sign before the price; play money has none.</summary>
    public string Sign = "";

    /// <summary>The ISO code of the price's money.</summary>
    public string Currency = "";
    public bool IsAvailable = true;

    /// <summary>Ready to show, as the player's language writes numbers; empty without a price.</summary>
    public string PriceText => Price > 0 ? Sign + Utils.FormatPrice(Price) : "";

    /// <summary>The purchase that was paid and is not confirmed yet; both empty without one.</summary>
    public string TransactionId = "";
    public string Receipt = "";
}
