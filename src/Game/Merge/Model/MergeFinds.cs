/// <summary>What merges may leave beside them while an event runs.</summary>
public sealed class MergeFinds : Singleton<MergeFinds>
{
    readonly List<Func<TableMergeItem, int>> finds = [];

    /// <param name="find">Told what was made when no bubble came of it and there is room; answers the id of a thing, or -1.</param>
    public void Add(Func<TableMergeItem, int> find)
    {
        if (!finds.Contains(find))
            finds.Add(find);
    }

    /// <summary>The first find after a merge, or -1.</summary>
    public int After(TableMergeItem made)
    {
        foreach (var find in finds)
            if (find(made) is > 0 and var id)
                return id;
        return -1;
    }
}
