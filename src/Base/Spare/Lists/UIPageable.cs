/// <summary>Lets a scroll area stop at one of several cells side by side. A short drag snaps back.</summary>
public class UIPageable : Component, IUiHandler
{
    /// <summary>The part of a cell that a drag must cover.</summary>
    const float _dragMaxDeltaOfScreen = 0.3f;

    const float StepOfFrame = 0.05f, _fixedSmooting = 4;

    ScrollArea? area;
    int cells, _currentPageIndex;
    float _startTime, _smooting, _startDragHorizontal;
    bool _isDrag, isNew;

    /// <summary>It glides or is dragged.</summary>
    public bool Moving { get; private set; }

    public Action? OnBeginDragDelegate { get; set; }
    public Action? OnEndDragDelegate { get; set; }

    /// <summary>Called with the cell on which the area has come to rest, if that is another one.</summary>
    public Action<int>? DelegatePageChanged { get; set; }

    public void Init(ScrollArea scrollRect, int cellCount, int initIndex)
    {
        (area, cells) = (scrollRect, cellCount);
        GotoPage(initIndex, 100);
    }

    /// <param name="smooting">4 takes five frames, 20 and more a single one.</param>
    public void GotoPage(int index, float smooting = -1)
    {
        var cell = Math.Clamp(index, 0, Math.Max(0, cells - 1));
        (isNew, _currentPageIndex) = (cell != _currentPageIndex, cell);
        (_startTime, _isDrag, Moving, _smooting) = (0, false, true, smooting == -1 ? _fixedSmooting : smooting);
    }

    bool IUiHandler.Takes(UiEventKind kind) => area != null && kind is UiEventKind.DragBegin or UiEventKind.DragEnd;

    void IUiHandler.Take(UiEvent happened)
    {
        if (happened.Kind == UiEventKind.DragBegin)
        {
            (_isDrag, Moving, _startDragHorizontal) = (true, true, area!.HorizontalPosition);
            OnBeginDragDelegate?.Invoke();
            return;
        }
        OnEndDragDelegate?.Invoke();
        var way = area!.HorizontalPosition - _startDragHorizontal;
        GotoPage(_currentPageIndex + (MathF.Abs(way) * cells >= _dragMaxDeltaOfScreen ? MathF.Sign(way) : 0));
    }

    protected override void Updated()
    {
        if (_isDrag || !Moving || area == null)
            return;
        _startTime += StepOfFrame;
        var part = Math.Clamp(_startTime * _smooting, 0, 1);
        // A single cell is at the beginning.
        area.HorizontalPosition = float.Lerp(area.HorizontalPosition, cells < 2 ? 0 : _currentPageIndex / (cells - 1f), part);
        if (part < 1)
            return;
        Moving = false;
        if (isNew)
            DelegatePageChanged?.Invoke(_currentPageIndex);
    }
}
