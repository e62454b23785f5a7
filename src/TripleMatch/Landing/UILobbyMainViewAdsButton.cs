namespace TMatch;

/// <summary>An offer on the landing, which goes as soon as anything was bought. There is none yet, so the landing hides it.</summary>
public sealed class UILobbyMainViewAdsButton : UIView
{
    readonly EventListeners events = new(EventDispatcher.Instance);

    protected override bool IsChildView => true;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        events.Add<IAPSuccessEvent>(_ => Object.ActiveSelf = false);
    }

    protected override void OnViewDestroy()
    {
        events.Clear();
        base.OnViewDestroy();
    }
}
