/// <summary>Biscuit on his way, for pictures and for the sweep through all windows.</summary>
sealed class DogSample : IPictured
{
    static DogHopModel Nose => DogHopModel.Instance;

    public static IEnumerable<Moment> Moments =>
    [
        new("visit-nose-begin", static () => Show(0)),
        new("visit-nose-half", static () => Show(18)),
        new("visit-nose-end", static () => Show(200)),
        new("visit-nose-gone", static () =>
        {
            Begin(18);
            UIManager.Instance.OpenHomeWindow(UINameConst.UIDogMain, UIDogMainController.DogMainShowType.Failed);
        }),
    ];

    public static void Begin(int score = 18)
    {
        SampleGame.FillOrders(500);
        SampleGame.Announce(Nose, hours: 38);
        for (; score > 0; score--)
            Nose.AddScore(1);
    }

    static void Show(int score)
    {
        Begin(score);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDogMain);
    }
}
