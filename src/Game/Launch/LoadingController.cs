/// <summary>
/// Covers the screen while the game gets ready, stage by stage, and tells how far it is. Whatever goes wrong ends in a
/// question that leads on.
/// </summary>
public partial class LoadingController : Component
{
    const string TemplatePath = "Loading/UILoading";
    const float TipSeconds = 5;
    const int StepsPerSecond = 120;

    static readonly PerRuntime<LoadingController> shown = new();

    /// <summary>What is done in which order, and where the bar stands after it.</summary>
    readonly (Func<IEnumerator> Run, int End)[] stages;
    readonly Queue<NoticeUIData> questions = new();
    LocalizeText loadingText = null!, loadingTips = null!;
    Slider slider = null!;
    double nextTip;
    (int Begin, int End) share;
    float displayProgress;
    float toProgress;
    bool loadResEnd;

    /// <summary>What ships with the program is not whole: the server's is fetched for what is damaged.</summary>
    bool needsServer;

    public LoadingController() => stages =
    [
        (FirstRunAppCheck, 5),
        (AppVersionCheck, 20),
        (CheckNextSceneResourceVersion, 80),
        (LoadConfig, 85),
        (PreloadResources, 99),
    ];

    /// <summary>The screen that is shown, or null.</summary>
    public static LoadingController? loadingController => shown.Existing.Exists() ? shown.Existing : null;

    /// <summary>Shows the screen, unless it is there already.</summary>
    public static LoadingController ShowLoading()
    {
        if (loadingController is { } there)
            return there;
        var screen = Runtime.Current.Assets.Load<Template>(TemplatePath)?.Make(UIRoot.Instance.mUIRoot)
            ?? throw new InvalidOperationException($"The template \"{TemplatePath}\" is missing. Build the content again.");
        screen.Name = "UILoading";
        return shown.Existing = screen.Add<LoadingController>();
    }

    public static void HideLoading() => loadingController?.Object.Destroy();

    /// <summary>Loads from the first stage on; a new player is asked for consent before.</summary>
    public void StartLoading()
    {
        StopAllRoutines();
        (displayProgress, toProgress) = (0, 0);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFtueLaunchApp);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventLoading);
        if (PrivacyModel.Instance.ShouldShowPrivacy())
            PrivacyModel.Instance.TryToShowPrivacy();
        else
            StartRoutine(MainLoading());
    }

    /// <summary>Asks the player something once all earlier questions are answered. It comes back if another notice takes its place.</summary>
    public void Ask(NoticeUIData question)
    {
        var (ok, cancel) = (question.OKCallback, question.CancelCallback);
        question.OKCallback = () => Answer(ok);
        question.CancelCallback = () => Answer(cancel);
        questions.Enqueue(question);

        void Answer(Action? answer)
        {
            questions.Dequeue();
            answer?.Invoke();
        }
    }

    protected override void Created()
    {
        AudioManager.Instance.StopAllMusic();
        slider = Object.Find("Slider")!.Get<Slider>()!;
        loadingText = Object.Find("Slider/progressinfo")!.GetOrAdd<LocalizeText>();
        loadingTips = Object.Find("Slider/loadingtips")!.GetOrAdd<LocalizeText>();
        LocaleConfigManager.Instance.LoadBakLocale();
        EventDispatcher.Instance.AddEventListener(EventEnum.GDPR_ACCEPTED, OnPrivacyAccepted);
        EventDispatcher.Instance.AddEventListener(EventEnum.GDPR_REFUSED, OnPrivacyRefused);
        Show(0);
    }

    protected override void Destroyed()
    {
        EventDispatcher.Instance.RemoveEventListener(EventEnum.GDPR_ACCEPTED, OnPrivacyAccepted);
        EventDispatcher.Instance.RemoveEventListener(EventEnum.GDPR_REFUSED, OnPrivacyRefused);
    }

    protected override void Updated()
    {
        if (questions.TryPeek(out var question) && UIManager.Instance.GetOpenedWindowByPath(UINameConst.UINotice) == null)
            CommonUtils.OpenCommonConfirmWindow(question);
        if (Time.RealSeconds >= nextTip)
        {
            nextTip = Time.RealSeconds + TipSeconds;
            loadingTips.SetTerm(GameTextUtils.GetRandomTip());
        }
        if (displayProgress < toProgress)
            Show(CatchUp());
    }

    /// <summary>In each step the bar makes up a tenth of its gap, but never less than it creeps. It takes as many as a fast screen has frames.</summary>
    float CatchUp()
    {
        var progress = displayProgress;
        for (var steps = Math.Max(1, MathF.Round(Time.Delta * StepsPerSecond)); steps > 0 && progress < toProgress; steps--)
        {
            var gap = toProgress - progress;
            progress += Math.Max(loadResEnd ? 1 : gap < 5 ? 0.02f : 0.1f, gap * 0.1f);
        }
        return Math.Min(100, progress);
    }

    void Show(float percent)
    {
        displayProgress = percent;
        slider.Value = percent / 100;
        loadingText.SetText(LocalizationManager.Instance.GetLocalizedStringWithFormats("UI_loading_progress_text", MathF.Floor(percent)));
    }

    void OnPrivacyAccepted(BaseEvent e)
    {
        PrivacyModel.Instance.SetPrivacyAgreed(true);
        StartRoutine(MainLoading());
    }

    void OnPrivacyRefused(BaseEvent e) => PrivacyModel.Instance.TryToShowPrivacy();

    IEnumerator MainLoading()
    {
        share = default;
        foreach (var (run, end) in stages)
        {
            share = (share.End, end);
            var isWhole = false;
            yield return StartRoutine(Whole(run(), () => isWhole = true));
            if (!isWhole)
            {
                var isMended = false;
                yield return Versions.RemoveDamaged(found => isMended = found);
                // The server inside the program has only the same files.
                var mayFetch = !needsServer && !Versions.OfflineMode && !ConfigurationController.Instance.IsServerOwn && !Versions.IsWhole();
                needsServer |= mayFetch;
                if (isMended || mayFetch || Versions.ReturnToBuiltIn())
                    LoadAnew();
                else
                    AskToRetry(ReasonOr("UI_loading_world_error"));
                yield break;
            }
            toProgress = end;
        }
        toProgress = 100;
        while (displayProgress < toProgress)
            yield return Wait.FrameEnd;
        Finish();
    }

    void Finish()
    {
        SceneFsm.mInstance.ClientInited = true;
        MyMain.Game.InitManager(isLogin: false);
        EventDispatcher.Instance.DispatchEvent(EventEnum.LOADING_FINISH);
    }

    void AskToRetry(string text) => Ask(new()
    {
        DescString = text,
        OKButtonText = "UI_button_retry_text",
        HasCloseButton = false,
        NoTweenClose = true,
        OKCallback = LoadAnew,
        CancelCallback = LoadAnew,
    });

    /// <summary>What a failure is told as: a program that is not whole needs more than another try.</summary>
    static string ReasonOr(string text) => Versions.IsWhole() ? text : "UI_loading_damaged";

    /// <summary>Begins again and trusts nothing that was read before.</summary>
    void LoadAnew()
    {
        Runtime.Current.Assets.Forget();
        StartLoading();
    }

    /// <summary>Steps that say whether they came to their end; a failure cuts them short and is logged.</summary>
    static IEnumerator Whole(IEnumerator steps, Action done)
    {
        yield return steps;
        done();
    }
}
