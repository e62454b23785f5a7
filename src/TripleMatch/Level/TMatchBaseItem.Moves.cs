namespace TMatch;

public sealed partial class TMatchBaseItem
{
    /// <summary>How deep it bobs on the bench, and how long that takes.</summary>
    const float BobDepth = 0.2f, BobSeconds = 1;

    readonly TweenQueue moves;
    readonly TweenQueue scales = new(), turns = new();
    Tween? bobbing;

    /// <summary>Flies to a place in the world, after all that was asked for before.</summary>
    public void DOMove(Vector3 pos, float duration, Ease ease = Ease.Linear, Action? finish = null)
    {
        if (moves.IsEmpty)
            bobbing?.Kill();
        moves.Add(() => Obj.MoveToWorld(pos, duration).Ease(ease), finish);
    }

    public void DOScale(Vector3 scale, float duration, Ease ease = Ease.Linear, Action? finish = null) =>
        scales.Add(() => Obj.ScaleTo(scale, duration).Ease(ease), finish);

    public void DORotate(Quaternion rotation, float duration, Ease ease = Ease.Linear, Action? finish = null) =>
        turns.Add(() => Obj.TurnTo(Angles.Of(rotation), duration).Ease(ease), finish);

    /// <summary>Stops all that it was sent to do.</summary>
    public void StopMoves()
    {
        bobbing?.Kill();
        moves.Clear();
        scales.Clear();
        turns.Clear();
    }

    /// <summary>Bobs at its place on the bench when there is nothing more to do.</summary>
    void Rest()
    {
        if (OperState != OperStateType.Collectore)
            return;
        Obj.Position = TMatchCollectorSystem.Instance.PlaceOf(this);
        bobbing = Obj.MoveToWorld(Obj.Position - new Vector3(0, BobDepth, 0), BobSeconds).Ease(Ease.Linear).Swing();
    }
}
