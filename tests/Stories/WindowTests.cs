namespace Willowmend.Stories;

/// <summary>The windows as the player sees them, with the real templates and texts.</summary>
[Collection(nameof(Alone))]
public class WindowTests : RuntimeTest
{
    public WindowTests()
    {
        Features.RegisterComponents();
        BuiltContent.AddTo(Runtime.Assets);
        SampleGame.Begin();
    }

    [Fact]
    public void All_open_texts_follow_the_language()
    {
        CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_quit_game_tips_text" });
        var window = UIManager.Instance.GetOpenedWindowByPath(UINameConst.UINotice)!;
        var text = window.FindObj("Root/MiddleGroup/TextHint")!;
        var made = new SceneObject("Made", window.Object).Add<LocalizeText>();
        made.SetText(() => "- " + LocalizationManager.Instance.GetLocalizedString("UI_button_no"));
        var hidden = new SceneObject("Hidden", window.Object) { ActiveSelf = false }.Add<LocalizeText>();
        hidden.SetTerm("UI_button_no");
        var ok = window.FindObj("Root/ButtonGroup/ButtonReturn/Text")!.Get<Label>()!;
        var title = window.FindObj("Root/BgPopupBoand/TextTitle")!.Get<Label>()!;
        Assert.Equal(("No", "A note", "- No"), (ok.Text, title.Text, made.GetText()));

        LocalizationManager.Instance.SetCurrentLocale("jp");

        Assert.Equal(("いいえ", "お知らせ", "- いいえ"), (ok.Text, title.Text, made.GetText()));
        Assert.Equal(LocalizationManager.Instance.GetLocalizedString("UI_quit_game_tips_text"), text.Get<Label>()!.Text);
        hidden.Object.ActiveSelf = true;
        Assert.Equal("いいえ", hidden.GetText());
    }

    [Fact]
    public void Only_the_top_window_darkens_what_is_behind_it()
    {
        string[] paths = [UINameConst.UIPopupEnergyTorrentStart, UINameConst.UIPopupThumbtack, UINameConst.UIPopupNoMoney];
        foreach (var path in paths)
            UIManager.Instance.OpenHomeWindow(path);
        Frames(30);
        Assert.Equal([0, 0, 0.6f], Darkness());

        UIManager.Instance.GetOpenedWindowByPath(paths[2])!.AnimCloseWindow();
        Frames(30);
        Assert.Equal([0, 0.6f], Darkness());

        IEnumerable<float> Darkness() => paths.Select(path => UIManager.Instance.GetOpenedWindowByPath(path)).OfType<UIWindow>()
            .Select(window => window.Object.GetBelow<Shade>()!.Object.Get<Image>()!.Color.A);
    }

    [Fact]
    public void What_lets_touches_through_still_does_after_all_windows_were_faded()
    {
        var (window, hint) = (UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupThumbtack)!, UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupNoMoney)!);
        hint.Object.GetOrAdd<Group>().BlocksTouches = false;
        UIManager.Instance.SetCanvasGroupAlpha(isShow: false, anim: false);
        Assert.False(window.Object.Get<Group>()!.BlocksTouches);

        UIManager.Instance.SetCanvasGroupAlpha(isShow: true, anim: false);

        Assert.Equal((true, false), (window.Object.Get<Group>()!.BlocksTouches, hint.Object.Get<Group>()!.BlocksTouches));
    }

    [Fact]
    public void A_question_asked_while_another_one_closes_is_a_new_one_and_no_error_in_an_answer_is_lost()
    {
        var answers = new List<string>();
        Ask("first");
        Frames(60);
        Press("Root/ButtonGroup/ButtonNew");
        Press("Root/ButtonGroup/ButtonReturn");
        Ask("second");
        Frames(60);
        Assert.Equal(["first"], answers);
        Press("Root/ButtonGroup/ButtonNew");
        Frames(60);
        Assert.Equal(["first", "second"], answers);
        Assert.Null(Notice());

        CommonUtils.OpenCommonConfirmWindow(new() { OKCallback = () => throw new InvalidOperationException("That went wrong.") });
        Frames(60);
        Press("Root/ButtonGroup/ButtonNew");
        Frames(60);
        Assert.Contains("That went wrong.", Assert.Single(Complaints));
        Complaints.Clear();

        void Ask(string name) => CommonUtils.OpenCommonConfirmWindow(new() { OKCallback = () => answers.Add(name), CancelCallback = () => answers.Add("no"), HasCancelButton = true });
        void Press(string path) => new Hand(Runtime).Tap(Notice()!.FindObj(path)!);
        UIWindow? Notice() => UIManager.Instance.GetOpenedWindowByPath(UINameConst.UINotice);
    }

    [Fact]
    public void Nobody_touches_anything_while_the_game_waits_also_before_the_wheel_shows()
    {
        var (hand, taps, timeouts) = (new Hand(Runtime), 0, 0);
        CommonUtils.OpenCommonConfirmWindow(new() { OKCallback = () => taps++ });
        hand.WaitFrames(60);
        var ok = UIManager.Instance.GetOpenedWindowByPath(UINameConst.UINotice)!.FindObj("Root/ButtonGroup/ButtonNew")!;

        Global.ShowUIWaiting(timeout: 2, () => timeouts++, delay: 1);
        hand.WaitFrames(2);
        hand.Tap(ok);
        hand.Wait(1.5);
        hand.Tap(ok);
        Assert.Equal((0, 0), (taps, timeouts));
        hand.Wait(1);
        hand.Tap(ok);
        hand.Wait(1);

        Assert.Equal((1, 1), (taps, timeouts));
    }

    [Fact]
    public void A_window_that_fails_while_it_closes_is_gone_all_the_same()
    {
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMergeLevelTipsShow, (Action)(() => throw new InvalidOperationException("That went wrong.")));

        UIManager.Instance.ClearAllWindows();
        Frames(1);

        Assert.Empty(UIRoot.Instance.mUIRoot.Children);
        Assert.Contains("That went wrong.", Assert.Single(Complaints));
        Complaints.Clear();
    }

    [Fact]
    public void A_thousand_windows_leave_nothing_behind()
    {
        OpenAndClose(1000);
        var memory = GC.GetTotalMemory(forceFullCollection: true);

        OpenAndClose(1000);

        Assert.Empty(UIRoot.Instance.mUIRoot.Children);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - memory, long.MinValue, 300_000);

        void OpenAndClose(int times)
        {
            for (var i = 0; i < times; i++)
            {
                CommonUtils.OpenCommonConfirmWindow(new());
                Frames(1);
                UIManager.Instance.CloseWindow(UINameConst.UINotice, destroy: true);
                Frames(1);
            }
        }
    }
}
