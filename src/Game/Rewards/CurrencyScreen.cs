/// <summary>A whole screen that takes gems and coins. The currency bar stays above it, but only tells: its buttons would lead here.</summary>
public abstract class CurrencyScreen : UIWindowController
{
    /// <summary>What the screen hears while it exists.</summary>
    protected EventListeners Events { get; } = new();

    static UICurrencyGroupController? Bar => CurrencyGroupManager.Instance.currencyController;

    /// <summary>Whenever a window opens, all get new places, the bar too. The highest of these screens comes last and keeps it.</summary>
    public override void UpdateCanvasSortOrder() => LiftCurrencyBar();

    protected override void PrivateAwake()
    {
        Events.Add(EventEnum.REWARD_POPUP, _ => LiftCurrencyBar());
        Events.Add(EventEnum.NOTICE_POPUP, _ => LiftCurrencyBar());
    }

    protected override void OnOpenWindow(params object?[] objs) => LiftCurrencyBar();

    protected override void OnCloseWindow(bool destroy)
    {
        Bar?.RecoverCanvasSortOrder();
        Bar?.SetAddButtonsActive(true);
        // The player may come back to the screen that led him here.
        (UIManager.Instance.GetTopWindow(window => window is CurrencyScreen && window != this) as CurrencyScreen)?.LiftCurrencyBar();
    }

    protected override void Destroyed() => Events.Clear();

    void LiftCurrencyBar()
    {
        Bar?.SetCanvasSortOrder(Canvas.Order + 1);
        Bar?.SetAddButtonsActive(false);
    }
}
