/// <summary>A group of the village's buttons that lead to features. The window names their classes, and each says itself whether it is there.</summary>
public abstract class MainAuxController : SuperMainController
{
    protected const string Group = "Root/Views/MainGroup";

    readonly List<Aux_ItemBase> _auxItems = [];

    protected IReadOnlyList<Aux_ItemBase> Buttons => _auxItems;

    /// <summary>Has every button look what to tell.</summary>
    public override void Show()
    {
        foreach (var item in _auxItems)
            item.UpdateUI();
    }

    /// <summary>Looks after all buttons below a part of the window.</summary>
    protected void Take(string path) => _auxItems.AddRange(GetItem(path)!.GetAllBelow<Aux_ItemBase>(hidden: true));
}
