namespace Willowmend.Stories;

/// <summary>The packs for who has bought nothing yet.</summary>
public class FirstPackStories
{
    static readonly TimeSpan day = TimeSpan.FromDays(1);

    [Fact]
    public void The_second_pack_comes_a_day_after_the_first_has_gone_and_one_purchase_ends_it()
    {
        using var game = Story.AtHome();
        Saved.Home.Level = 20;
        SampleGame.FillOrders(300);
        var (first, second) = (IcebreakingPackModel.Instance, IcebreakingPackSecondModel.Instance);
        first.Pack!.Description = "UI_shop_move_pack";

        Assert.Equal((false, true, false), (UIPopupIcebreakingPackLowController.CanShowUI(), UIPopupIcebreakingPackController.CanShowUI(), UIPopupIcebreakingPackController.CanShowUI()));
        game.Wait(1);
        Assert.Equal("Boxes to unpack", game.Read("UIPopupIcebreakingPack/Root/Title/TextTitle"));
        game.Press("UIPopupIcebreakingPack/Root/CloseButton");
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromSeconds(first.Pack!.Duration);
        Assert.Equal((0, false), (first.GetPackCoolTime(), first.IsOpen()));
        Assert.False(UIPopupIcebreakingPackLowController.CanShowUI());
        game.Runtime.Clocks.DeviceShift += day;
        Assert.True(UIPopupIcebreakingPackLowController.CanShowUI());

        var (pack, gems) = (second.Pack!, UserData.Instance.GetRes(101));
        Assert.True(second.PurchaseSuccess(new() { id = pack.ShopItem }));
        Assert.Equal(gems + pack.Count[Array.IndexOf(pack.Content, 101)], UserData.Instance.GetRes(101));
        Assert.False(second.IsOpen());
    }
}
