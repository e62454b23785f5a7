/// <summary>Settings, and behind a button of their own letters and the daily present.</summary>
public class MainAux_TopController : MainAuxController
{
    const string Top = Group + "/RightGroup/TopGroup";

    SceneObject openButton = null!;
    bool _isShowMore = true;

    public override void Show() => UpdateUI();

    protected override void Created()
    {
        openButton = GetItem(Top + "/ButtonOpen")!;
        openButton.Get<Button>()!.Clicked += OnButtonOpen;
        GetItem<Button>(Top + "/ButtonSet")!.Clicked += static () =>
        {
            AudioManager.Instance.PlaySound(UISoundConst.Click);
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupSet, false);
        };
        GetItem(Top + "/ButtonSet")!.ActiveSelf = UIManager.HasWindow(UINameConst.UIPopupSet);
        Take(Top);
        UpdateState();
        Repeat(nameof(UpdateUI), 1, 1, UpdateUI);
    }

    void OnButtonOpen()
    {
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        _isShowMore = !_isShowMore;
        UpdateState();
    }

    void UpdateState()
    {
        openButton.Find("Open")!.ActiveSelf = !_isShowMore;
        openButton.Find("Close")!.ActiveSelf = _isShowMore;
        Show();
    }

    /// <summary>What opens while the others are unfolded joins them, and what is new behind the button shows on it. One alone needs no button before it.</summary>
    void UpdateUI()
    {
        var isDrawer = Buttons.Count(static item => item.IsOpen) > 1;
        foreach (var item in Buttons)
            item.IsFolded = isDrawer && !_isShowMore;
        base.Show();
        openButton.ActiveSelf = isDrawer;
        openButton.Find("RedPoint")!.ActiveSelf = Buttons.Any(static item => item.HasNews);
    }
}
