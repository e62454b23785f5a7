/// <summary>Over a level: a mark for each step or group of steps, what to do now, and the way home.</summary>
public class UIGameMainController : UIWindowController, ISampled
{
    const float SecondsToNextStep = 0.8f;
    const float SlideSeconds = 1;

    /// <summary>The faces of a mark.</summary>
    const int Waiting = 1, Current = 2, Done = 3;

    readonly List<SceneObject> marks = [];
    Slider operateStatusSlider = null!;
    ScrollBar _progressBar = null!;
    SceneObject finishGroup = null!, _guideObj = null!;
    TableMoLevel _curLevelConfig = null!;

    /// <summary>The window while a level is played; null before and after.</summary>
    public static UIGameMainController? Opened => UIManager.Instance.GetOpenedWindowByPath<UIGameMainController>(UINameConst.UIGameMain);

    public static void OpenSample()
    {
        var tables = MakeoverConfigManager.Instance;
        UIManager.Instance.OpenHomeWindow<UIGameMainController>(UINameConst.UIGameMain, tables.levelList[0])!.ShowGuideText(tables.stepNewList[0].textGuide);
    }

    /// <summary>Asks whether the player means it: the level begins anew the next time.</summary>
    public static void AskToLeave(TableMoLevel level) => CommonUtils.OpenCommonConfirmWindow(new()
    {
        DescString = "ui_asmr_quit_pop_desc",
        OKButtonText = "UI_button_yes",
        HasCancelButton = true,
        HasCloseButton = false,
        OKCallback = () =>
        {
            AudioManager.Instance.StopAllSound();
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventAsmrQuit);
            if (level.id == 1)
                GameBIManager.Instance.SendGameEvent(GameEventType.GameEventAsmroff);
            SceneFsm.mInstance.ChangeState(StatusType.ExitMakeover);
        },
    });

    /// <summary>A finished level may be left without a question.</summary>
    public override bool OnBack()
    {
        if (marks.Count > 0 && IsDone(marks[^1]))
            OnFinish();
        else
            AskToLeave(_curLevelConfig);
        return true;
    }

    /// <summary>A step of a timeline level is done: its mark says so, and the next step begins.</summary>
    public void GoToNextStep(int done)
    {
        SetToNextStep(done);
        After(SecondsToNextStep, ASMR.Model.Instance.StartNextStep);
    }

    /// <summary>Notes that so many steps are done, and shows it.</summary>
    public void SetToNextStep(int done)
    {
        MakeoverModel.Instance.AddBodyStep(_curLevelConfig, done);
        if (done > 0)
            FinishStatus(done - 1);
    }

    public void SetAllStepFinish() => SetToNextStep(marks.Count);

    /// <summary>The level is finished; the player leaves when he has seen enough.</summary>
    public void SetFinishLevel()
    {
        FinishStatus(marks.Count - 1);
        HideGuideText();
        finishGroup.ActiveSelf = true;
    }

    public void ShowProgressBar(bool show)
    {
        _progressBar.Object.ActiveSelf = show;
        _progressBar.Size = 0;
    }

    /// <summary>How much of the step is done, from 0 to 1.</summary>
    public float Progress
    {
        get => _progressBar.Size;
        set => _progressBar.Size = value;
    }

    /// <summary>Says what to do; nothing for an empty key.</summary>
    public void ShowGuideText(string textKey)
    {
        _guideObj.ActiveSelf = !textKey.IsEmptyString();
        if (_guideObj.ActiveSelf)
            GetItem<LocalizeText>("Text", _guideObj).SetTerm(textKey);
    }

    public void HideGuideText() => _guideObj.ActiveSelf = false;

    protected override void PrivateAwake()
    {
        isPlayDefaultAudio = false;
        BindEvent("Root/PauseButton", action: _ => OnBack());
        finishGroup = BindEvent("Root/Finish", action: _ => OnFinish())!;
        operateStatusSlider = GetItem<Slider>("Root/OperateGroup/Slider");
        _progressBar = GetItem<ScrollBar>("Root/Scrollbar");
        _guideObj = GetItem("Root/BottomText")!;
        foreach (var part in (SceneObject[])[finishGroup, _guideObj, _progressBar.Object, GetItem("Root/Point")!])
            part.ActiveSelf = false;
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        _curLevelConfig = (TableMoLevel)objs[0]!;
        operateStatusSlider.Value = 0;
        var model = GetItem("Root/OperateGroup/Operate_1")!;
        var count = _curLevelConfig.CountOfMarks();
        while (marks.Count < count)
            marks.Add(marks.Count == 0 ? model : model.Copy(model.Parent));
        model.ActiveSelf = count > 0;
        for (var i = 0; i < count; i++)
        {
            Show(marks[i], i == 0 ? Current : Waiting);
            foreach (var status in (int[])[Waiting, Current])
                GetItem<Label>($"Status_{status}/Title", marks[i]).Text = $"{i + 1}/{count}";
        }
    }

    /// <summary>Shows one of a mark's faces.</summary>
    static void Show(SceneObject mark, int status)
    {
        for (var i = Waiting; i <= Done; i++)
            mark.Find($"Status_{i}")!.ActiveSelf = i == status;
    }

    /// <summary>A mark is done; the line goes on to the next one, which is current when it arrives.</summary>
    void FinishStatus(int index)
    {
        if (index < 0 || index >= marks.Count || IsDone(marks[index]))
            return;
        Show(marks[index], Done);
        if (index == marks.Count - 1)
            return;
        var (next, first, last) = (marks[index + 1], marks[0].LocalPosition.X, marks[^1].LocalPosition.X);
        operateStatusSlider.KillTweens();
        operateStatusSlider.SlideTo((next.LocalPosition.X - first) / (last - first), SlideSeconds);
        After(SecondsToNextStep, () =>
        {
            if (!IsDone(next))
                Show(next, Current);
        });
    }

    static bool IsDone(SceneObject mark) => mark.Find($"Status_{Done}")!.ActiveSelf;

    void OnFinish()
    {
        // The village is there at once, and has buttons of its own in this place.
        if (Runtime.Current.Input is { WentUp: true } input)
            SecondClick.Await(input.Position, Time.RealSeconds);
        MakeoverModel.Instance.FinishLevel(_curLevelConfig);
        SceneFsm.mInstance.ChangeState(StatusType.ExitMakeover);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventAsmrComplete);
        if (AdSubSystem.Instance.CanPlayInterstitial(ADConstDefine.IN_AsmrContinue))
            AdSubSystem.Instance.PlayInterstital(ADConstDefine.IN_AsmrContinue);
    }
}
