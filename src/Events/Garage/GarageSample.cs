/// <summary>The garage while it is tidied, for pictures and for the sweep through all windows.</summary>
sealed class GarageSample : IPictured
{
    /// <summary>A place that completes its row.</summary>
    public const int Missing = 4;

    static GarageCleanupModel Garage => GarageCleanupModel.Instance;

    public static IEnumerable<Moment> Moments =>
    [
        new("visit-garage-begin", static () => Show(atHome: 0, isRevealed: false)),
        new("visit-garage-half", static () => Show(atHome: 11)),
        new("visit-garage-line", static () =>
        {
            Show(atHome: Missing);
            Garage.TurnIn(Missing);
        }) { Settles = 0.8 },
        new("visit-garage-end", static () => Show(atHome: 22, level: 2)),
    ];

    public static void Begin(int atHome = Missing, int level = 0, bool hasStarted = true, bool isRevealed = true)
    {
        SampleGame.FillOrders(500);
        SampleGame.Announce(Garage, hours: 66);
        if (!hasStarted || Garage.Record.IsShowStart)
            return;
        Garage.StartActivity();
        Garage.Record.Level = level;
        var board = Garage.GetBoard();
        (board.IsReveal, board.IsStart) = (isRevealed, true);
        foreach (var place in board.Items.Take(atHome))
            place.State = 1;
        if (!isRevealed)
            return;
        var cells = MergeManager.Instance.storageBoard.Items;
        for (var i = 0; i < 3; i++)
            MergeManager.Instance.SetNewBoardItem(cells.Count - 1 - i, board.Items[Math.Min(board.Items.Count - 1, atHome + 2 * i)].Id, (int)MergeItemStatus.open, RefreshItemSource.rewards);
    }

    static void Show(int atHome, int level = 0, bool isRevealed = true)
    {
        Begin(atHome, level, isRevealed: isRevealed);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIGarageCleanupMain);
    }
}
