namespace Willowmend.Stories;

/// <summary>Gems that gather in a glass pig.</summary>
public class PigBankStories
{
    const int Gems = (int)UserData.ResourceId.Diamond;

    static PigBankModel Model => PigBankModel.Instance;

    [Fact]
    public void A_bank_fills_with_orders_pays_what_it_shows_and_makes_room_for_the_next()
    {
        using var game = Story.AtHome();
        UIPopupPigBoxController.OpenSample();
        game.Wait(1);
        var (bank, gems) = (Model.GetAdPigBankTable()!, UserData.Instance.GetRes(Gems));
        Assert.Equal((124, true, false), (Model.GetCurCollectValue(), Model.IsCanBuy(), Model.IsFull()));
        Assert.Equal(("124", "Pig_Front"), (game.Read("UIPopupPigBox/Root/Count/Text"), Piggy()));

        Assert.False(Model.PurchaseSuccess(new() { id = 4999 }));
        Assert.True(Model.PurchaseSuccess(new() { id = bank.ShopId }));
        Assert.Equal((gems + 124, 0, 1), (UserData.Instance.GetRes(Gems), Model.GetCurCollectValue(), Model.GetCurIndex()));
        game.Wait(1);
        game.Press("UIPopupReward/Root/getRward");
        game.WaitFor(() => Piggy() == "Pig_Front_Silver", "the next piggy");
        Assert.NotNull(game.See("UIPopupPigBox/Root/StrongboxImage/vfx_coin_stars"));
        // Another one of these was paid for on a device whose village did not go on.
        Assert.True(Model.PurchaseSuccess(new() { id = bank.ShopId }));
        gems += bank.Stage_2;
        Assert.Equal((gems + 124, 1), (UserData.Instance.GetRes(Gems), Model.GetCurIndex()));

        var next = Model.GetAdPigBankTable()!;
        while (!Model.IsFull())
            Model.AddCollectValue();
        Model.AddCollectValue();
        EventDispatcher.Instance.DispatchEventImmediately(EventEnum.PIGBANK_UI_REFRESH);
        Assert.Equal("Full", game.Read("UIPopupPigBox/Root/Count/Text"));
        UIManager.Instance.CloseWindow(UINameConst.UIPopupPigBox, true);
        Assert.Equal((true, false), (Model.CanShow(), Model.CanShow()));
        Assert.True(Model.PurchaseSuccess(new() { id = next.ShopId }));
        Assert.Equal(gems + 124 + next.Stage_2, UserData.Instance.GetRes(Gems));

        string Piggy() => game.See("UIPopupPigBox/Root/StrongboxImage/Front")!.Get<Image>()!.Sprite!.Name;
    }
}
