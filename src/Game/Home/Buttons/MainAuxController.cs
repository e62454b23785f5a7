/// <summary>A group of the village's buttons that lead to features. Each says itself whether it is there.</summary>
public abstract class MainAuxController : SuperMainController
{
    protected const string Group = "Root/Views/MainGroup/";

    readonly List<Aux_ItemBase> _auxItems = [];

    /// <summary>Has every button look what to tell.</summary>
    public override void Show()
    {
        foreach (var item in _auxItems)
            item.UpdateUI();
    }

    /// <summary>Brings a button to life, if the window has it.</summary>
    protected T? Add<T>(string path) where T : Aux_ItemBase, new()
    {
        if (FindObj(Group + path) is not { } button)
            return null;
        var item = button.GetOrAdd<T>();
        _auxItems.Add(item);
        return item;
    }
}
