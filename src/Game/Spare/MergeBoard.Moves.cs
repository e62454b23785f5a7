/// <summary>This part makes moves that no finger has made, and shows them.</summary>
public partial class MergeBoard
{
    /// <inheritdoc cref="MergeManager.Merge"/>
    public void Merge(int index, int id, int oldId, int productCount, RefreshItemSource source, int extraProduct) =>
        Show(Model.Merge(index, id, oldId, productCount, source, extraProduct));

    /// <inheritdoc cref="MergeManager.ProductOneItem"/>
    public void ProductOneItem(int oldIndex, int newIndex, int id, RefreshItemSource source, MergeItemStatus state, bool isCounted = true)
    {
        if (Model.ProductOneItem(oldIndex, newIndex, id, source, state, isCounted) is { } output)
            Show(output);
    }

    /// <summary>Makes two things of the level below of what lies in a cell.</summary>
    public void Split(int index)
    {
        AudioManager.Instance.PlaySound(SplitSound);
        grids[index].board?.SpliteItem();
    }
}
