namespace TMatch;

/// <summary>A board that rises behind the bench when hardly any room is left on it.</summary>
public sealed partial class UITMatchMainController
{
    const int Crowded = 6;
    const float Shown = 27.5f, MoveSeconds = 0.2f;

    SceneObject roomTag = null!;
    bool lowSpace;

    void InitLowSpace()
    {
        GetItem("Root/TagGroup")!.Position = TMatchEnvSystem.Instance.ToInterface(TMatchEnvSystem.Instance.CollectorTopPos);
        roomTag = GetItem("Root/TagGroup/BG")!;
        roomTag.LocalPosition = new(0, -Shown, 0);
        events.Add<TMatchCollectorItemChange>(changed => ShowTag(lowSpace = changed.cnt >= Crowded));
        events.Add(EventEnum.TMATCH_LOW_SPACE_TIP, _ =>
        {
            ShowTag(true);
            After(1, () => ShowTag(lowSpace));
        });
    }

    void ShowTag(bool on) => roomTag.MoveTo(new(0, on ? Shown : -Shown, 0), MoveSeconds);
}
