namespace Framework.UI.ScrollView;

/// <summary>A line of things of which the one at a marker is selected. After a drag the nearest one glides there.</summary>
public class CircleListView : OptimizeScrollView, IUiHandler
{
    const float GlideSeconds = 0.3f;

    Action<int, SceneObject>? _selectDelegate;

    /// <summary>Stands where the selected thing is to be, beside the content. Null for the middle of the view.</summary>
    [Field] public SceneObject? _centerSelectTransform { get; set; }

    [Field] public bool _enableScale { get; set; } = true;
    [Field] public float _selectItemScale { get; set; } = 1;
    [Field] public float _unselectItemScale { get; set; } = 0.5f;

    /// <summary>The selected thing; -1 before the first choice.</summary>
    public int Selected { get; private set; } = -1;

    /// <summary>Called with each thing that is selected, and its cell.</summary>
    public void SetSelectDelegate(Action<int, SceneObject> callback) => _selectDelegate = callback;

    public override void ReloadData(bool reset)
    {
        List?.Area.End = ScrollEnd.Free;
        base.ReloadData(reset);
    }

    /// <summary>Jumps to a thing and selects it. For one that does not exist the nearest one is selected.</summary>
    public void ScrollToIndex(int index)
    {
        if (index >= 0 && index < List?.Count)
            List.GoTo(index + 0.5f, Middle);
        SelectNearest();
    }

    public void LeftScroll() => Step(1);
    public void RightScroll() => Step(-1);

    bool IUiHandler.Takes(UiEventKind kind) => kind == UiEventKind.DragEnd;
    void IUiHandler.Take(UiEvent happened) => SelectNearest();

    protected override void LateUpdated()
    {
        if (!_enableScale || List is not { Count: > 0 } rows)
            return;
        rows.Refresh();
        var marker = _centerSelectTransform?.Rect?.Size[Axis] ?? 0;
        foreach (var (_, row) in rows.Rows)
            row.Get<CircleListCell>()?.UpdateScaleTrans(MathF.Abs(AwayOf(row)), row.Rect!.Size[Axis], marker, _selectItemScale, _unselectItemScale);
    }

    int Axis => List!.Area.Vertical ? 1 : 0;
    UiRect View => List!.Area.Content!.Parent!.MakeRect();
    float Marker => _centerSelectTransform is { } marker ? CentreOf(marker) : View.Local.Centre[Axis];

    /// <summary>Where the marker stands, as a part of the view from its beginning.</summary>
    float Middle => MathF.Abs(Marker - (Axis == 1 ? View.Local.Max.Y : View.Local.Min.X)) / View.Size[Axis];

    float AwayOf(SceneObject row) => CentreOf(List!.Area.Content!, row) - Marker;

    float CentreOf(SceneObject thing) => At(thing) + (thing.Rect?.Local.Centre[Axis] ?? 0);
    float CentreOf(SceneObject content, SceneObject row) => At(content) + CentreOf(row);
    float At(SceneObject thing) => Axis == 1 ? thing.LocalPosition.Y : thing.LocalPosition.X;

    void SelectNearest()
    {
        if (List?.Rows.ToList() is { Count: > 0 } rows)
            Select(rows.MinBy(row => MathF.Abs(AwayOf(row.Row))).Index);
    }

    void Step(int by)
    {
        if (Selected < 0 || List is not { } rows)
            return;
        var next = Selected + by;
        if (rows.IsCircular)
            next = (next + rows.Count) % rows.Count;
        if (next >= 0 && next < rows.Count && next != Selected)
            Select(next);
    }

    void Select(int index)
    {
        Selected = index;
        // What is out of sight has no cell to glide with.
        var isFar = List!.Find(index) == null;
        List.GoTo(index + 0.5f, Middle, isFar ? 0 : GlideSeconds);
        _selectDelegate?.Invoke(index, List.Find(index)!);
    }
}
