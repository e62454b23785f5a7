namespace Willowmend.Stories;

/// <summary>Gifts that are taken one after the other.</summary>
public class GiftBagLinkStories
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Each_gift_of_the_line_is_given_once_and_in_its_turn(int line)
    {
        using var game = Story.AtHome();
        var model = GiftBagLinkModel.Instance;
        Saved.Home.GiftBagLink.GiftBagLinkIds["Activity_sample"] = line;
        UIGiftBagLinkController.OpenSample();
        game.Wait(1);
        var gifts = model.GetGiftBagLinkResources();
        foreach (var gift in gifts)
        {
            var isFree = gift.ConsumeType == 1;
            Assert.Equal(isFree, model.CanGetCurGift());
            Story.Gives(gift.RewardID, gift.Amount, () => isFree ? model.GetCurGift(model.GetCurIndex()) : model.PurchaseSuccess(new() { id = gift.ConsumeAmount }), $"Gift {gift.Id}");
        }
        Assert.Equal((false, false), (model.IsOpened(), model.GetCurGift(gifts.Count)));
        for (var shown = 0; shown < gifts.Count; shown++)
        {
            game.Wait(2);
            game.Press("UIPopupReward/Root/getRward");
        }
        game.WaitFor(() => game.See("UIGiftBagLink") == null, "the window to go");
    }

    [Fact]
    public void A_payment_that_is_completed_before_the_line_is_announced_again_moves_it_on()
    {
        using var game = Story.AtHome();
        var (model, lines) = (GiftBagLinkModel.Instance, Saved.Home.GiftBagLink);
        lines.GiftBagLinkIds["Activity_sample"] = 1;
        var (place, gift) = model.GetGiftBagLinkResources().Index().First(static one => one.Item.ConsumeType == 2);
        lines.GiftBagLinkiIndexs["Activity_sample"] = place;
        Assert.True(model.PurchaseSuccess(new() { id = gift.ConsumeAmount }));
        UIGiftBagLinkController.OpenSample();
        Assert.Equal(place + 1, model.GetCurIndex());
    }

    [Fact]
    public void A_late_payment_for_an_earlier_gift_leaves_the_last_one_where_it_is()
    {
        using var game = Story.AtHome();
        var (model, lines) = (GiftBagLinkModel.Instance, Saved.Home.GiftBagLink);
        lines.GiftBagLinkIds["Activity_sample"] = 1;
        var gifts = model.GetGiftBagLinkResources();
        lines.GiftBagLinkiIndexs["Activity_sample"] = gifts.Count - 1;
        UIGiftBagLinkController.OpenSample();
        game.Wait(1);
        var row = game.See("UIGiftBagLink/Root/Line/Content")!.Children[0];
        var place = row.Position;

        Assert.True(model.PurchaseSuccess(new() { id = gifts.First(static gift => gift.ConsumeType == GiftBagLinkModel.Paid).ConsumeAmount }));
        game.Wait(2);
        game.Press("UIPopupReward/Root/getRward");
        game.Wait(5);
        Assert.Equal(place, row.Position);
    }

    [Fact]
    public void The_window_goes_when_the_line_is_taken_in()
    {
        using var game = Story.AtHome();
        UIGiftBagLinkController.OpenSample();
        game.Wait(1);
        GiftBagLinkModel.Instance.EndTime = APIManager.Instance.GetServerTime();
        game.WaitFor(() => game.See("UIGiftBagLink") == null, "the window to go");
    }
}
