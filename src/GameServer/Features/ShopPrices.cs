using System.Globalization;

namespace Willowmend.GameServer;

/// <summary>What the game's shop sells for money.</summary>
static class ShopPrices
{
    /// <summary>The price of each product in US dollars.</summary>
    public static Dictionary<string, decimal> Read()
    {
        var prices = new Dictionary<string, decimal>();
        foreach (var row in GameTable.Read("shop", "product_id", "price"))
            if (row[0] != "")
                prices[row[0]] = decimal.Parse(row[1], CultureInfo.InvariantCulture);
        return prices;
    }
}
