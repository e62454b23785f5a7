/// <summary>The egg table while it runs, for pictures and for the sweep through all windows.</summary>
sealed class EasterSample : IPictured
{
    public static IEnumerable<Moment> Moments =>
    [
        new("visit-eggs-begin", static () => Show(score: 0, closed: 0)),
        new("visit-eggs-taken", static () =>
        {
            Show(score: 174, closed: 3);
            Runtime.Current.Frame();
            UIManager.Instance.GetUIWindow<UIEasterMainController>()!.Object.GetAllBelow<EasterMainCell>().First(static cell => cell.Status == EasterMainCell.RewardStatus.CanClaim).Object.Find("GetButton")!.Get<Button>()!.Click();
        }) { Settles = 1.6 },
        new("visit-eggs-end", static () => Show(score: 500, closed: 9)),
    ];

    /// <param name="closed">So many eggs were opened already.</param>
    public static void Begin(int score = 174, int closed = 3, bool hasStarted = true)
    {
        SampleGame.FillOrders(500);
        SampleGame.Announce(EasterGiftModel.Instance, hours: 147);
        var table = EasterModel.Instance;
        SampleGame.Announce(table, hours: 147);
        table.Record.IsShowStartView = hasStarted;
        if (table.TotalScore > 0)
            return;
        while (table.TotalScore < score)
            table.AddScore(1);
        foreach (var egg in table.Eggs.Take(closed))
            table.Record.Reward[egg.Id] = true;
    }

    static void Show(int score, int closed)
    {
        Begin(score, closed);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterMain);
    }
}
