namespace TMatch;

/// <summary>The landing's upper edge: hearts, coins and settings.</summary>
public sealed class UILobbyTopView : UIView
{
    const float Away = 180, MoveSeconds = 0.3f;

    readonly EventListeners events = new(EventDispatcher.Instance);
    [ComponentBinder("CurrencyLive")] SceneObject live = null!;
    [ComponentBinder("CurrencyCoin")] SceneObject coin = null!;
    [ComponentBinder("CurrencyStars")] SceneObject stars = null!;

    protected override bool IsChildView => true;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        live.Add<LifeNumber>();
        coin.Add<CoinNum>();
        stars.ActiveSelf = false;
        events.Add<LobbyMainShowStateEvent>(shown => Slide(Object, shown.enable ? 0 : Away));
    }

    protected override void OnViewDestroy()
    {
        events.Clear();
        base.OnViewDestroy();
    }

    /// <summary>The settings are the village's.</summary>
    [ComponentBinder("ButtonSet")]
    internal void OnSetButtonClicked() => global::UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupSet, false);

    static void Slide(SceneObject part, float y) => part.MoveAnchoredTo(part.Rect!.AnchoredPosition with { Y = y }, MoveSeconds);
}
