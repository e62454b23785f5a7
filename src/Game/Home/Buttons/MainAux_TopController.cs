/// <summary>Settings, and behind a button of their own letters and the daily present.</summary>
public class MainAux_TopController : MainAuxController
{
    const string Top = Group + "/RightGroup/TopGroup";

    SceneObject openButton = null!;
    bool _isShowMore;

    public override void Show()
    {
        base.Show();
        UpdateUI();
    }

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
        foreach (var item in Buttons)
            item.IsFolded = !_isShowMore;
        Show();
    }

    /// <summary>What opens while the others are unfolded joins them, and what is new behind the button shows on it.</summary>
    void UpdateUI()
    {
        if (_isShowMore)
            base.Show();
        openButton.ActiveSelf = Buttons.Any(static item => item.IsOpen);
        openButton.Find("RedPoint")!.ActiveSelf = Buttons.Any(static item => item.HasNews);
    }
}
