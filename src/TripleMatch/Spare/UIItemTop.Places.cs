namespace TMatch;

/// <summary>This part finds the bar's places, and moves the panel of helpers into sight and out of it.</summary>
public sealed partial class UIItemTop
{
    const float BoostersAway = -250, BoostersSeconds = 0.2f, LeavingSeconds = 0.5f;

    /// <summary>Where a thing stands in the bar; null if it does not.</summary>
    public SceneObject? GetItemBar(int id) => new[] { left1, left2, right }.FirstOrDefault(bar => bar?.Id == id)?.Object;

    public SceneObject? GetLeftBar() => left1?.Object;
    public SceneObject? GetRightBar() => right?.Object;

    /// <param name="onComplete">Runs once for each call, also when another one comes before the panel has arrived.</param>
    public void PlayBoosterAnimation(bool isEnter, Action? onComplete = null)
    {
        var boosters = GetItem("Root/RB/Boosters")!;
        boosters.KillTweens();
        boosters.MoveAnchoredTo(new(0, isEnter ? 0 : BoostersAway), isEnter ? BoostersSeconds : LeavingSeconds);
        After(BoostersSeconds, () => onComplete?.Invoke());
    }
}
