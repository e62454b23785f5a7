using TMatch;

namespace Willowmend.Stories;

/// <summary>What is bought on the ferry, and how it comes to where it is counted.</summary>
public sealed class FerryShopStories
{
    const int Coin = (int)ResourceId.TMCoin, Basket = 8101, Toolbox = 8104;
    const string Slot = "UILevelPreparation/Root/Root1/InsideGroup/PropsGruop/PropItem2";

    static ItemModel Items => ItemModel.Instance;

    [Fact]
    public void A_basket_is_paid_once_given_at_once_and_then_gone_from_the_shop()
    {
        using var game = Story.AtHome(withServer: true);
        game.Wait(1);
        game.BeginLevel(3);
        TMatchModel.OfferCoins();
        var coins = Items.GetNum(Coin);
        game.Press(Row(game).Find("BuyButton")!);
        game.Press("UIPlayMoney/Root/PayButton");
        game.WaitFor(() => Items.GetNum(Coin) == coins + 600, "the coins");
        Assert.True(TMatch.EnergyModel.Instance.IsEnergyUnlimited());
        game.WaitFor(() => game.Read("UIShopPopup/Root/CurrencyCoin/CountText") == "800", "the counter");

        game.WaitFor(() => !Row(game).IsActive, "the basket to go");
        game.Press("UIShopPopup/Root/MoreButton");
        game.Wait(1);
        Assert.DoesNotContain(TMatchModel.Instance.IAP.GetIAPItemDatas().Where(TMatchModel.Instance.IAP.IsForSale), product => product.id == Basket);
        Assert.Null(game.See("UIShopPopup/Root/MoreButton"));
        game.Press("UIShopPopup/Root/CloseButton");
    }

    [Fact]
    public void What_may_be_bought_once_is_gone_from_every_list_that_is_there()
    {
        using var game = Story.AtHome(withServer: true);
        Saved.TMatch.MainLevel = 7;
        game.ReachLanding();
        game.WaitFor(() => game.CanTouch(FerryMoves.LevelButton), "the landing");
        game.Press("UILobbyMain/UINavigationBar/Root/Shop");
        game.Wait(1);
        var page = FirstPack("UILobbyMain/ScrollView/Viewport/Root/UIShopMain");

        game.Press("UILobbyMain/TopPanelHome/Root/CurrencyGroup/CurrencyCoin");
        game.WaitFor(() => game.See("UIShopPopup") != null, "the shop");
        game.Press(FirstPack("UIShopPopup").Find("BuyButton")!);
        game.Press("UIPlayMoney/Root/PayButton");
        game.WaitFor(static () => TMatchModel.Instance.IAP.GetPurchasedTimes(Basket) == 1, "the basket");
        game.Wait(3);
        Assert.False(page.ActiveSelf);

        SceneObject FirstPack(string list) => game.See(list)!.GetAllBelow<ShopPackItemView>().First().Object;
    }

    [Fact]
    public void What_a_pack_brought_is_seen_where_helpers_are_chosen()
    {
        using var game = Story.AtHome();
        Saved.TMatch.MainLevel = 26;
        Saved.TMatch.GlodenHatter.GlodenHatterGuid = true;
        game.ReachLanding();
        game.WaitFor(() => game.CanTouch(FerryMoves.LevelButton), "the landing");
        Items.Cost((int)ResourceId.TMClock, 3);
        game.Press(FerryMoves.LevelButton);
        game.WaitFor(() => game.CanTouch(Slot), "the helpers");
        Assert.True(TMatchModel.Instance.OnPurchase(GlobalConfigManager.Instance.GetTableShopByID(Toolbox)!));
        game.Wait(1);
        Assert.Equal("25", game.Read(Slot + "/NumberTag/NbText"));
    }

    [Fact]
    public void What_was_paid_some_time_ago_is_given_and_shown_at_home()
    {
        using var game = Story.AtHome();
        var coins = Items.GetNum(Coin);
        Assert.True(TMatchModel.Instance.OnPurchase(GlobalConfigManager.Instance.GetTableShopByID(Basket)!));
        Assert.Equal(coins + 600, Items.GetNum(Coin));
        game.Wait(1);
        Assert.Equal(["x600", "x5", "x5", "2h"], game.See("UIMain/Root/Item/Items")!.GetAllBelow<Label>().Select(static count => count.Text));
        game.Press("UIMain/Root/Item/ClaimButton");
        game.WaitFor(() => game.See("UIMain") == null, "the window to go");
    }

    /// <summary>It was paid at another device, or cut short, and comes while the shop is open.</summary>
    [Fact]
    public void A_pack_that_comes_late_is_not_taken_for_the_one_that_was_sold_last()
    {
        using var game = Story.AtHome(withServer: true);
        game.BeginLevel(3);
        TMatchModel.OfferCoins();
        game.Press(Row(game).Find("BuyButton")!);
        Assert.True(TMatchModel.Instance.OnPurchase(GlobalConfigManager.Instance.GetTableShopByID(Toolbox)!));
        game.WaitFor(() => game.See("UIMain") != null, "the pack");
    }

    [Fact]
    public void What_the_tables_do_not_know_stays_unpaid()
    {
        using var game = Story.AtHome();
        Assert.False(TMatchModel.Instance.OnPurchase(new() { id = 9999 }));
        Assert.Equal("Nobody knows what belongs to the ferry's product 9999.", Assert.Single(game.Complaints));
        game.ForgetComplaints();
    }

    [Fact]
    public void Every_flight_calls_back_once()
    {
        using var game = Story.AtHome();
        game.BeginLevel(3);
        TMatchModel.OfferCoins();
        int[] arrived = new int[6];
        var goal = CoinNum.GetTopView;
        FlySystem.Instance.FlyItem(Coin, 25, Vector3.Zero, goal, () => arrived[0]++);
        FlySystem.Instance.FlyItem(Coin, 0, Vector3.Zero, goal, () => arrived[1]++);
        FlySystem.Instance.FlyItem(12345, 3, Vector3.Zero, goal, () => arrived[2]++);
        FlySystem.Instance.FlyItem(Coin, 3, Vector3.Zero, null, () => arrived[3]++);
        Assert.Equal([0, 1, 1, 1, 0, 0], arrived);
        game.Wait(3);

        FlySystem.Instance.FlyItem(Coin, 5, Vector3.Zero, goal, () => arrived[4]++);
        game.Wait(0.5);
        FlySystem.Instance.CompleteAll();
        game.Wait(0.1);
        FlyEffectManager.Instance.Fly(goal!, goal!, goal!, cb: () => arrived[5]++, objCount: 3, needInstantiate: true);
        game.Wait(2);
        Assert.Equal([1, 1, 1, 1, 1, 1], arrived);
    }

    [Fact]
    public void The_bar_over_the_windows_shows_what_was_asked_for_last_and_counts_what_arrives()
    {
        const string Right = "UIItemTop/Root/Top/Layout/Right", Left = "UIItemTop/Root/Top/LayoutLeft/Left1";
        using var game = Story.AtHome();
        game.BeginLevel(3);
        var hud = UIViewSystem.Instance.Get<UITMatchMainController>()!;
        TMatchModel.OfferCoins();
        var shop = UIViewSystem.Instance.Get<ShopPartPopup>()!;
        ItemBarModel.Instance.Show(hud, null, null, new(Coin));
        ItemBarModel.Instance.Show(shop, new(Coin, DefaultValue: 5), null, null);
        Assert.Equal(("5", ""), (game.Read(Left), game.Read(Right)));
        var bar = UIItemTop.Get()!;
        Assert.Equal((bar.GetLeftBar(), null), (bar.GetItemBar(Coin), bar.GetItemBar((int)ResourceId.TMMagnet)));
        var moves = 0;
        bar.PlayBoosterAnimation(isEnter: false, () => moves++);
        bar.PlayBoosterAnimation(isEnter: true, () => moves++);
        game.Wait(0.5);
        Assert.Equal((2, 0), (moves, game.See("UIItemTop/Root/RB/Boosters")!.Rect!.AnchoredPosition.Y));

        var calls = 0;
        ItemFlyModel.Instance.PlayItemAdd(Coin, 10, shop.Object, () => calls++);
        game.Wait(4);
        Assert.Equal(("15", 1), (game.Read(Left), calls));
        // Some other window goes, and the bar is laid out anew.
        ItemBarModel.Instance.Hide(bar);
        Assert.Equal("200", game.Read(Left));

        ItemFlyModel.Instance.PlayItemAdd([Coin, Coin], [10, 1], shop.Object, () => calls++);
        ItemBarModel.Instance.Hide(shop);
        Assert.Equal(("200", ""), (game.Read(Right), game.Read(Left)));
        game.Do(() => TMatch.UIManager.Instance.CloseWindow<UIItemTop>(destroy: true));
        game.Wait(1);
        Assert.Equal((2, null), (calls, UIItemTop.Get()));
    }

    static SceneObject Row(Story game) => game.See("UIShopPopup/Root/Goods/Viewport/Content")!.Children[0];
}
