namespace TMatch;

public static partial class CommonUtils
{
    /// <summary>The first colour that a thing of the heap has.</summary>
    public static TMatchConfigManager.ItemColor GetItemColor(ItemRow item) => (TMatchConfigManager.ItemColor)(1 + Array.IndexOf(
        [item.isRed, item.isPurple, item.isWhite, item.isOrange, item.isYellow, item.isGreen, item.isBrown, item.isBlue, item.isBlack, item.isPink], 1));

    /// <summary>The thing as the code names it, or none.</summary>
    public static ResourceId GetResouceId(ItemConfig item) => (ResourceId)item.id is >= ResourceId.TMCoin and <= ResourceId.TMClock and var id ? id : ResourceId.None;

    /// <inheritdoc cref="GetResouceId"/>
    public static ItemType GetItemType(ItemConfig item) => (ItemType)item.type is >= ItemType.TMCoin and <= ItemType.TMWeeklyChallengeBuff and var type ? type : ItemType.None;

    /// <summary>Whether a thing lasts for a while instead of being counted.</summary>
    public static bool IsUnlimited(ItemConfig item) =>
        GetItemType(item) is ItemType.TMEnergyInfinity or ItemType.TMLightingInfinity or ItemType.TMClockInfinity or ItemType.TMWeeklyChallengeBuff;

    public static ItemInfinityIconType GetItemInfinityIconType(ItemConfig item) => (ItemInfinityIconType)item.infinityIcon;

    /// <summary>How much of a thing somebody gets: "x5", or how long it lasts.</summary>
    public static string GetItemText(int itemId, int itemCount) => TMatchShopConfigManager.Instance.GetItem(itemId) is { } item && IsUnlimited(item)
        ? GetLimitTimeNumText(itemCount * item.infiniityTime)
        : Utils.FormatCount(itemCount);

    /// <summary>What a product holds; null for one that nobody wrote down.</summary>
    public static ShopConfig? GetShopConfig(Shop shop) => TMatchConfigManager.Instance.ShopConfigList.FirstOrDefault(row => row.id == shop.id);

    public static IAPShopType GetIAPShopType(Shop shop) => (IAPShopType)(GetShopConfig(shop)?.shopType ?? 0);
    public static int GetShopBgType(Shop shop) => GetShopConfig(shop)?.bgType ?? 0;
    public static List<int> GetItemIds(Shop shop) => [.. GetShopConfig(shop)?.itemId ?? []];
    public static List<int> GetItemCounts(Shop shop) => [.. GetShopConfig(shop)?.itemCnt ?? []];
}
