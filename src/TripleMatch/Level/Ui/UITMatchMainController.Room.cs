namespace TMatch;

/// <summary>A board that rises behind the bench when hardly any room is left on it, or a helper has nothing to do.</summary>
public sealed partial class UITMatchMainController
{
    const int Crowded = 6;
    const string AlmostFull = "UI_tm_low_space";
    const float Shown = 27.5f, MoveSeconds = 0.2f;

    SceneObject roomTag = null!;
    TimerHandle? telling;
    bool lowSpace;

    void InitLowSpace()
    {
        GetItem("Root/TagGroup")!.Position = TMatchEnvSystem.Instance.ToInterface(TMatchEnvSystem.Instance.CollectorTopPos);
        roomTag = GetItem("Root/TagGroup/BG")!;
        roomTag.LocalPosition = new(0, -Shown, 0);
        events.Add<TMatchCollectorItemChange>(changed => ShowTag(lowSpace = changed.cnt >= Crowded));
        events.Add(EventEnum.TMATCH_LOW_SPACE_TIP, _ => Tell(AlmostFull, seconds: 1));
    }

    /// <summary>Says for a moment why a helper does not act.</summary>
    void Tell(string reason, float seconds = 2)
    {
        telling?.Cancel();
        ShowTag(true, reason);
        telling = After(seconds, () => ShowTag(lowSpace));
    }

    void ShowTag(bool on, string text = AlmostFull)
    {
        if (on)
            roomTag.Find("Text")!.Get<LocalizeText>()!.SetTerm(text);
        roomTag.MoveTo(new(0, on ? Shown : -Shown, 0), MoveSeconds);
    }
}
