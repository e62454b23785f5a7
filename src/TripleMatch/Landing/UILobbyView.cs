namespace TMatch;

/// <summary>The landing: the ferry with the next heap, and the village across the river.</summary>
[AssetAddress("TMatch/Prefabs/UILobbyMain")]
public sealed class UILobbyView : UIView
{
    [ComponentBinder("TopPanelHome")] SceneObject topPanelHome = null!;
    [ComponentBinder("UINavigationBar")] SceneObject navigationBar = null!;
    [ComponentBinder("ScrollView/Viewport/Root")] SceneObject pages = null!;
    [ComponentBinder("ScrollView/Viewport/Root/UIShopMain")] SceneObject shop = null!;
    [ComponentBinder("ScrollView/Viewport/Root/Main")] SceneObject main = null!;

    public UILobbyMainView MainView { get; private set; } = null!;
    public UILobbyMainViewLevelButton LevelButton => MainView.LevelButtonView;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        isPlayDefaultOpenAudio = isPlayDefaultCloseAudio = false;
        EventDispatcher.Instance.DispatchEventImmediately(EventEnum.LobbyRefreshShow);
        AddChildView<UILobbyTopView>(topPanelHome);
        MainView = AddChildView<UILobbyMainView>(main);
        AddChildView<LobbyShopView>(shop);
        AddChildView<UILobbyNavigationBarView>(navigationBar, new NavigationBarParam(pages));
        FlySystem.Instance.CurrencyGroup = Object.Find("TopPanelHome/Root/CurrencyGroup");
    }

    /// <summary>The way home has a button; the back key leads out of the program.</summary>
    protected override void OnBackButtonCallBack() => CommonUtils.PopExitGame();
}
