namespace TMatch;

public sealed partial class UITMatchMainController
{
    const float CountSeconds = 2;

    /// <summary>Who holds the time, and how often each asked for it.</summary>
    readonly Dictionary<string, int> pause = [];
    Label timeText = null!;
    Animator timeLook = null!;
    Tween? counting;
    bool timeEnable;
    int shownSeconds = -1;

    /// <summary>The sun stands still for a while.</summary>
    public bool IsFrozen { get; private set; }

    /// <summary>The village may have something to say, too.</summary>
    static bool IsCovered => State.pause || global::UIManager.Instance.GetTopPopUp() != null;

    bool IsRunning => timeEnable && !IsCovered && pause.Count == 0;

    /// <summary>Gives the level more time, and lets it go on if it was over.</summary>
    public void AddTime(int seconds)
    {
        var from = Level.LastTimes;
        Level.LastTimes += seconds;
        counting?.Complete();
        timeLook.Play("addtime");
        counting = Tweens.Run(from, Level.LastTimes, CountSeconds, ShowTime).Of(timeText).WhenDone(() =>
        {
            counting = null;
            ShowLook("normal");
        });
        timeEnable = true;
        // A clock that was taken before sunset may come just after it.
        UIViewSystem.Instance.Close<UITMatchTimeOutController>();
    }

    /// <summary>Holds the sun for some seconds, which pass only while the level does.</summary>
    public async Task FrozenTime(float seconds)
    {
        var snow = GetItem("Root/VFX_Frozen")!;
        IsFrozen = true;
        SetEffect("Root/VFX_Frozen", "frozen");
        for (; seconds > 0; await Wait.NextFrame)
        {
            if (!this.Exists())
                return;
            snow.Get<Animator>()!.IsPaused = !IsRunning;
            seconds -= IsRunning ? Time.Delta : 0;
        }
        SetEffect("Root/VFX_Frozen", null);
        IsFrozen = false;
    }

    void InitTime()
    {
        timeText = GetItem<Label>("Root/TOPGroup/TimeGroup/TimeText");
        timeLook = timeText.Object.Get<Animator>()!;
        ShowTime(Level.LastTimes);
        events.Add<TMatchGameTimePauseEvent>(asked => OnTimePauseEvent(asked.name, asked.pause));
    }

    void OnTimePauseEvent(string name, bool isPause)
    {
        var count = pause.GetValueOrDefault(name) + (isPause ? 1 : -1);
        pause.Remove(name);
        if (count > 0)
            pause[name] = count;
    }

    void UpdateTime(float frameTime)
    {
        if (!IsRunning || IsFrozen || DecoGuideManager.Instance.IsRunning)
            return;
        Level.LastTimes = Math.Max(0, Level.LastTimes - frameTime);
        if (counting == null)
        {
            ShowTime(Level.LastTimes);
            ShowLook(Level.LastTimes < TMatchConfigManager.Instance.GlobalList[0].MatchLevelWarningTime ? "time_finish" : "normal");
        }
        if (Level.LastTimes > 0)
            return;
        timeEnable = false;
        EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_TIMEOUT);
    }

    /// <summary>The sun goes down as the clock does.</summary>
    void ShowTime(float seconds)
    {
        if ((int)seconds == shownSeconds)
            return;
        shownSeconds = (int)seconds;
        timeText.Text = Utils.GetTimeString("%mm:%ss", shownSeconds);
        TMatchEnvSystem.Instance.ShowSun(1 - seconds / Level.layoutCfg.levelTimes);
    }

    void ShowLook(string clip)
    {
        if (timeLook.Current?.Name != clip)
            timeLook.Play(clip);
    }
}
