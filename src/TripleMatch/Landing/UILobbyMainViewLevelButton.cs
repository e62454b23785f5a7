/*
 * Shows the next level's number, its difficulty tag and the winning streak, and opens the prepare
 * window or leaves for the village. RefreshUI draws everything when the view opens and again on
 * LobbyRefreshShow. The streak has a second way in: LobbyTaskSystem calls TryShowGoldenHatter in
 * its turn, and a true result makes it wait until ShowGoldenHatter reports the end of the
 * animation.
 */
namespace TMatch;

/// <summary>The way into the next level, and the way home. Beside it stands how many levels were won in a row.</summary>
public sealed class UILobbyMainViewLevelButton : UIView
{
    const string StreakKey = "LobbyMain.LevelButton.Streak";

    /// <summary>More wins in a row bring nothing more.</summary>
    const int LongestStreak = 3;

    readonly EventListeners events = new(EventDispatcher.Instance);
    [ComponentBinder("LevelButton")] Button levelButton = null!;
    [ComponentBinder("LevelNumber/NumberText")] LocalizeText levelText = null!;
    [ComponentBinder("TagIcon")] Image tagIcon = null!;
    [ComponentBinder("PullIcon")] Image pullIcon = null!;
    [ComponentBinder("GameButton")] SceneObject miniGameButton = null!;

    public Button Button => levelButton;

    protected override bool IsChildView => true;

    static StorageGlodenHatter Luck => Saved.TMatch.GlodenHatter;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        // Lent to FlySystem while this view lives; OnViewDestroy takes it back, so that no
        // destroyed object stays there.
        FlySystem.Instance.LevelButton = Object;
        RefreshUI();
        events.Add(EventEnum.LobbyRefreshShow, _ => RefreshUI());
    }

    protected override void OnViewDestroy()
    {
        FlySystem.Instance.LevelButton = null;
        events.Clear();
        base.OnViewDestroy();
    }

    /// <summary>Shows the wins in a row. True when one more is seen to come; the landing waits for that.</summary>
    public bool TryShowGoldenHatter()
    {
        // The remembered streak is read before it is overwritten, so each gain is new once. A
        // streak of 0 is stored as well, which makes the next first win new again.
        var (streak, shown) = (Luck.WinningStreakCnt, Runtime.Current.Preferences.GetInt(StreakKey));
        Runtime.Current.Preferences.Set(StreakKey, streak);
        if (streak < 1)
            return false;
        // Remembered 1 and now 2 is new and animates. Remembered 3 and now 4 is not: the icon
        // stays at 3, and the landing goes on at once.
        var isNew = streak > shown && streak <= LongestStreak;
        ShowGoldenHatter(streak, isNew).WrapErrors();
        return isNew;
    }

    void RefreshUI()
    {
        miniGameButton.ActiveSelf = pullIcon.Object.ActiveSelf = false;
        var level = TMatchModel.Instance.GetMainLevel();
        levelText.SetText($"{level}");
        var difficulty = TMatchConfigManager.Instance.GetDifficulty(level);
        tagIcon.Object.ActiveSelf = difficulty != 1;
        // The names of sprite and term count from 1 where the difficulty counts from 2: difficulty
        // 3 takes tag 2.
        if (difficulty is 2 or 3)
        {
            tagIcon.Sprite = CommonUtils.GetTMatchSprite($"ui_common_level_tag_{difficulty - 1}");
            tagIcon.Object.Find("Text")!.Get<LocalizeText>()!.SetTerm($"UI_levelstart_level_empty{difficulty - 1}");
        }
        // A streak above the limit has nothing left to animate, so it is drawn at once. One from 1
        // to 3 stays hidden here until TryShowGoldenHatter shows it.
        if (Luck.WinningStreakCnt > LongestStreak)
            ShowGoldenHatter(LongestStreak, isNew: false).WrapErrors();
    }

    async Task ShowGoldenHatter(int streak, bool isNew)
    {
        pullIcon.Object.ActiveSelf = true;
        pullIcon.Sprite = CommonUtils.GetTMatchSprite($"ui_main_level_pull_{Math.Min(streak, LongestStreak)}");
        if (!isNew)
            return;
        await pullIcon.Object.Get<Animator>()!.Play("appear");
        // Reached only for a new streak, the one case in which the task list was told to wait.
        // Without this call the list would stand still until its own time limit.
        LobbyTaskSystem.Instance.FinishCurrentTask();
    }

    [ComponentBinder("LevelButton")]
    internal void LevelOnClick()
    {
        UIViewSystem.Instance.Open<UITMatchLevelPrepareView>();
        // The help opens over the prepare window, and the flag set below keeps it from opening at
        // later presses.
        if (Luck.GlodenHatterGuid || !TMatchGoldenHatterSystem.IsUnlocked)
            return;
        UIViewSystem.Instance.Open<UITMatchGoldenHatterHelp>();
        Luck.GlodenHatterGuid = true;
    }

    [ComponentBinder("ExitButton")]
    internal void ExitOnClick() => TMatchModel.Instance.Exit();
}
