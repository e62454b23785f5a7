namespace Willowmend.Stories;

/// <summary>Offers as a player buys them: by their button, with play money, and with an impatient finger.</summary>
public class StallStories
{
    [Theory]
    [InlineData("UIPopupIcebreakingPack")]
    [InlineData("UIPopupIcebreakingPackLow")]
    [InlineData("UISealPack")]
    [InlineData("UIDolphinPack")]
    [InlineData("UIPopupEnergyBuy")]
    [InlineData("UIEasterShop")]
    [InlineData("UIEasterPack")]
    [InlineData("UIMasterCard")]
    [InlineData("UIDailyPack")]
    [InlineData("UIDailyRV")]
    [InlineData("UISkipAds")]
    [InlineData("UIPopupMermaidAddDay")]
    public void A_pack_is_paid_once_and_given_once(string window)
    {
        using var game = Story.AtHome(withServer: true);
        Saved.Home.Level = 20;
        WindowSamples.Open(WindowSamples.Paths.First(path => path.EndsWith($"/{window}", StringComparison.Ordinal)));
        game.Wait(1);
        if (window == "UIDailyRV")
        {
            Saved.Home.AdData.CurRVShopListIndex = DailyRVModel.Instance.GetCurRVShopList().Count - 1;
            EventDispatcher.Instance.DispatchEventImmediately(EventEnum.M3_RV_SHOP_REFRESH);
        }
        var (goods, payments) = (Goods(), Saved.Common.RevenueCount);
        var buy = game.See(window)!.GetAllBelow<Button>().First(static button => button.Object.Name == "BuyButton").Object;

        game.Press(buy);
        if (game.CanTouch(buy))
            game.Press(buy);
        game.Press("UIPlayMoney/Root/PayButton");
        game.WaitFor(() => Saved.Common.RevenueCount > payments, "the payment");
        Collect(game);

        Assert.Equal(payments + 1, Saved.Common.RevenueCount);
        Assert.Equal(window is not ("UISkipAds" or "UIPopupMermaidAddDay"), Goods() > goods);
        Assert.Equal((null, null), (game.See("UIPlayMoney"), game.See("UIPopupReward")));
        game.WaitFor(() => Saved.Home.ShopData.PaidPurchases.Count == 0, "the end of the order");
    }

    static int Goods() => Story.Owned(101) + MergeManager.Instance.GetRewardCount();

    /// <summary>Takes whatever is laid out.</summary>
    static void Collect(Story game)
    {
        for (var quiet = 0; quiet < 3; quiet++)
        {
            game.Wait(1);
            if (!game.CanTouch("UIPopupReward/Root/getRward"))
                continue;
            game.Press("UIPopupReward/Root/getRward");
            quiet = -1;
        }
    }
}
