namespace Framework.UI.ScrollView;

/// <summary>A list that begins with its first or with its last thing.</summary>
public class ListView : OptimizeScrollView
{
    public enum VerticalFillOrder { TOP_DOWN, BOTTOM_UP }

    [Field] public VerticalFillOrder _verticalFill { get; set; }

    public void SetVerticalFill(VerticalFillOrder order, bool reset)
    {
        if (_verticalFill == order)
            return;
        _verticalFill = order;
        ReloadData(reset);
    }

    protected override int IndexAt(int place, int count) => _verticalFill == VerticalFillOrder.TOP_DOWN ? place : count - 1 - place;
}
