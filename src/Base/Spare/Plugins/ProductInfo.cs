namespace Prexel.PluginStructs;

/// <summary>Something that the store of a device sells. On the way to the device it is five texts.</summary>
public class ProductInfo
{
    const int Parts = 5, Consumable = 2;

    public string productId = "", description = "", title = "", localePrice = "";
    public int productType = Consumable, price;

    public string[] Encode() => [productId, productType.ToString(CultureInfo.InvariantCulture), price.ToString(CultureInfo.InvariantCulture), description, title];

    /// <summary>The product whose texts begin here, or null if there are too few.</summary>
    public static ProductInfo? Decode(string[]? str, int startIndex) => str == null || str.Length < startIndex + Parts ? null : new()
    {
        productId = str[startIndex],
        productType = int.Parse(str[startIndex + 1], CultureInfo.InvariantCulture),
        price = int.Parse(str[startIndex + 2], CultureInfo.InvariantCulture),
        description = str[startIndex + 3],
        title = str[startIndex + 4],
    };

    public static List<ProductInfo> DecodeMany(string[] str, int startIndex)
    {
        var products = new List<ProductInfo>();
        for (; Decode(str, startIndex) is { } product; startIndex += Parts)
            products.Add(product);
        return products;
    }

    public override string ToString() => $"[ProductInfo id:{productId} title:{title} price:{price} localePrice:{localePrice} type:{productType} description:{description}]";
}
