/// <summary>A clock that has counted for a while, for pictures and for the sweep through all windows.</summary>
sealed class CoinRushSample : IPictured
{
    public static IEnumerable<Moment> Moments =>
    [
        new("visit-coins-begin", static () => Show(0, UINameConst.UICoinRushMain)),
        new("visit-coins-end", static () => Show(1900, UINameConst.MergeMain)),
    ];

    public static void Begin(int coins = 610)
    {
        SampleGame.Announce(CoinRushModel.Instance, hours: 29);
        var run = CoinRushModel.Instance.Record;
        run.CollectCoinCount = coins;
        run.AlreadyCollectLevels.AddRange(CoinRushModel.Instance.Tubes.Where(tube => tube.Coin <= coins).Select(static tube => tube.Level));
    }

    static void Show(int coins, string window)
    {
        Begin(coins);
        UIManager.Instance.OpenHomeWindow(window);
    }
}
