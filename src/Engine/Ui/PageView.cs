namespace Willowmend.Engine;

/// <summary>
/// Makes the scroll area on its object stop at whole pages: the visible children of its content. Every drag turns one
/// page, and pages may turn by themselves, to the last one and back again.
/// </summary>
public sealed class PageView : Component, IUiHandler
{
    readonly Listeners<int> turned = new();
    ScrollArea? area;
    float from;
    float way = 1;
    float waited;
    int direction = 1;
    bool isDragged;

    /// <summary>Seconds that a page takes to come.</summary>
    [Field] public float TurnSeconds { get; set; } = 0.3f;

    /// <summary>Seconds after which the next page comes by itself; 0 for never.</summary>
    [Field] public float RestSeconds { get; set; }

    public int Page { get; private set; }

    public int PageCount
    {
        get
        {
            var count = 0;
            foreach (var child in Area.Content?.Children ?? [])
                if (child.ActiveSelf)
                    count++;
            return count;
        }
    }

    /// <summary>Called with the number of the page that begins to come. Without any page nobody is called.</summary>
    public event Action<int> Turned
    {
        add => turned.Add(value);
        remove => turned.Remove(value);
    }

    /// <summary>Turns to a page, or to the nearest one that there is.</summary>
    public void TurnTo(int page, bool atOnce = false)
    {
        Page = Math.Clamp(page, 0, Math.Max(0, PageCount - 1));
        (from, way, waited) = (Now, atOnce ? 1 : 0, 0);
        if (atOnce)
            Now = PositionOf(Page);
        if (PageCount > 0)
            turned.Call(Page);
    }

    bool IUiHandler.Takes(UiEventKind kind) => kind is UiEventKind.DragBegin or UiEventKind.DragEnd;

    void IUiHandler.Take(UiEvent happened)
    {
        isDragged = happened.Kind == UiEventKind.DragBegin;
        way = 1;
        if (isDragged)
            return;
        var (along, across) = (happened.PressPosition - happened.Position) switch
        {
            var moved when Area.Vertical => (-moved.Y, moved.X),
            var moved => (moved.X, moved.Y),
        };
        TurnTo(MathF.Abs(along) < MathF.Abs(across) ? Page : Page + Math.Sign(along));
    }

    protected override void Created() => _ = Area;

    protected override void Updated()
    {
        if (isDragged)
            return;
        if (way < 1)
        {
            way = MathF.Min(1, way + Time.Delta / TurnSeconds);
            Now = from + (PositionOf(Page) - from) * way;
        }
        if (RestSeconds <= 0 || PageCount < 2 || (waited += Time.Delta) < RestSeconds)
            return;
        if (Page + direction < 0 || Page + direction >= PageCount)
            direction = -direction;
        TurnTo(Page + direction);
    }

    protected override void Deactivated() => isDragged = false;

    ScrollArea Area => area ??= Object.GetOrAdd<ScrollArea>();

    float Now
    {
        get => Area.Vertical ? Area.VerticalPosition : Area.HorizontalPosition;
        set
        {
            if (Area.Vertical)
                Area.VerticalPosition = value;
            else
                Area.HorizontalPosition = value;
        }
    }

    /// <summary>Where the scroll area stands when a page is shown; a single page is at the beginning.</summary>
    float PositionOf(int page)
    {
        var part = PageCount < 2 ? 0 : page / (PageCount - 1f);
        return Area.Vertical ? 1 - part : part;
    }
}
