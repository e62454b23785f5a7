namespace ZorvanSDK.Storage;

/// <summary>How dear an offer is for the player, and what it has learned of the player for that.</summary>
public interface IPriceLevel
{
    int CurrentPrice { get; set; }
    int LastPriceChange { get; set; }
    int PayTime { get; set; }
    int UnPayDays { get; set; }
    bool IsInit { get; set; }
    StorageList<int> GotShopItem { get; }
}
