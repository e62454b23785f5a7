/// <summary>Plays a film over everything. The music rests meanwhile; to wake it is the caller's business.</summary>
public class CGVideoManager : GlobalSystem<CGVideoManager>
{
    const string OpeningPath = "CG/UICGVideo";

    CutScene? playing;

    public bool IsVideoPlaying => playing.Exists();

    static Template? Opening => Runtime.Current.Assets.Has<Template>(OpeningPath) ? Runtime.Current.Assets.Load<Template>(OpeningPath) : null;

    /// <summary>Plays the opening film, which may be skipped.</summary>
    /// <param name="endCallBack">Runs once, however the film ends, and also when there is none.</param>
    public void TryStartCG(Action? startCallBack, Action? endCallBack) => TryStartCG(startCallBack, endCallBack, Opening, CanSkip: true);

    /// <summary>Plays the film of a template like that of the opening.</summary>
    public void TryStartCG(Action? startCallBack, Action? endCallBack, Template? template, bool CanSkip)
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFtue1);
        Play(startCallBack, endCallBack, template, CanSkip);
    }

    /// <summary>Plays the opening film for whoever works on it.</summary>
    public void DebugPlayCG() => Play(null, () =>
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFtue3);
        AudioManager.Instance.ResumeAllMusic();
    }, Opening, canSkip: true);

    /// <summary>The player has seen enough; false when nothing plays.</summary>
    public bool Skip() => playing.Exists() && playing.Skip();

    /// <summary>Ends the film.</summary>
    public void StopVideo()
    {
        if (playing.Exists())
            playing.End();
    }

    void Play(Action? onStart, Action? onEnd, Template? template, bool canSkip)
    {
        StopVideo();
        AudioManager.Instance.PauseAllMusic();
        if (template == null)
        {
            Log.Error("There is no film to play.");
            onEnd?.Invoke();
            return;
        }
        playing = template.Make(UIRoot.Instance.mUIRoot).Add<CutScene>();
        playing.Begin(onStart, onEnd, canSkip);
    }
}
