/// <summary>Shop, goals and settings, and behind a button of their own letters and the daily present.</summary>
public class MainAux_TopController : MainAuxController
{
    const string Top = "RightGroup/TopGroup/";

    readonly List<Aux_ItemBase> folded = [];
    SceneObject openButton = null!;
    bool _isShowMore;

    public override void Show()
    {
        base.Show();
        UpdateUI();
    }

    protected override void Created()
    {
        openButton = GetItem(Group + Top + "ButtonOpen")!;
        openButton.Get<Button>()!.Clicked += OnButtonOpen;
        GetItem<Button>(Group + Top + "ButtonSet")!.Clicked += static () =>
        {
            AudioManager.Instance.PlaySound(UISoundConst.Click);
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupSet, false);
        };
        GetItem(Group + Top + "ButtonSet")!.ActiveSelf = UIManager.HasWindow(UINameConst.UIPopupSet);
        Aux_ItemBase?[] more = [Add<Aux_Mail>(Top + "ButtonMail"), Add<Aux_DailyBonus>(Top + "ButtonDailyBouns")];
        folded.AddRange(more.OfType<Aux_ItemBase>());
        Add<Aux_Shop>("RightGroup/ButtonShop");
        Add<Aux_TaskCenter>("LeftGroup/ButtonTaskCenter");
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
        foreach (var item in folded)
            item.IsFolded = !_isShowMore;
        Show();
    }

    /// <summary>What opens while the others are unfolded joins them, and what is new behind the button shows on it.</summary>
    void UpdateUI()
    {
        if (_isShowMore)
            folded.ForEach(static item => item.UpdateUI());
        openButton.ActiveSelf = folded.Exists(static item => item.IsOpen);
        openButton.Find("RedPoint")!.ActiveSelf = folded.Exists(static item => item.HasNews);
    }
}
