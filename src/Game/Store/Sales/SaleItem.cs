/// <summary>What a thing in one of the changing lists costs, and how often it can still be bought.</summary>
public static class SaleItem
{
    /// <summary>How the shop is paid: the number that the save and the tables use.</summary>
    public enum Payment { Gems = 1, Coins, Films }

    public static int Left(this StorageStoreItem item) => Math.Max(0, item.CanBuyCount - item.BuyCount);
    public static bool IsOnSale(this StorageStoreItem item) => item.Left() > 0;

    /// <summary>The next price, which rises with each purchase; for what films pay, their number.</summary>
    public static int NextPrice(this StorageStoreItem item) => item.PriceIdex.Count == 0
        ? item.Price
        : (int)MathF.Ceiling(item.PriceIdex.ElementAtOrDefault(item.BuyCount) * (float)item.Price / 100);

    /// <summary>The films that were seen are enough for the next one.</summary>
    public static bool IsPaidWithFilms(this StorageStoreItem item) => item.RvWatched >= item.NextPrice();

    internal static void Count(this StorageStoreItem item)
    {
        item.BuyCount++;
        item.BuyTime = (long)APIManager.Instance.GetServerTime() / 1000;
    }
}
