/// <summary>The table over the board while much visits at once, for pictures.</summary>
sealed class TableSample : IPictured
{
    const int Present = 50001;

    public static IEnumerable<Moment> Moments => [new("board-visits", Show), new("board-moon", ShowMoon)];

    static void Show()
    {
        SeasonSample.Begin();
        GarageSample.Begin(atHome: 15);
        DogSample.Begin();
        UserData.Instance.AddRes(Present, 1, default);
        CurrencyGroupManager.Instance.UpdateShowType(CurrencyGroupManager.CurrencyShowType.Game);
        WindowSamples.Open(UINameConst.MergeMain);
    }

    /// <summary>Orders that pay in pearls, at full moon.</summary>
    static void ShowMoon()
    {
        DogSample.Begin();
        RiverSample.Begin();
        SampleGame.Announce(MultipleScoreModel.Instance, hours: 29, """{ "multiplescore": [{ "id": 1, "influenceFunction": [1], "multiple": [2] }] }""");
        CurrencyGroupManager.Instance.UpdateShowType(CurrencyGroupManager.CurrencyShowType.Game);
        WindowSamples.Open(UINameConst.MergeMain);
    }
}
