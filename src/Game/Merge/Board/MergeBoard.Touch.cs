/// <summary>
/// Turns touches into picking up, dragging and dropping. The shield takes those that begin on the board, and all others while
/// something is dragged; the rest falls through to the window's buttons and lists.
/// </summary>
public partial class MergeBoard : ITouchFilter
{
    /// <summary>The part of a cell that a finger moves before it drags.</summary>
    const float DragStart = 0.2f;

    /// <summary>Seconds in which a thing that is picked up slides under the finger.</summary>
    const float FollowSeconds = 0.1f;

    /// <summary>The touch in progress.</summary>
    UiEvent? _baseEventData;
    Vector3 downPos, pos;

    /// <summary>How far the dragged thing is from the finger.</summary>
    Vector3 lag;
    Tween? dragTweener;

    /// <summary>The finger has not moved far enough yet to drag.</summary>
    bool dragLock = true;
    bool isDraging;

    bool ITouchFilter.Catches(Vector2 point) => activeIndex >= 0 || mContent.Rect!.ContainsScreenPoint(point);

    /// <summary>Ends a touch where it was last, as if the finger had been lifted there.</summary>
    public void RestoreInput()
    {
        if (_baseEventData != null)
            OnPointerUp(_baseEventData);
    }

    protected override void Paused(bool paused) => RestoreInput();

    void ListenToTouches()
    {
        mFullShield.On(UiEventKind.Press, OnPointerDown);
        mFullShield.On(UiEventKind.Drag, OnDrag);
        mFullShield.On(UiEventKind.Release, OnPointerUp);
    }

    void OnPointerDown(UiEvent touch)
    {
        if (_baseEventData != null)
        {
            OnDragBoard(touch.Position);
            return;
        }
        _baseEventData = touch;
        OnPointerDownBoard(ToBoard(touch.Position));
    }

    void OnDrag(UiEvent touch)
    {
        if (_baseEventData == null)
            return;
        OnDragBoard(touch.Position);
        // Whoever has understood needs no hand in his way. It comes back if he drops the thing elsewhere.
        if (Guide.IsShowingGuide() && (Guide.IsTargetTypeGuide(GuideTargetType.MergeItem) || Guide.IsTargetTypeGuide(GuideTargetType.ProductBuild)))
            Guide.HideCurrent();
    }

    void OnPointerUp(UiEvent touch)
    {
        if (_baseEventData == null)
            return;
        OnPointerUpBoard(touch.Position);
        ForgetTouch();
        MergeGuideLogic.Instance.CheckMergeGuide(isPointerUp: true);
    }

    /// <summary>What is still dragged goes home without having been dropped.</summary>
    void ForgetTouch()
    {
        SetMergeStatus(lastIndex, false);
        _baseEventData = null;
        activeIndex = -1;
        lastIndex = -1;
        isDraging = false;
    }

    void OnPointerDownBoard(Vector3 at)
    {
        (downPos, dragLock) = (at, true);
        if (GetGridByIndex(PosToIndex(at)) is not { board: { } view } grid || Time.Seconds < grid.cd || grid.state == (int)MergeItemStatus.box
            || !IsAsShown(grid.index, Guide.MergeStartIndex()))
            return;
        activeIndex = grid.index;
        view.Object.PutLast();
        SetAnimationsObjLastSibling();
        CancelTip(-1, force: true);
        MergeResourceManager.Instance.CancelMergeResource();
    }

    void OnDragBoard(Vector2 screen)
    {
        isDraging = true;
        if (GetGridByIndex(activeIndex)?.board is not { } view)
            return;
        if (!IsGridUnlock(activeIndex))
        {
            if (activeIndex != SelectIndex)
                SelectFocus(activeIndex, isMergeAnim: false, isPlayAnim: true);
            return;
        }
        pos = ToBoard(screen);
        if (dragLock)
        {
            if (Math.Abs(pos.X - downPos.X) < DragStart * GridSize.X && Math.Abs(pos.Y - downPos.Y) < DragStart * GridSize.Y)
                return;
            dragLock = false;
            PickUp(view);
        }
        view.Object.LocalPosition = pos + lag;
        EventDispatcher.Instance.DispatchEventImmediately(new DraggedOver(GetEventObject(screen)));
        MergeAnimator(FindSameIndex(pos, activeIndex));
    }

    void PickUp(MergeBoardItem view)
    {
        SelectFocus(-1, isMergeAnim: false, isPlayAnim: false);
        view.Object.CompleteTweens();
        view.SetTaskStatus(false, false);
        view.Object.PutLast();
        if (view.state != MergeItemStatus.bubble)
            view.Lift();
        dragTweener = Tweens.Run(view.Object.LocalPosition - pos, Vector3.Zero, FollowSeconds, now => view.Object.LocalPosition = pos + (lag = now)).Of(view.Object);
    }

    /// <summary>The element under the finger on which things can be dropped; the shield if there is none.</summary>
    SceneObject GetEventObject(Vector2 screen) => eventObjectList.Find(area => area.IsActive && area.Rect!.ContainsScreenPoint(screen)) ?? mFullShield;

    Vector3 ToBoard(Vector2 screen) => mContent.PointToLocal(Interface.ToWorld(screen));

    /// <summary>Whether the thing in a cell can be moved.</summary>
    static bool IsGridUnlock(int index) => Model.IsOpen(index) || Model.IsBubble(index);
}
