namespace Willowmend.Stories;

/// <summary>Gifts that are taken one after the other.</summary>
public class GiftBagLinkStories
{
    [Fact]
    public void Each_gift_of_the_line_is_given_once_and_in_its_turn()
    {
        using var game = Story.AtHome();
        UIGiftBagLinkController.OpenSample();
        game.Wait(1);
        var model = GiftBagLinkModel.Instance;
        var gifts = model.GetGiftBagLinkResources();
        foreach (var gift in gifts)
        {
            var (id, isFree) = (gift.RewardID[0], gift.ConsumeType == 1);
            var before = Count(id);
            Assert.Equal(isFree, model.CanGetCurGift());
            Assert.True(isFree ? model.GetCurGift(model.GetCurIndex()) : model.PurchaseSuccess(new() { id = gift.ConsumeAmount }));
            Assert.Equal(before + gift.Amount[0], Count(id));
        }
        Assert.Equal((false, false), (model.IsOpened(), model.GetCurGift(gifts.Count)));
        for (var shown = 0; shown < gifts.Count; shown++)
        {
            game.Wait(2);
            game.Press("UIPopupReward/Root/getRward");
        }
        game.WaitFor(() => game.See("UIGiftBagLink") == null, "the window to go");
    }

    static int Count(int id) => UserData.Instance.IsResource(id)
        ? UserData.Instance.GetRes(id)
        : MergeManager.Instance.storageBoard.Rewards.Count(item => item.Id == id);
}
