/// <summary>Offers that come anew every day get dearer for who buys, and cheaper for who does not.</summary>
public static class PriceLevel
{
    /// <summary>Counts the set that ends, and answers the level of the next one.</summary>
    /// <param name="levels">How many there are; the cheapest is 0.</param>
    public static int Next(IPriceLevel player, IEnumerable<PriceRules> rules, int levels, int start)
    {
        var hasBought = player.GotShopItem.Count > 0;
        if (hasBought)
            (player.UnPayDays, player.PayTime) = (0, player.PayTime + 1);
        else if (player.IsInit)
            player.UnPayDays++;
        if (!player.IsInit)
            (player.CurrentPrice, player.IsInit) = (start, true);
        if (rules.FirstOrDefault(rule => Fits(rule, player, hasBought)) is { } rule)
        {
            player.CurrentPrice = Math.Clamp(player.CurrentPrice + rule.Price_change, 0, levels - 1);
            (player.UnPayDays, player.PayTime, player.LastPriceChange) = (0, 0, rule.Price_change);
        }
        // There may be fewer levels than when the player came.
        if (player.CurrentPrice >= levels)
            player.CurrentPrice = 0;
        return player.CurrentPrice;
    }

    static bool Fits(PriceRules rule, IPriceLevel player, bool hasBought) =>
        rule.Last_price_change == player.LastPriceChange && rule.Is_pay_last_show == (hasBought ? 1 : 0)
        && (rule.Pay_times <= 0 || rule.Pay_times == player.PayTime)
        && rule.Unpay_show_days == player.UnPayDays;
}
