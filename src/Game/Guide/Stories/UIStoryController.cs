/// <summary>
/// A talk: its lines come up one below the other, by themselves or at a touch. When all is said, the player may read it again
/// or go on.
/// </summary>
public class UIStoryController : UIWindowController, ISampled
{
    const float AutoPlayDuration = 3, FirstHeight = 100, Overlap = 16, ScrollSeconds = 0.3f, FadeSeconds = 1, PictureSeconds = 2, TouchPause = 0.1f;
    const string NextSound = "sxf_ui_common_dialogue";
    const string Atlas = "UIStoryAtlas";
    const string LineFolder = "Prefabs/UIStory/UIStoryItem";

    /// <summary>Where a line stands, as the table numbers it: somebody speaks on the left or right, a picture, one that fills the screen.</summary>
    const int OnLeft = 1, OnRight = 2, Picture = 3, OtherPicture = 4, WholePicture = 5;

    Button m_MaskButton = null!;
    SceneObject _dialog = null!, m_skip = null!, _continueButton = null!, _dialogTransform = null!, _movieTransform = null!;
    ScrollArea _scrollRect = null!;
    Image _dynamicBg = null!, _dynamicImage = null!;
    TimerHandle? next;
    float _dialogHeight;
    TableStory? _currentStoryConfig, _firstStepConfig;

    TableStory? NextLine => _currentStoryConfig is { next_id: > 0 and var id } ? GlobalConfigManager.Instance.GetTableStory(id) : null;

    /// <summary>Opens the window with the first line of a talk; false when there is none.</summary>
    public static bool StartStory(TableStory row)
    {
        if (UIManager.Instance.OpenHomeWindow<UIStoryController>(UINameConst.UIStory) is not { } window)
            return false;
        window._firstStepConfig = row;
        window.Show(row);
        StoryFtueBiManager.Instance.SendFtueBi(StoryFtueBiManager.SendType.Start, row.id);
        return true;
    }

    /// <summary>Lets the lines and then the window go, and calls back, at once when nothing is open.</summary>
    public static void ExitStory(Action onExit)
    {
        if (UIManager.Instance.GetOpenedWindowByPath<UIStoryController>(UINameConst.UIStory) is { } window)
            window.Leave(onExit);
        else
            onExit();
    }

    /// <summary>The back key skips.</summary>
    public override bool OnBack()
    {
        Skip();
        return true;
    }

    protected override void PrivateAwake()
    {
        isPlayDefaultAudio = false;
        const string scroll = "Dialog/MiddleGroup/Scroll View";
        (_dialogTransform, _movieTransform) = (GetItem("Dialog")!, GetItem("Movie")!);
        (_scrollRect, _dialog) = (GetItem<ScrollArea>(scroll), GetItem(scroll + "/Viewport/Content")!);
        (_dynamicBg, _dynamicImage) = (GetItem<Image>("Dialog/dynamicBg"), GetItem<Image>("Dialog/dynamic"));
        m_MaskButton = Object.Get<Button>()!;
        m_MaskButton.Clicked += GoOn;
        m_skip = BindClick("Dialog/TopGroup/Play", _ => Skip(), playAudio: false)!;
        _continueButton = BindClick("Dialog/BottomGroup/ContinueButton", _ => Continue())!;
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        Object.GetOrAdd<ClickShield>().Seconds = TouchPause;
        ShowOverFaded();
        _dialog.DestroyChildren();
        _dialogHeight = FirstHeight;
        (m_skip.ActiveSelf, _continueButton.ActiveSelf, _scrollRect.Vertical) = (false, false, false);
    }

    /// <summary>All windows fade while somebody talks, and this one may have been among them.</summary>
    void ShowOverFaded()
    {
        var group = Object.GetOrAdd<Group>();
        group.KillTweens();
        (group.Alpha, group.BlocksTouches) = (1, true);
    }

    void Show(TableStory row)
    {
        (m_skip.ActiveSelf, _dialogTransform.ActiveSelf, _movieTransform.ActiveSelf) = (true, true, false);
        StopAllRoutines();
        _dynamicBg.Object.ActiveSelf = _dynamicBg.Sprite != null;
        _dynamicImage.Object.ActiveSelf = false;
        if (GlobalConfigManager.Instance.GetTableRole(row.role_id) is { } role)
            Show(row, role);
        else
            Log.Error($"The line {row.id} of a talk is spoken by {row.role_id}, whom the table of roles does not know.");
        _currentStoryConfig = row;
        // Over the last line a drag moves the lines, and only a tap goes on.
        if (NextLine == null)
            _scrollRect.Object.GetOrAdd<TouchArea>();
        AudioManager.Instance.PlaySound(SoundId.Welcome);
        next?.Cancel();
        next = After(AutoPlayDuration, Advance);
    }

    void Show(TableStory row, TableRoles role)
    {
        switch (row.position)
        {
            case OnLeft or OnRight:
                AddLine(row.position)?.GetOrAdd<UIStoryDialogItem>().Init(row, role);
                break;
            case Picture or OtherPicture:
                if (AddLine(row.position)?.Find("Root/Image") is { } picture)
                    picture.Get<Image>()!.Sprite = SpriteOf(role.rolePicName);
                break;
            case WholePicture:
                StartRoutine(ShowPicture(SpriteOf(role.rolePicName)));
                break;
        }
    }

    SceneObject? AddLine(int position)
    {
        if (ResourcesManager.Instance.LoadResource<Template>($"{LineFolder}{position}")?.Make(_dialog) is not { } line)
            return null;
        _dialogHeight += line.Rect!.Height - Overlap;
        var content = _dialog.Rect!;
        var excess = _dialogHeight - _dialog.Parent!.Rect!.Height - Math.Abs(content.AnchoredPosition.Y);
        if (excess > 0)
            _dialog.MoveAnchoredTo(content.AnchoredPosition + new Vector2(0, excess), ScrollSeconds);
        return line;
    }

    /// <summary>The picture comes up, and stays behind the lines that follow.</summary>
    IEnumerator ShowPicture(Sprite? sprite)
    {
        _dynamicBg.Object.ActiveSelf = false;
        (_dynamicBg.Sprite, _dynamicImage.Sprite, _dynamicImage.Color) = (sprite, sprite, Color.White with { A = 0 });
        _dynamicImage.Object.ActiveSelf = true;
        _dynamicImage.FadeTo(1, FadeSeconds);
        yield return Wait.Seconds(PictureSeconds);
        _dynamicBg.Object.ActiveSelf = true;
        _dynamicImage.FadeTo(0, FadeSeconds);
    }

    /// <summary>A touch brings the next line, and after the last one the end.</summary>
    void GoOn()
    {
        if (IsClosing)
            return;
        if (NextLine != null)
            Advance();
        else
            Continue();
    }

    /// <summary>Who does not touch anything can read all of it again.</summary>
    void Advance()
    {
        if (IsClosing)
            return;
        AudioManager.Instance.PlaySound(NextSound);
        if (NextLine is { } row)
            Show(row);
        else
            (_scrollRect.Vertical, _continueButton.ActiveSelf) = (true, true);
    }

    void Continue()
    {
        StorySubSystem.Instance.ExitStory();
        if (_firstStepConfig is not { } first)
            return;
        StoryFtueBiManager.Instance.SendFtueBi(StoryFtueBiManager.SendType.TipContinue, first.id);
        Saved.Home.DialogData.SkipInfoDic[first.id] = 0;
    }

    void Skip()
    {
        if (IsClosing)
            return;
        StorySubSystem.Instance.ExitStory();
        AudioManager.Instance.PlaySound(NextSound);
        if (_firstStepConfig is { } first)
            StoryFtueBiManager.Instance.SendFtueBi(StoryFtueBiManager.SendType.Skip, first.id);
    }

    void Leave(Action onExit)
    {
        _currentStoryConfig = null;
        next?.Cancel();
        StopAllRoutines();
        foreach (var line in _dialog.Children)
            line.Get<Animator>()?.Play(UIAnimationConst.DisAppear);
        AnimCloseWindow(onExit);
    }

    internal static Sprite? SpriteOf(string name) => name.IsEmptyString() ? null : ResourcesManager.Instance.GetSpriteVariant(Atlas, name);

    public static void OpenSample()
    {
        StorySubSystem.Instance.Trigger(StoryTrigger.BuyNodeShowSuccess, StorySubSystem.FirstStory);
        var window = UIManager.Instance.GetOpenedWindowByPath<UIStoryController>(UINameConst.UIStory)!;
        for (var i = 0; i < 3; i++)
            window.Advance();
    }
}
