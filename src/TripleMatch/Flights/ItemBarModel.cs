namespace TMatch;

/// <summary>Says what the bar over the windows shows: whatever the window wants that asked last and is still there.</summary>
public sealed class ItemBarModel : Manager<ItemBarModel>
{
    /// <summary>Where room is left beside the things.</summary>
    public enum ItemBarStyle { Normal, RightPlaceHold, LeftPlaceHold, PlaceHold }

    sealed record ItemBarData(UIWindow Window, ItemBar.Data? Left1, ItemBar.Data? Left2, ItemBar.Data? Right, ItemBarStyle Style);

    static readonly ItemBarData nothing = new(null!, null, null, null, ItemBarStyle.Normal);

    readonly List<ItemBarData> datas = [];

    /// <summary>The bar, while it is open.</summary>
    public UIItemTop? UIItemTop { get; set; }

    public void Show(UIWindow? window, ItemBar.Data? left1, ItemBar.Data? left2, ItemBar.Data? right, ItemBarStyle style = ItemBarStyle.Normal)
    {
        if (!window.Exists())
        {
            Log.Error("Show item bar failed! window is null!");
            return;
        }
        datas.Add(new(window, left1, left2, right, style));
        if (!UIItemTop.Exists())
            TMatch.UIItemTop.Open();
        Refresh();
    }

    /// <summary>The window needs the bar no more.</summary>
    public void Hide(UIWindow window)
    {
        datas.RemoveAll(data => data.Window == window || !data.Window.Exists());
        Refresh();
    }

    void Refresh()
    {
        if (!UIItemTop.Exists())
            return;
        var shown = datas.LastOrDefault() ?? nothing;
        UIItemTop.RefreshItemBar(shown.Left1, shown.Left2, shown.Right, shown.Style);
    }
}
