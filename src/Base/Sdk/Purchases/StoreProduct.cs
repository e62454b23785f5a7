namespace ZorvanSDK;

public enum ProductKind { Consumable, NonConsumable, Subscription }

/// <summary>Something that the platform's store sells, as the store describes it.</summary>
public sealed class StoreProduct
{
    public required string Id;
    public ProductKind Kind;
    public string Title = "";
    public string Description = "";

    /// <summary>Ready to show: the number, with the sign of its money if that has one.</summary>
    public string PriceText = "";
    public decimal Price;

    /// <summary>The ISO code of the price's money.</summary>
    public string Currency = "";
    public bool IsAvailable = true;

    /// <summary>The purchase that was paid and is not confirmed yet; both empty without one.</summary>
    public string TransactionId = "";
    public string Receipt = "";
}
