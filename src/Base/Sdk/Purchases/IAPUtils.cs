namespace ZorvanSDK;

/// <summary>Turns dollars into the player's money, for prices that the store does not name.</summary>
public static class IAPUtils
{
    sealed class Money
    {
        public string Code = "USD";
        public string Symbol = "US$";
        public bool IsKnown;
    }

    static readonly PerRuntime<Money> money = new(() => new());

    /// <summary>How much of each money a dollar buys.</summary>
    static readonly Dictionary<string, double> ExchangeRateTable = new()
    {
        ["USD"] = 1, ["EUR"] = 0.749625187, ["GBP"] = 0.639617691, ["CAD"] = 1.035, ["AUD"] = 1.09, ["JPY"] = 97.473763118,
        ["NZD"] = 1.24, ["CHF"] = 0.925, ["ZAR"] = 9.9, ["BRL"] = 2.3, ["INR"] = 61.713643178, ["MXN"] = 12.7, ["CYP"] = 0.439,
        ["CZK"] = 19.3, ["DKK"] = 5.59, ["EEK"] = 11.73, ["HUF"] = 223, ["LTL"] = 2.588, ["LVL"] = 0.527, ["MTL"] = 0.322,
        ["PLN"] = 3.15, ["SEK"] = 6.52, ["SIT"] = 179.6, ["SKK"] = 22.58, ["NOK"] = 5.9, ["BGN"] = 1.466, ["HRK"] = 5.64,
        ["RON"] = 3.32, ["RUB"] = 32.9, ["TRY"] = 1.93, ["CNY"] = 6.12, ["HKD"] = 7.755, ["IDR"] = 10505.397301349,
        ["KRW"] = 1113.290854573, ["MYR"] = 3.26, ["PHP"] = 43.6, ["SGD"] = 1.265, ["THB"] = 31.3, ["DZD"] = 80.5, ["AED"] = 3.673,
        ["EGP"] = 6.99, ["PKR"] = 102.6, ["PYG"] = 4470, ["BOB"] = 6.91, ["COP"] = 1890, ["CRC"] = 499, ["GEL"] = 1.66, ["KZT"] = 153,
        ["GHS"] = 2.05, ["QAR"] = 3.64, ["KES"] = 87.4, ["LBP"] = 1507.5, ["BDT"] = 77.7, ["PEN"] = 2.79, ["MMK"] = 972, ["MAD"] = 8.36,
        ["NGN"] = 160, ["RSD"] = 85.6, ["SAR"] = 3.75, ["LKR"] = 131.7, ["TWD"] = 29.9, ["TZS"] = 1617, ["UAH"] = 8.13, ["IQD"] = 1164,
        ["ILS"] = 3.55, ["JOD"] = 0.71, ["VND"] = 23172.5, ["CLP"] = 509, ["MOP"] = 7.99,
    };

    public static string DeviceCurrencyCode => money.Value.Code;

    /// <summary>The sign of the money as the store writes it; play money has none.</summary>
    public static string DeviceCurrencySymbol => money.Value.Symbol;

    public static double GetLocalizedPrice(double priceInUSD)
    {
        if (ExchangeRateTable.TryGetValue(DeviceCurrencyCode, out var rate))
            return priceInUSD * rate;
        Log.Warning($"当前货币不存在于兑换表: currency : {DeviceCurrencyCode} (prices are shown in dollars)");
        return priceInUSD;
    }

    public static string GetLocalizedPriceString(double priceInUSD) =>
        DeviceCurrencySymbol + Utils.FormatPrice(Math.Round((decimal)GetLocalizedPrice(priceInUSD), 2, MidpointRounding.AwayFromZero));

    /// <summary>Learns the player's money from the first price that the store names.</summary>
    internal static void Learn(StoreProduct product)
    {
        if (money.Value.IsKnown)
            return;
        money.Value.Code = product.Currency;
        if (product.PriceText == "")
        {
            Log.Error($"IAPManager: Error the store names no price for {product.Id}");
            return;
        }
        money.Value.Symbol = product.Sign;
        money.Value.IsKnown = true;
    }
}
