namespace TMatch;

public sealed partial class UITMatchMainController
{
    Label timeText = null!;
    Animator timeLook = null!;
    bool timeEnable;

    void InitTime()
    {
        timeText = GetItem<Label>("Root/TOPGroup/TimeGroup/TimeText");
        timeLook = timeText.Object.Get<Animator>()!;
        timeEnable = true;
        ShowTime(Level.LastTimes);
    }

    void UpdateTime(float frameTime)
    {
        if (!timeEnable || TMatchSystem.LevelController.LevelStateData.pause)
            return;
        Level.LastTimes = Math.Max(0, Level.LastTimes - frameTime);
        ShowTime(Level.LastTimes);
        if (Level.LastTimes > 0)
            return;
        timeEnable = false;
        EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_TIMEOUT);
    }

    /// <summary>The sun goes down as the clock does.</summary>
    void ShowTime(float seconds)
    {
        var text = Utils.GetTimeString("%mm:%ss", (int)seconds);
        if (text == timeText.Text)
            return;
        timeText.Text = text;
        TMatchEnvSystem.Instance.ShowSun(1 - seconds / Level.layoutCfg.levelTimes);
        var look = seconds < TMatchConfigManager.Instance.GlobalList[0].MatchLevelWarningTime ? "time_finish" : "normal";
        if (timeLook.Current?.Name != look)
            timeLook.Play(look);
    }
}
