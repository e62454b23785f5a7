/// <summary>The table over the board while much visits at once, for pictures.</summary>
sealed class TableSample : IPictured
{
    const int Present = 50001;

    public static IEnumerable<Moment> Moments => [new("board-visits", Show)];

    static void Show()
    {
        SeasonSample.Begin();
        GarageSample.Begin(atHome: 15);
        DogSample.Begin();
        UserData.Instance.AddRes(Present, 1, default);
        CurrencyGroupManager.Instance.UpdateShowType(CurrencyGroupManager.CurrencyShowType.Game);
        WindowSamples.Open(UINameConst.MergeMain);
    }
}
