namespace Quelmar.Config.TMatch;

/// <summary>Heaps for those who try out others than the tables hold.</summary>
public sealed partial class TMatchConfigManager
{
    static readonly PerRuntime<Dictionary<int, List<Item>>> _dicItemList = new(() => Grouped(Instance.ItemList));
    static readonly PerRuntime<Dictionary<int, List<Layout>>> _dicLayoutList = new(() => Grouped(Instance.LayoutList));

    /// <summary>All rows of each id, as the tables were at the first look.</summary>
    public static IReadOnlyDictionary<int, List<Item>> DicItemList => _dicItemList.Value;

    /// <inheritdoc cref="DicItemList"/>
    public static IReadOnlyDictionary<int, List<Layout>> DicLayoutList => _dicLayoutList.Value;

    public static Layout? GetDicLayoutById(int id) => DicLayoutList.GetValueOrDefault(id)?.FirstOrDefault();

    public static void AddDicLayout(Layout layout) => _dicLayoutList.Value.Group(layout.id, layout);

    public static void RemoveDicLayout(Layout layout)
    {
        if (_dicLayoutList.Value.TryGetValue(layout.id, out var same) && same.Remove(layout) && same.Count == 0)
            _dicLayoutList.Value.Remove(layout.id);
    }

    /// <summary>True when a heap can be played; what is wrong with it is logged.</summary>
    public static bool CheckLayoutValid(Layout? layout, int layoutId)
    {
        var faults = LayoutCheck.FaultsOf(layout, layoutId, DicItemList.ContainsKey);
        foreach (var fault in faults)
            Log.Error(fault);
        return faults.Count == 0;
    }

    static Dictionary<int, List<T>> Grouped<T>(IReadOnlyList<T> rows) where T : TableBase
    {
        var groups = new Dictionary<int, List<T>>();
        foreach (var row in rows)
            groups.Group(row.GetID(), row);
        return groups;
    }
}
