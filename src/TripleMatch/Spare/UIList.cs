namespace TMatch;

/// <summary>A row of copies of one entry, which is the first of them.</summary>
public sealed class UIList(SceneObject parent, SceneObject item, Action<SceneObject, int> onRefresh)
{
    readonly List<SceneObject> items = [item];

    public IReadOnlyList<SceneObject> Items => items;

    /// <summary>An entry, made if it is the next one.</summary>
    public SceneObject GetItem(int index)
    {
        if (index >= items.Count)
            items.Add(item.Copy(parent));
        items[index].ActiveSelf = true;
        return items[index];
    }

    /// <summary>Fills so many entries and hides the others. One that cannot be filled keeps no other from it.</summary>
    public void Show(int count)
    {
        for (var i = 0; i < count; i++)
            try { onRefresh(GetItem(i), i); }
            catch (Exception error) { Log.Error(error.Message); }
        HideOthers(count);
    }

    public void HideOthers(int count)
    {
        for (var i = count; i < items.Count; i++)
            items[i].ActiveSelf = false;
    }

    /// <summary>Destroys what else lies in the list.</summary>
    public void Clear()
    {
        foreach (var child in parent.Children.Except(items).ToArray())
            child.Destroy();
    }

    public void Destory()
    {
        foreach (var entry in items)
            entry.DestroyNow();
        items.Clear();
    }
}
