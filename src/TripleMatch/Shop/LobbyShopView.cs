namespace TMatch;

/// <summary>The shop as a page of the landing. Its rows are made when the player comes to see them.</summary>
public sealed class LobbyShopView : ShopBaseView
{
    readonly EventListeners events = new(EventDispatcher.Instance);
    bool isFilled;

    protected override bool IsChildView => true;
    protected override string OpenAudio => "";
    protected override string CloseAudio => "";

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        events.Add<LobbyNavigationActiveTypeEvent>(active =>
        {
            if (active.page != UILobbyNavigationBarView.UIType.Shop || isFilled)
                return;
            isFilled = true;
            Init();
        });
    }

    protected override void OnViewDestroy()
    {
        events.Clear();
        base.OnViewDestroy();
    }
}
