/// <summary>Fills lists whose template holds one row, the model of all others.</summary>
public static class RowList
{
    /// <summary>
    /// Shows a row for each thing. Rows that are there from before are filled anew, and those left over are hidden; so what a
    /// row hears must be bound so that it replaces what it heard before, as the BindClick of windows does.
    /// </summary>
    /// <param name="list">
    /// A list, a grid or any object that holds the rows itself. One that is a <see cref="LongList"/> has rows for what is in sight.
    /// </param>
    public static void ShowRows<T>(this SceneObject list, IReadOnlyList<T> things, Action<SceneObject, T> fill)
    {
        if (list.Get<LongList>() is { } reusing)
        {
            reusing.Show(things.Count, (row, index) => fill(row, things[index]));
            return;
        }
        var rows = list.Get<ScrollArea>()?.Content ?? list;
        var model = rows.Children[0];
        for (var i = 0; i < things.Count; i++)
        {
            var row = i < rows.Children.Count ? rows.Children[i] : model.Copy(rows);
            row.ActiveSelf = true;
            fill(row, things[i]);
        }
        for (var i = things.Count; i < rows.Children.Count; i++)
            rows.Children[i].ActiveSelf = false;
    }
}
