public enum UIListLayout { Vertical, Horizontal, Grid }

/// <summary>What shows one thing of a <see cref="UIList{T, D}"/>, and then another one.</summary>
public abstract class UIListItem<D>
{
    protected UIGameObjectWrapper _go { get; private set; } = null!;
    protected object? _context { get; private set; }
    protected int _index { get; private set; }

    public SceneObject GetSceneObject() => _go.GameObject!;

    /// <summary>Sets a scale above 0.</summary>
    public void SetScale(float scale) => _go.SetScale(scale);

    internal void Init(SceneObject go, object? context)
    {
        (_go, _context) = (new(go), context);
        InitUI(_go);
    }

    internal void Show(int index, D data, bool isSelected)
    {
        _index = index;
        OnSelected(isSelected);
        OnBindData(data);
    }

    internal void Select(bool isSelected) => OnSelected(isSelected);
    internal void Leave() => OnDispose();
    internal void TellDistance(float percent) => OnDistancePercentFromViewCenter(percent);

    /// <summary>Finds the parts, once.</summary>
    protected abstract void InitUI(UIGameObjectWrapper go);

    /// <summary>The thing went out of sight.</summary>
    protected abstract void OnDispose();
    protected abstract void OnBindData(D data);
    protected abstract void OnSelected(bool selected);

    /// <param name="percent">1 in the middle of the view.</param>
    protected virtual void OnDistancePercentFromViewCenter(float percent) { }
}

/// <summary>A list of any length whose rows are objects of a class, and of which one thing can be selected.</summary>
public class UIList<T, D> : UIGameObjectWrapper where T : UIListItem<D>, new()
{
    readonly Dictionary<SceneObject, T> items = [];
    readonly LongList list;
    readonly object? _context;
    IList<D> _datas = [];
    int _currentSelect = -1;

    /// <param name="itemUnderScrollView">The path of the row that is the model of all; its parent is the content.</param>
    public UIList(SceneObject scrollView, string itemUnderScrollView, UIListLayout layout, object? context) : base(scrollView)
    {
        _context = context;
        var area = GetItem<ScrollArea>()!;
        var item = GetItem(itemUnderScrollView)!;
        (area.Content, area.Horizontal, area.Vertical) = (item.Parent, layout == UIListLayout.Horizontal, layout != UIListLayout.Horizontal);
        list = scrollView.GetOrAdd<LongList>();
        list.Left = (row, _) => items[row].Leave();
    }

    public ScrollArea ScrollRect => list.Area;

    /// <summary>Shows these things. The list is kept, so <see cref="ApplyData"/> shows what changed in it.</summary>
    public void SetDatas(IList<D>? datas)
    {
        list.Clear();
        _datas = datas ?? [];
        ApplyData();
    }

    public void AddDataRange(IEnumerable<D> datas)
    {
        foreach (var data in datas)
            _datas.Add(data);
        SetDatas(_datas);
    }

    public void ClearDatas() => SetDatas(null);
    public void ApplyData() => list.Show(_datas.Count, (row, index) => ItemOf(row).Show(index, _datas[index], index == _currentSelect));

    /// <summary>Tells each row how near it is to the middle of the view. For the owner to call in each frame, if a row wants to know.</summary>
    public void Update()
    {
        var middle = list.IndexAt(0.5f);
        var seen = MathF.Max(1, list.IndexAt(1) - list.IndexAt(0));
        foreach (var (index, row) in list.Rows)
            items[row].TellDistance(1 - 0.5f * MathF.Min(1, MathF.Abs(index + 0.5f - middle) / seen));
    }

    public void ScrollTo(int index, float duration) => list.GoTo(index, 0, duration);

    /// <summary>Selects a thing and no other; -1 for none.</summary>
    public void Select(int index)
    {
        TryGetItem<T>(_currentSelect, out var last);
        last?.Select(false);
        _currentSelect = index;
        TryGetItem<T>(index, out var next);
        next?.Select(true);
    }

    public bool GetSelectedData(out D? data)
    {
        var isThere = _currentSelect >= 0 && _currentSelect < _datas.Count;
        data = isThere ? _datas[_currentSelect] : default;
        return isThere;
    }

    /// <summary>The row that shows a thing, while it is in sight.</summary>
    public bool TryGetItem<TItem>(int index, out TItem? item) where TItem : class
    {
        item = list.Find(index) is { } row ? items[row] as TItem : null;
        return item != null;
    }

    public void Bind(Action<Vector2> listener) => list.Area.Scrolled += listener;
    public float GetViewportSize() => list.ViewLength;
    public float GetContentSize() => list.Length;

    /// <summary>Takes all rows away for good.</summary>
    public void Dispose()
    {
        list.Clear();
        foreach (var row in items.Keys)
            row.Destroy();
        items.Clear();
        _datas = [];
    }

    T ItemOf(SceneObject row)
    {
        if (items.TryGetValue(row, out var item))
            return item;
        items[row] = item = new();
        item.Init(row, _context);
        return item;
    }
}
