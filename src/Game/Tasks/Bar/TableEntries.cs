/// <summary>
/// What events put on the table over the board. An event names its template when it loads; the template is made when the event
/// first runs, and does the rest by itself.
/// </summary>
public sealed class TableEntries : Singleton<TableEntries>
{
    readonly Dictionary<string, Func<bool>> entries = [];

    public IReadOnlyDictionary<string, Func<bool>> All => entries;

    /// <param name="isOpen">Asked once a second while the player is at the board.</param>
    public void Add(string template, Func<bool> isOpen) => entries[template] = isOpen;
}
