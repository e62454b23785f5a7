namespace Willowmend.Stories;

/// <summary>The garage, from the first covered shelf to the band's last instrument.</summary>
public class GarageStories
{
    const string Start = "UIPopupGarageCleanupStart", Main = "UIGarageCleanupMain", Submit = "UIPopupGarageCleanupSubmit", End = "UIPopupGarageCleanupEnd";
    const string Button = "UIHomeMain/Root/Views/MainGroup/LeftGroup/GarageCleanup";
    const int Cell = 24, Coins = 102;

    static GarageCleanupModel Garage => GarageCleanupModel.Instance;
    static GarageCleanupConfigManager Tables => GarageCleanupConfigManager.Instance;

    [Fact]
    public void Things_come_home_through_a_restart_and_each_line_pays_once()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "first", now, days: 4);
        game.EnterVillage();
        Visit.Meet(game, Start);
        game.Press(Start + "/Root/Button");
        game.Press(Main + "/Root/ButtonGroup/ShowButton");
        game.WaitFor(() => game.CanTouch(Main + "/Root/ButtonGroup/PlayButton"), "the covers to go");

        // What is not there is explained and cannot be given.
        game.Press(Main + "/Root/Grid/1");
        game.WaitFor(() => game.See("UIPopupMergeInformation") != null, "what is missing");
        game.PressBack();
        game.Wait(1);
        Assert.False(Garage.TurnIn(0));

        var thing = Lay(0);
        Assert.True(Garage.IsCanGet() && Garage.IsTaskNeedItem(thing));
        var coins = Story.Owned(Coins);
        game.Press(Main + "/Root/Grid/1");
        game.Press(Submit + "/Root/Button");
        game.WaitFor(() => GarageCleanupModel.IsAtHome(Garage.GetBoard().Items[0]), "the thing to come home");
        game.Wait(0.1);
        Assert.True(game.CanTouch(Main + "/Root/Grid/2"));
        Assert.Equal((coins + 9, false, false), (Story.Owned(Coins), MergeManager.Instance.IsBoardItemExist(Cell), Garage.TurnIn(0)));

        using var later = Visit.Again(game, now += TimeSpan.FromDays(1));
        Visit.Announce(Tables, "first", now.AddDays(-1), days: 4);
        Assert.Equal(4, Garage.Progress);
        later.EnterVillage();
        Visit.SendAway(later);
        later.Press(Button);
        later.WaitFor(() => later.See(Main) != null, "the shelves");
        for (var shelf = 0; shelf < Garage.Shelves.Count; shelf++)
        {
            later.WaitFor(() => Garage.Record.Level == shelf && later.See(Main + "/Root/Finish") == null, $"shelf {shelf + 1}");
            Garage.RevealBoard();
            Garage.GetBoard().IsStart = true;
            FillShelf();
            later.Wait(1);
        }
        later.WaitFor(() => later.See(End) != null, "the rehearsal");
        Assert.Equal((false, true, null), (Garage.IsOpened(), Garage.Record.IsActivityEnd, Garage.EndedRun()));

        Visit.Announce(Tables, "second", now, days: 4);
        Assert.Equal((true, false, 0), (Garage.IsOpened(), Garage.Record.IsShowStart, Garage.Progress));
    }

    [Fact]
    public void Closed_boxes_keep_their_secret_and_coins_fly_to_a_purse_that_is_there()
    {
        using var game = Story.AtHome();
        Visit.Announce(Tables, "first", game.Runtime.Clocks.DeviceTime, days: 4);
        Garage.StartActivity();
        Lay(0);
        Visit.SendAway(game);
        game.Press(Button);
        game.WaitFor(() => game.CanTouch(Main + "/Root/ButtonGroup/ShowButton"), "the boxes");
        Assert.Null(game.See(Main + "/Root/Grid/1/BGGreen"));
        game.Press(Main + "/Root/Grid/2");
        game.Press(Main + "/Root/Grid/1");
        game.WaitFor(() => game.See(Main + "/Root/Grid/1/BGGreen") != null && game.CanTouch(Main + "/Root/ButtonGroup/PlayButton"), "the thing that is there");

        // While a shelf waits to be paid, its things can only be looked up.
        Garage.GetBoard().IsStart = false;
        game.Wait(1);
        game.Press(Main + "/Root/Grid/1");
        game.WaitFor(() => game.See("UIPopupMergeInformation") != null, "what it is");
        game.PressBack();
        Garage.GetBoard().IsStart = true;

        var (shelf, purse) = (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIGarageCleanupMain)!, CurrencyGroupManager.Instance.currencyController!);
        Assert.True(purse.Canvas.Order < shelf.Canvas.Order);
        Assert.True(Garage.TurnIn(0));
        game.Wait(0.5);
        Assert.True(purse.Canvas.Order > shelf.Canvas.Order);
        game.WaitFor(() => game.CanTouch(Main + "/Root/ButtonGroup/ButtonClose"), "the title to come back");
        Assert.True(purse.Canvas.Order < shelf.Canvas.Order);
    }

    [Fact]
    public void Who_was_not_there_at_the_end_hears_of_it_once()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "first", now, days: 1);
        Garage.StartActivity();
        game.EnterVillage();
        Visit.SendAway(game);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(2);
        game.Wait(5);
        Assert.Equal((null, null), (game.See(End), Garage.EndedRun()));

        // He has brought something.
        Garage.Record.Boards[0].Items[0].State = 1;
        game.WaitFor(() => game.See(End) != null, "the end");
        game.Press(End + "/Root/Button");
        game.Wait(5);
        Assert.Equal((null, null), (game.See(End), Garage.EndedRun()));
    }

    /// <summary>In the middle of a full shelf all four lines meet.</summary>
    [Fact]
    public void A_thing_pays_for_itself_for_its_lines_and_for_the_shelf()
    {
        using var game = Story.AtTheDoor();
        Visit.Announce(Tables, "first", game.Runtime.Clocks.DeviceTime, days: 4);
        Garage.StartActivity();
        Garage.RevealBoard();
        var places = Garage.GetBoard().Items;
        int[] column = [2, 7, 17, 22], row = [10, 11, 13, 14], diagonals = [0, 6, 18, 24, 4, 8, 16, 20];

        Assert.Equal((0, 1), Ask([]));
        Assert.Equal((1, 2), Ask(column));
        Assert.Equal((2, 3), Ask([.. column, .. row]));
        Assert.Equal((4, 5), Ask([.. column, .. row, .. diagonals]));
        // The last one: the whole shelf is one line.
        Assert.Equal((1, 6), Ask(Enumerable.Range(0, places.Count).Where(static place => place != 12)));

        (int Lines, int Rewards) Ask(IEnumerable<int> full)
        {
            for (var i = 0; i < places.Count; i++)
                places[i].State = full.Contains(i) ? 1 : 0;
            return (Garage.GetLine(12).Count, Garage.GetTurnInReward(12).Count);
        }
    }

    static void FillShelf()
    {
        var board = Garage.GetBoard();
        for (var i = 0; i < board.Items.Count; i++)
            if (!GarageCleanupModel.IsAtHome(board.Items[i]))
            {
                Lay(i);
                Assert.True(Garage.TurnIn(i));
            }
    }

    static int Lay(int place)
    {
        var thing = Garage.GetBoard().Items[place].Id;
        MergeManager.Instance.SetNewBoardItem(Cell, thing, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        return thing;
    }
}
