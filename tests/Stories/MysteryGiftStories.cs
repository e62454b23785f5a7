namespace Willowmend.Stories;

/// <summary>Gifts that nobody can look into.</summary>
public class MysteryGiftStories
{
    const int Gems = (int)UserData.ResourceId.Diamond;

    [Fact]
    public void After_some_orders_a_gift_comes_that_pays_four_things_and_costs_what_it_says()
    {
        using var game = Story.AtHome(withServer: true);
        game.EnterBoard();
        SampleGame.FillOrders(200);
        Saved.Home.Level = 10;
        UserData.Instance.SetRes(Gems, 30, default);
        var record = Saved.Game;

        game.WaitFor(MysteryGiftModel.CanShowUI, "the server to allow gifts");
        MysteryGiftModel.Instance.TryShowMysteryGift();
        Assert.Null(game.See("UIPopupMysteryGift"));
        record.MysteryGiftCompTaskCount = record.MysteryGiftShowLimitCount;
        MysteryGiftModel.Instance.TryShowMysteryGift();
        game.Wait(1);

        var (coins, box) = (UserData.Instance.GetRes(102), MergeManager.Instance.GetRewardCount());
        game.Press("UIPopupMysteryGift/Root/ButtonGroup/ButtonBuy");
        game.Wait(1);
        Assert.Equal(20, UserData.Instance.GetRes(Gems));
        Assert.True(UserData.Instance.GetRes(102) > coins);
        Assert.True(MergeManager.Instance.GetRewardCount() > box);
        Assert.Equal(0, record.MysteryGiftCompTaskCount);
    }

    /// <summary>A new player has not closed the program yet.</summary>
    [Fact]
    public void A_gift_comes_between_two_orders_also_in_the_first_run()
    {
        using var game = Story.AtHome(withServer: true);
        game.EnterBoard();
        SampleGame.FillOrders(200);
        Saved.Home.Level = 10;
        game.WaitFor(MysteryGiftModel.CanShowUI, "the server to allow gifts");
        Visit.SendAway(game);
        OfferPause.Begin();
        (Saved.Game.MysteryGiftShowLimitCount, Saved.Game.MysteryGiftCompTaskCount) = (1, 1);

        BackHomeControl.BetweenOrders();
        game.WaitFor(() => game.See("UIPopupMysteryGift") != null, "the gift");
    }
}
