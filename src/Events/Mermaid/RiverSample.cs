/// <summary>A visit of the mermaid in its middle, for pictures and for the sweep through all windows.</summary>
sealed class RiverSample : IPictured
{
    public const int SwanBoat = 999006;

    static MermaidModel River => MermaidModel.Instance;

    public static IEnumerable<Moment> Moments =>
    [
        new("visit-river-begin", static () => Show(mended: 0, pearls: 0)),
        new("visit-river-remembered", static () =>
        {
            Begin();
            EventDispatcher.Instance.DispatchEventImmediately(new LooksPreviewed(River.AllLooks));
        }) { Settles = 4 },
        new("visit-river-end", static () => Show(mended: 6, pearls: 7)),
    ];

    /// <param name="mended">So many of her places were paid for already.</param>
    /// <param name="isOver">The player's time is, but not the event.</param>
    public static void Begin(int mended = 2, int pearls = 124, bool isOver = false)
    {
        DecoManager.Instance.FindNode(River.Unlock.Needed)!.Buy();
        SampleGame.Announce(River, hours: isOver ? 47 : 24 * 8);
        if (River.IsShowStart())
            return;
        River.StartActivity();
        River.AddScore(pearls);
        foreach (var place in River.GetExchangeRewards.Take(mended))
            River.RecordExchange(place.RewardId);
    }

    static void Show(int mended, int pearls)
    {
        Begin(mended, pearls);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidMain);
    }
}
