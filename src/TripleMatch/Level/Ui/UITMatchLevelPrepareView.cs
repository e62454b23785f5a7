namespace TMatch;

/// <summary>Before a level: how hard it is, what to take along, and what the row of wins brings.</summary>
[AssetAddress("TMatch/Prefabs/UILevelPreparation")]
public sealed class UITMatchLevelPrepareView : UIPopup
{
    const int Normal = 1, Hard = 2;

    static readonly PerRuntime<BoosterSlots> slots = new();

    [ComponentBinder("HelpButton")] Button HelpButton = null!;
    [ComponentBinder("PlayButton")] Button PlayButton = null!;
    [ComponentBinder("CloseButton")] Button CloseButton = null!;
    [ComponentBinder("TagIcon")] Image tagIcon = null!;
    [ComponentBinder("TagDifficultText")] LocalizeText tagDifficultText = null!;

    /// <summary>The helpers that lessons point at, while the window is open.</summary>
    public static SceneObject? GetLightingTopView => slots.Existing?.Lightning;
    public static SceneObject? GetClockTopView => slots.Existing?.Clock;

    /// <summary>The same as a touch on the helper.</summary>
    public static void GuideClickLighting() => slots.Existing?.ClickLightning();
    public static void GuideClickClock() => slots.Existing?.ClickClock();

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        LevelAhead.Read(TMatchModel.Instance.NextLevel(), () => Object.Exists()).WrapErrors();
        var level = TMatchModel.Instance.GetMainLevel();
        ShowDifficulty(TMatchConfigManager.Instance.GetDifficulty(level));
        GetItem<LocalizeText>("Root/Root1/TitleGroup/TitleText").SetTerm("UI_return_reward_help_target", level);
        slots.Existing = GetItem("Root/Root1/InsideGroup/PropsGruop")!.Add<BoosterSlots>();
        HelpButton.Clicked += static () => UIViewSystem.Instance.Open<UITMatchGoldenHatterHelp>();
        PlayButton.Clicked += PlayOnClick;
        CloseButton.Clicked += static () => UIViewSystem.Instance.Close<UITMatchLevelPrepareView>();
        AddChildView<UITMatchLevelPrepareGlodenHatterView>(GetItem("Root/Root2")!);
        AddChildView<UITMatchLevelPrepareWeeklyChallengeView>(GetItem("Root/UIEntrance1")!);
        CloseGaps(GetItem("Root/Root2")!, GetItem("Root/UIEntrance1")!);
        TMatchModel.Instance.TryGuideBeforeLevel();
    }

    protected override void OnViewDestroy()
    {
        slots.Existing = null;
        base.OnViewDestroy();
    }

    /// <summary>Makes the window lower by what is not open yet, and lifts what lies below.</summary>
    void CloseGaps(params ReadOnlySpan<SceneObject> parts)
    {
        var free = 0f;
        foreach (var part in parts)
            if (part.ActiveSelf)
                part.Rect!.AnchoredPosition += new Vector2(0, free);
            else
                free += part.Rect!.Height;
        GetItem("Root")!.Rect!.Height -= free;
    }

    void ShowDifficulty(int difficulty)
    {
        tagIcon.Object.ActiveSelf = difficulty != Normal;
        tagDifficultText.SetTerm(difficulty == Hard ? "UI_levelstart_level_empty1" : "UI_levelstart_level_empty2");
        if (difficulty > Hard)
            tagIcon.Sprite = CommonUtils.GetTMatchSprite("ui_common_level_tag_2");
        CommonUtils.TMatchRefreshImageByDifficulty(Object, difficulty);
    }

    static void PlayOnClick()
    {
        if (TMatchModel.HasLife())
            SceneFsm.mInstance.ChangeState(StatusType.TripleMatch, TMatchModel.Instance.NextLevel());
    }
}

/// <summary>Biscuit's luck, as a part of another window.</summary>
public sealed class UITMatchLevelPrepareGlodenHatterView : UIView
{
    protected override bool IsChildView => true;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        Object.ActiveSelf = TMatchGoldenHatterSystem.IsUnlocked;
        LuckBar.Show(Object, "InsideGroup");
    }
}
