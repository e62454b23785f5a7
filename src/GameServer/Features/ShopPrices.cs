using System.Globalization;
using Microsoft.VisualBasic.FileIO;

namespace Willowmend.GameServer;

/// <summary>What the game's shop sells for money.</summary>
static class ShopPrices
{
    /// <summary>The price of each product in US dollars.</summary>
    public static Dictionary<string, decimal> Read()
    {
        using var sheet = new TextFieldParser(typeof(ShopPrices).Assembly.GetManifestResourceStream("shop.csv")!) { CommentTokens = ["#"] };
        sheet.SetDelimiters(",");
        var columns = sheet.ReadFields()!;
        var (product, price) = (Array.IndexOf(columns, "product_id"), Array.IndexOf(columns, "price"));

        var prices = new Dictionary<string, decimal>();
        while (sheet.ReadFields() is { } row)
            if (row[product] != "")
                prices[row[product]] = decimal.Parse(row[price], CultureInfo.InvariantCulture);
        return prices;
    }
}
