/// <summary>
/// Makes the content of a scroll area a table of any length. It begins in a corner, has several items in a line, and tells when it
/// is pulled beyond an end.
/// </summary>
public class ScrollRectTable : Component
{
    public enum Axis { Horizontal, Vertical }
    public enum Corner { LeftTop, LeftBottom, RightTop, RightBottom }

    LongList? list;
    IList? data;
    bool wasHeld, isAtFront, isAtBack, isFrontTold, isBackTold;

    /// <summary>The model of all items.</summary>
    [Field] public SceneObject? m_Item { get; set; }

    /// <summary>How many items are in a line.</summary>
    [Field] public int m_Unit { get; set; } = 1;

    /// <summary>How far an end can be pulled into the view, in parts of it up to a half.</summary>
    [Field] public float m_Elastic { get; set; } = 0.2f;

    [Field] public Vector2 m_Spacing { get; set; }
    [Field] public Axis m_Axis { get; set; }

    /// <summary>Where the first item is.</summary>
    [Field] public Corner m_Corner { get; set; }

    /// <summary>Puts each line in the middle of the view.</summary>
    [Field] public bool m_Center { get; set; }

    /// <summary>The part of the view to which <see cref="SetIndex"/> brings an item.</summary>
    [Field] public float m_Anchor { get; set; }

    /// <summary>Where a short item stands in a line of longer ones: 0 at its beginning, 1 at its end.</summary>
    [Field] public float m_Align { get; set; }

    /// <summary>A table that fits into the view cannot be dragged.</summary>
    [Field] public bool m_Fixed { get; set; }

    [Field] public ScrollBar? scrollbar { get; set; }

    /// <summary>Fills an item for a place and its thing; cleans one that leaves.</summary>
    public Action<int, SceneObject, object?>? onRender { get; set; }
    public Action<int, SceneObject, object?>? onRelease { get; set; }

    /// <summary>An end was pulled as far as it goes, told once a drag; the finger let go of it there.</summary>
    public Action? onDragFront { get; set; }
    public Action? onDragBack { get; set; }
    public Action? onEndDragFront { get; set; }
    public Action? onEndDragBack { get; set; }

    /// <summary>What stands at the anchor and at both edges of the view: 2.5 is the middle of the third item.</summary>
    public float baseIndex => list?.IndexAt(m_Anchor) ?? 0;
    public float startIndex => list?.IndexAt(0) ?? 0;
    public float endIndex => list?.IndexAt(1) ?? 0;

    /// <summary>Shows these things.</summary>
    public void SetData(IList things) => Show(things, things.Count);

    /// <summary>Shows so many items without things.</summary>
    public void SetData(int count) => Show(null, count);

    /// <summary>Gives all items back.</summary>
    public void Clear() => list?.Clear();

    public void SetIndex(float index) => list?.GoTo(index, m_Anchor);
    public void MoveTo(float index, float time) => list?.GoTo(index, m_Anchor, time);
    public void Stop() => list?.Area.Stop();

    protected override void LateUpdated()
    {
        if (list is not { } rows)
            return;
        var isHeld = rows.Area.IsHeld;
        var last = MathF.Max(0, rows.Length - rows.ViewLength);
        if (m_Fixed && last == 0)
            rows.Offset = 0;
        if (isHeld && !wasHeld)
            isAtFront = isAtBack = isFrontTold = isBackTold = false;
        var most = Math.Clamp(m_Elastic, 0, 0.5f) * rows.ViewLength;
        var (isFront, isBack) = (rows.Offset < -most, rows.Offset > last + most);
        if (isFront || isBack)
            rows.Offset = isFront ? -most : last + most;
        if (isHeld)
        {
            Pull(isFront, rows.Offset + most, ref isAtFront, ref isFrontTold, onDragFront);
            Pull(isBack, last + most - rows.Offset, ref isAtBack, ref isBackTold, onDragBack);
        }
        else if (wasHeld)
        {
            if (isAtFront)
                onEndDragFront?.Invoke();
            if (isAtBack)
                onEndDragBack?.Invoke();
        }
        wasHeld = isHeld;
    }

    /// <summary>An end stays pulled while the finger rests, until it goes back by a unit.</summary>
    static void Pull(bool isBeyond, float back, ref bool isPulled, ref bool wasTold, Action? listener)
    {
        isPulled = isBeyond || isPulled && back < 1;
        if (isPulled && !wasTold)
            listener?.Invoke();
        wasTold |= isPulled;
    }

    void Show(IList? things, int count)
    {
        Prepare();
        list!.Clear();
        data = things;
        list.Show(count, (item, index) => onRender?.Invoke(index, item, data?[index]));
    }

    void Prepare()
    {
        var area = Object.GetAbove<ScrollArea>()!;
        var isVertical = m_Axis == Axis.Vertical;
        (area.Content, area.Vertical, area.Horizontal) = (Object, isVertical, !isVertical);
        var (isRight, isBottom) = (m_Corner is Corner.RightTop or Corner.RightBottom, m_Corner is Corner.LeftBottom or Corner.RightBottom);
        var layout = Object.Get<LayoutGroup>() ?? Object.Add<ColumnLayout>();
        var (left, low) = (isRight ? 1 : 0, isBottom ? 0 : 1);
        var align = Math.Clamp(m_Align, 0, 1);
        layout.Gap = m_Spacing;
        layout.Align = isVertical
            ? new(m_Center ? 0.5f : left, isBottom ? align : 1 - align)
            : new(isRight ? 1 - align : align, m_Center ? 0.5f : low);

        list = area.Object.GetOrAdd<LongList>();
        (list.Lanes, list.IsBackwards, list.IsMirrored) = (Math.Max(1, m_Unit), isVertical ? isBottom : isRight, isVertical ? isRight : isBottom);
        (list.Make, list.Left) = (() => m_Item!.Copy(Object), (item, index) => onRelease?.Invoke(index, item, data?[index]));
        scrollbar?.Area = area;
    }
}
