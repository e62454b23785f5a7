using ZorvanSDK.Storage;

namespace Willowmend.Stories;

/// <summary>Orders from the first one on: made, filled and paid, whatever cuts the show short.</summary>
public class OrderStories
{
    const int Coins = (int)Gameplay.UserData.ResourceId.Coin, Sprout = 1002, PottedPlant = 1003;
    const string Card = "MergeMain/Root/TaskList/Viewport/Content/MergeTaskItem(Clone)", Serve = Card + "/Button";

    static TaskModuleManager Orders => TaskModuleManager.Instance;
    static int Purse => Gameplay.UserData.Instance.GetRes(Coins);

    [Fact]
    public void A_new_player_fills_the_first_order_within_a_minute()
    {
        using var game = AtTheTable();
        Assert.Equal([101], Orders.CurTaskList.Select(order => order.Id));
        Assert.Null(game.See(Serve));
        var (purse, began) = (Purse, game.Runtime.Clocks.Seconds);

        game.Drag(Cell(30), Cell(32));
        game.Press(Serve);
        Assert.Equal(purse + 12, Purse);
        game.WaitFor(() => Orders.CurMergeTask == null && game.See(Card) != null && MergeTaskTipsController.Instance!.IsHaveTask(102), "the next order");

        Assert.True(game.Runtime.Clocks.Seconds - began < 60);
        game.WaitFor(() => game.Read("UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup0/Text") == $"{purse + 12}", "the purse to tell it");
    }

    static Story AtTheTable()
    {
        var game = Story.AtHome();
        game.EnterBoard();
        return game;
    }

    static System.Numerics.Vector2 Cell(int index) => Interface.ToScreen(MergeMainController.Instance!.MergeBoard.IndexToPosition(index));
}
