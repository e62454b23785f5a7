namespace Quelmar.UI;

public enum ScrollType { Vertical, Horizontal }
public enum VerticalType { TopToBottom, BottomToTop }
public enum HorizontalType { LeftToRight, RigthToLeft }

/// <summary>A row of a <see cref="ReuseScrollView"/>, which hears what it shows from now on.</summary>
public class ReuseItemBase : Component
{
    public int Index { get; private set; } = int.MinValue;
    public ReuseScrollView? scrollview { get; private set; }

    public virtual void Reload(ReuseScrollView sv, int _index) => (scrollview, Index) = (sv, _index);

    /// <summary>Shows the same thing anew.</summary>
    public virtual void SelfReload() { }
}

/// <summary>A long list of rows of one size, of which a fixed number exists.</summary>
public class ReuseScrollView : Component
{
    LongList? list;

    [Field] public SceneObject? itemTemplate { get; set; }
    [Field] public ScrollType type { get; set; }
    [Field] public VerticalType verticalType { get; set; }
    [Field] public HorizontalType horizontalType { get; set; }
    [Field] public float itemSize { get; set; } = 68;

    /// <summary>How many rows there are for what is in sight and what comes next.</summary>
    [Field] public int itemGenerate { get; set; } = 10;

    [Field] public int totalNumberItem { get; set; } = 100;

    public void Setup(int numberItem, SceneObject? template)
    {
        (itemTemplate, totalNumberItem) = (template, Math.Max(0, numberItem));
        Setup();
    }

    public void Setup()
    {
        if (itemTemplate == null)
        {
            Log.Error($"{Object.Name} has no item template.");
            return;
        }
        var area = Object.GetOrAdd<ScrollArea>();
        (area.Vertical, area.Horizontal) = (type == ScrollType.Vertical, type == ScrollType.Horizontal);
        list = Object.GetOrAdd<LongList>();
        (list.IsBackwards, list.SizeOf) = (area.Vertical ? verticalType == VerticalType.BottomToTop : horizontalType == HorizontalType.RigthToLeft, _ => itemSize);
        (list.Make, list.Ahead) = (() => itemTemplate.Copy(area.Content), MathF.Max(0, (itemGenerate - 1) * itemSize - list.ViewLength) / 2);
        InternalReload();
    }

    /// <summary>Tells all rows anew what they show.</summary>
    public void InternalReload() => list?.Show(totalNumberItem, (row, index) =>
    {
        row.Name = $"item_{index}";
        row.Get<ReuseItemBase>()?.Reload(this, index);
    });
}
