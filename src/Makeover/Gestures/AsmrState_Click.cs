namespace MiniGame;

/// <summary>Waits until the player taps the target.</summary>
public sealed class AsmrState_Click(AsmrLevel level, AsmrStep step) : AsmrState_Base(level, step)
{
    AsmrInputHandler_Click _inputHandler = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        _inputHandler = new(Level.camera, OnPointClick);
        // The hint's rings show where, and the light would only dim them.
        foreach (var (collider, _) in Targets)
            collider.Object.Get<Drawable>()?.Enabled = false;
        Level.PlayHandAnim("", Targets[0].Collider.Object.Position.AsVector2(), AsmrHintType.Loop);
    }

    public override void Update() => _inputHandler.Update();

    void OnPointClick(Vector2 position)
    {
        var (target, tapped) = Targets[0];
        if (!target.Contains(position))
            return;
        Level.ShowGuideHand(false);
        SpinePlayer.Tick();
        target.Object.ActiveSelf = false;
        if (tapped.Config.animatorName != "" || tapped.Config.spineAnimName.Length > 0)
            Level.Play(tapped);
        else
            Level.FinishStep(tapped);
    }
}
