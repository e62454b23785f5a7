namespace TMatch;

/// <summary>What stands around the deck while a level is played: its name, the time, what is wanted, and the helpers.</summary>
[AssetAddress("TMatch/Prefabs/UITMatchMain")]
public sealed partial class UITMatchMainController : UIView
{
    static readonly PerRuntime<SceneObject> levelTopView = new();

    readonly EventListeners events = new(EventDispatcher.Instance);

    static TMatchLevelData Level => TMatchSystem.LevelController.LevelData;
    static TMatchLevelStateData State => TMatchSystem.LevelController.LevelStateData;

    /// <summary>The level's name, while there is one.</summary>
    public static SceneObject? GetLevelTopView => levelTopView.Existing;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        levelTopView.Existing = GetItem("Root/TOPGroup/LevelText");
        GetItem<LocalizeText>("Root/TOPGroup/LevelText").SetTerm("UI_return_reward_help_target", Level.level);
        CommonUtils.TMatchRefreshImageByDifficulty(Object, Level.layoutCfg.difficultyMark);
        InitTime();
        InitBoost();
        SetClickListener("Root/PropGroup/Halt", PauseOnClick);
        AddChildView<UITMatchMainCollectItemView>(GetItem("Root/TOPGroup/Prop/Viewport/Content")!);
        events.Add(EventEnum.TMATCH_GAME_START, _ => GameStart());
        events.Add(EventEnum.TMATCH_GAME_FINISH, _ => timeEnable = false);
    }

    protected override void OnViewUpdate(float deltaTime)
    {
        base.OnViewUpdate(deltaTime);
        UpdateTime(deltaTime);
        FollowThing();
    }

    protected override Task OnViewClose()
    {
        events.Clear();
        levelTopView.Existing = null;
        ForgetButtons();
        return base.OnViewClose();
    }

    protected override void OnBackButtonCallBack() => PauseOnClick();

    /// <summary>The player is somewhere else now. A lesson waits by itself.</summary>
    protected override void Paused(bool paused)
    {
        if (paused && !DecoGuideManager.Instance.IsRunning)
            PauseOnClick();
    }

    /// <summary>Who is in another window cannot play, even if the level is still in sight.</summary>
    protected override void Focused(bool focused) => Paused(!focused);

    void GameStart()
    {
        timeEnable = true;
        InitTask();
        InitLowSpace();
        Teach().WrapErrors();
    }

    /// <summary>Nobody can be taught anything that lies below another window, such as a pause.</summary>
    async Task Teach()
    {
        while (this.Exists() && State.pause)
            await Wait.NextFrame;
        if (this.Exists() && !Level.isSettlement)
            TMatchModel.Instance.TryGuideInLevel();
    }

    /// <summary>What is over cannot be paused, and during a lesson the level waits anyway.</summary>
    static void PauseOnClick()
    {
        if (!Level.isSettlement && !DecoGuideManager.Instance.IsRunning && !UIViewSystem.Instance.HasPopup())
            UIViewSystem.Instance.Open<UITMatchLevelPauseController>();
    }
}
