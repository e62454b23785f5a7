namespace Deco.Moveable;

/// <summary>Something of the village that goes its own ways: from point to point, over stretches that it picks by chance.</summary>
public abstract class DecoMovable<T> : DecoGraphicHost<T> where T : DecoMovableGraphic
{
    public enum LiveStatus { In, Living, Out }

    /// <summary>World units a second at a speed of 1.</summary>
    const float UsualSpeed = 0.25f;

    readonly List<PathSegment> alternativeList = [];
    bool _reverseDirection;
    float _currentJurney;

    public bool IsLiving => Status == LiveStatus.Living;

    protected LiveStatus Status { get; set; }

    /// <summary>The stretches that it may use.</summary>
    protected IReadOnlyList<PathSegment> Segments { get; init; } = [];
    protected float MoveSpeed { get; init; } = 1;

    /// <summary>The stretch that it is on, and the point to which that leads.</summary>
    protected PathSegment? CurrentSegment { get; private set; }
    protected PathPoint? Target => CurrentSegment?.GetEnd(_reverseDirection);
    protected bool HasArrived => _currentJurney >= 1;

    public abstract void Update(float deltaTime);

    /// <summary>Whether it may go over a stretch next, from a point and not back to another one, if that is named.</summary>
    protected abstract bool movableTest(PathSegment segment, PathPoint beginPoint, PathPoint? exceptPoint);

    protected virtual void OnLeaveSeg(PathSegment segment) { }
    protected virtual void OnMoveToNewSeg() { }

    /// <summary>Goes on along its stretch, up to the end.</summary>
    protected void updateMoving(float deltaTime)
    {
        if (CurrentSegment == null)
            return;
        var from = Graphic.Position;
        var to = PathMap.GetBezierPointWithDistance(CurrentSegment, from, ref _currentJurney, deltaTime * UsualSpeed * MoveSpeed, _reverseDirection);
        Graphic.SetPosition(to);
        if (Graphic.SetDirection(isLeft: to.X < from.X, isFront: to.Y < from.Y))
            Graphic.PlayMoving();
    }

    /// <summary>Takes another stretch at the end of this one; false when there is none.</summary>
    /// <param name="exceptionRequiredForce">Rather stays than goes back to where it comes from.</param>
    protected bool moveNext(bool exceptionRequiredForce)
    {
        if (CurrentSegment is not { } left || !selectNextSegment(left.GetEnd(_reverseDirection), left.GetBegin(_reverseDirection), exceptionRequiredForce))
            return false;
        OnLeaveSeg(left);
        OnMoveToNewSeg();
        return true;
    }

    /// <summary>Picks a stretch that begins at a point and avoids another one, if that is possible.</summary>
    protected bool selectNextSegment(PathPoint beginPoint, PathPoint? exceptPoint, bool exceptionRequiredForce)
    {
        Find(exceptPoint);
        if (alternativeList.Count == 0 && !exceptionRequiredForce)
            Find(null);
        if (alternativeList.Count == 0)
            return false;
        CurrentSegment = alternativeList[Chance.Range(0, alternativeList.Count)];
        (_reverseDirection, _currentJurney) = (CurrentSegment.p2 == beginPoint, 0);
        return true;

        void Find(PathPoint? except)
        {
            alternativeList.Clear();
            foreach (var segment in Segments)
                if (movableTest(segment, beginPoint, except))
                    alternativeList.Add(segment);
        }
    }
}
