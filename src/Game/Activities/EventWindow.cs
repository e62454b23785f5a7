/// <summary>Base of the windows of events: the time that is left, the way to the board, and what can be won.</summary>
public abstract class EventWindow : UIWindowController
{
    const string BoardSound = "sfx_event_board";
    const float PurseSeconds = 2.6f, BetweenLooks = 0.5f;

    /// <summary>What has given way to the purse; nothing while that is not shown.</summary>
    IReadOnlyList<string> corners = [];

    /// <summary>The board with the title, where one hangs on ropes.</summary>
    Animator? Board => Object.Find("Root/Title")?.Get<Animator>();

    public override void UpdateCanvasSortOrder()
    {
        if (corners.Count > 0)
            CurrencyGroupManager.Instance.SetCanvasSortOrder(Canvas.Order + 1);
    }

    protected override void OnCloseWindow(bool destroy) => HidePurse();

    protected override void OpenWindowAudio()
    {
        if (Board == null)
            base.OpenWindowAudio();
        else
            AudioManager.Instance.PlaySound(BoardSound, loop: false);
    }

    /// <summary>The title goes up on its ropes, and the purse is in its place until what flies there has arrived.</summary>
    /// <param name="others">What else stands there.</param>
    protected void ShowPurse(params IReadOnlyList<string> others)
    {
        // A screen over this one has it already.
        if (UIManager.Instance.GetTopWindow(static window => window is CurrencyScreen) != null)
            return;
        if (corners.Count == 0)
        {
            corners = others;
            ChangeTop(withPurse: true);
        }
        var arrival = Time.Seconds + PurseSeconds;
        CancelRepeat(nameof(HidePurse));
        Repeat(nameof(HidePurse), BetweenLooks, BetweenLooks, () =>
        {
            // What is laid out flies only when it is taken.
            if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupReward) != null)
                arrival = Time.Seconds + PurseSeconds;
            else if (Time.Seconds >= arrival)
                HidePurse();
        });
    }

    void HidePurse()
    {
        CancelRepeat(nameof(HidePurse));
        if (corners.Count == 0)
            return;
        ChangeTop(withPurse: false);
        corners = [];
    }

    void ChangeTop(bool withPurse)
    {
        CurrencyGroupManager.Instance.currencyController?.SetAddButtonsActive(!withPurse);
        if (withPurse)
            CurrencyGroupManager.Instance.SetCanvasSortOrder(Canvas.Order + 1);
        else
            CurrencyGroupManager.Instance.RecoverCanvasSortOrder();
        Board?.Play(withPurse ? UIAnimationConst.DisAppear : UIAnimationConst.Appear);
        foreach (var corner in corners)
            GetItem(corner)!.ActiveSelf = !withPurse;
    }

    /// <summary>Shows once a second how much time is left, until there is none.</summary>
    /// <param name="ended">Runs once, when the event is over.</param>
    protected void CountDown(string label, Func<string> left, Func<bool> isOver, Action ended)
    {
        var text = GetItem<Label>(label);
        Repeat(nameof(CountDown), 0, 1, () =>
        {
            text.Text = left();
            if (!isOver())
                return;
            CancelRepeat(nameof(CountDown));
            ended();
        });
    }

    /// <summary>Closes the window and leads to the board, where everything is earned.</summary>
    protected void ToBoard() => AnimCloseWindow(static () =>
    {
        if (SceneFsm.mInstance.IsHome)
            SceneFsm.mInstance.TransitionGame();
    });

    /// <summary>Shows a reward in a cell: its picture, how many, and an "i" that explains a thing of the board.</summary>
    public static void Show(SceneObject cell, ResData reward)
    {
        var isThing = !UserData.Instance.IsResource(reward.id);
        (cell.Find("Icon")?.Get<Image>() ?? cell.Get<Image>())!.Sprite = UserData.GetResourceIcon(reward.id, UserData.ResourceSubType.Big);
        (cell.Find("Num") ?? cell.Find("Text"))?.Get<Label>()?.Text = RewardData.AmountText(reward.id, reward.count);
        if (cell.Find("TipsBtn") is not { } info)
            return;
        info.ActiveSelf = isThing;
        var button = info.Get<Button>()!;
        button.RemoveListeners();
        button.Clicked += () => WareCell.Explain(reward.id);
    }
}
