/// <summary>The star with the player's level, and how far the next one is.</summary>
public class ExperienceProgress : Component
{
    const float SecondsPerBar = 10;
    const float LongestFill = 1;

    Image sliderImage = null!;
    Label countText = null!;
    Animator star = null!;
    Routine levelUp = Routine.Ended;
    Action? whenSeen;

    /// <summary>The level rose, but the player has not been told yet.</summary>
    bool isNews;
    Tween? filling;

    /// <summary>The star that experience flies to.</summary>
    public Image ExpBackGround { get; private set; } = null!;

    static ExperenceModel Model => ExperenceModel.Instance;
    static UIWindow? Window => UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupMergeLevelTipsShow);

    /// <summary>Raises the level if the experience is enough, waits until the player has seen it, and calls back. Calls meanwhile wait for the same.</summary>
    public void CheckLevelUp(Action? callFunc = null)
    {
        whenSeen += callFunc;
        if (!levelUp.IsRunning)
            levelUp = StartRoutine(LevelUp());
    }

    /// <summary>Fills the bar up to what the player has now.</summary>
    public void UpdateText(Action? callFunc = null) => Fill(Model.GetPercentExp(), callFunc);

    protected override void Created()
    {
        sliderImage = Object.Find("StarNode/SliderImage")!.Get<Image>()!;
        countText = Object.Find("StarNode/Text")!.Get<Label>()!;
        ExpBackGround = Object.Find("StarNode/Icon")!.Get<Image>()!;
        star = Object.Find("StarNode")!.Get<Animator>()!;
        Object.Find("ButtonAdd")!.Get<Button>()!.Clicked += OnExpBtnClick;
    }

    protected override void Activated()
    {
        sliderImage.FillAmount = Model.GetPercentExp();
        ShowLevel();
        CheckLevelUp();
    }

    protected override void Started() => EventDispatcher.Instance.AddEventListener<ExperienceChanged>(OnRefreshExp);
    protected override void Destroyed() => EventDispatcher.Instance.RemoveEventListener<ExperienceChanged>(OnRefreshExp);

    void OnExpBtnClick()
    {
        if (Model.IsCanLevelUp())
            CheckLevelUp();
        else
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMergeLevelTips);
    }

    void OnRefreshExp(ExperienceChanged experience)
    {
        if (!experience.IsNewLevel)
        {
            Fill(Model.GetPercentExp());
            return;
        }
        Fill(1, () =>
        {
            star.Play("appear");
            sliderImage.FillAmount = 0;
            Fill(Model.GetPercentExp());
            ShowLevel();
        });
    }

    void ShowLevel() => countText.Text = Model.GetLevel().ToString(CultureInfo.InvariantCulture);

    /// <summary>A tenth of the bar takes a second, and more of it takes no longer; the way back takes no time.</summary>
    void Fill(float to, Action? then = null)
    {
        filling?.Kill();
        filling = sliderImage.FillTo(to, Math.Clamp((to - sliderImage.FillAmount) * SecondsPerBar, 0, LongestFill));
        if (then != null)
            filling.WhenDone(then);
    }

    IEnumerator LevelUp()
    {
        while (true)
        {
            while (isNews || Model.IsCanLevelUp())
                yield return ShowNewLevel();
            if (whenSeen is not { } callFunc)
                yield break;
            whenSeen = null;
            callFunc();
        }
    }

    IEnumerator ShowNewLevel()
    {
        if (!isNews)
        {
            Model.LevelUp();
            isNews = true;
            yield return Wait.Seconds(0.5);
        }
        // Elsewhere it would lie unseen under another game.
        yield return Wait.Until(static () => SceneFsm.mInstance.IsHome || SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMergeLevelTipsShow);
        isNews = false;
        yield return Wait.Until(static () => Window == null);
        yield return Wait.Seconds(1);
        yield return BackHomeControl.LevelUpPopUIViewLogic();
    }
}
