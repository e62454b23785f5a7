using System.Reflection;

/// <summary>Tables with different classes of rows that come in one document, mostly each under the name of its class in lower case.</summary>
public sealed class TableBook
{
    readonly OrderedDictionary<Type, Page> pages = [];

    /// <summary>What documents call the tables.</summary>
    public IEnumerable<string> Names => pages.Values.Select(page => page.Key);

    /// <summary>All tables, each with the name that it has in a document.</summary>
    public IEnumerable<(string Name, Type RowType, IReadOnlyList<TableBase> Rows)> All => pages.Select(static one => (one.Value.Key, one.Key, one.Value.All));

    /// <param name="name">What documents call the table, if that is not its class.</param>
    public TableBook Add<T>(string? name = null) where T : TableBase
    {
        pages.Add(typeof(T), new Page<T>(name ?? typeof(T).Name.ToLowerInvariant()));
        return this;
    }

    /// <summary>True when the document has every table of the book.</summary>
    public bool IsIn(TableDocument document) => pages.Values.All(page => document.Has(page.Key));

    /// <summary>
    /// Reads all rows and gives the action that puts them in use; damaged ones raise a <see cref="FormatException"/>. With a
    /// group, classes of rows that name one user group each keep those of this group.
    /// </summary>
    public Action Read(TableDocument document, int? group = null)
    {
        Action? use = null;
        foreach (var page in pages.Values)
            use += page.Read(document, group);
        return use ?? (() => { });
    }

    /// <summary>
    /// Puts a document in use that holds every table, else the one that ships with the game. Says whether it was the first;
    /// a damaged one is named in the log.
    /// </summary>
    public bool Use(string? document, string shipped)
    {
        try
        {
            if (!string.IsNullOrEmpty(document) && new TableDocument(document) is var given && IsIn(given))
            {
                Read(given)();
                return true;
            }
        }
        catch (FormatException error)
        {
            Log.Error($"{shipped} stays as it ships: {error.Message}");
        }
        if (ResourcesManager.Instance.LoadResource<TextFile>(shipped) is { } file)
            Read(new TableDocument(file.Bytes))();
        else
            Log.Error($"Load {shipped} error!");
        return false;
    }

    /// <summary>Another book of the same tables, with the rows of a document.</summary>
    public TableBook With(TableDocument document)
    {
        var book = new TableBook();
        foreach (var (type, page) in pages)
            book.pages.Add(type, page.Copy());
        book.Read(document)();
        return book;
    }

    /// <summary>The rows of a class of the book; null before the first reading, and for a table that the document lacked.</summary>
    public IReadOnlyList<T>? Rows<T>() where T : TableBase =>
        pages.TryGetValue(typeof(T), out var page) ? ((Page<T>)page).Rows : throw new ArgumentOutOfRangeException("subModule", typeof(T).Name, null);

    abstract class Page(string key)
    {
        public string Key => key;
        public abstract IReadOnlyList<TableBase> All { get; }

        public abstract Page Copy();
        public abstract Action Read(TableDocument document, int? group);
    }

    sealed class Page<T>(string key) : Page(key) where T : TableBase
    {
        static readonly FieldInfo? userGroup = typeof(T).GetField("UserGroup") is { } field && field.FieldType == typeof(int) ? field : null;

        public List<T>? Rows { get; private set; }
        public override IReadOnlyList<TableBase> All => Rows ?? [];

        public override Page Copy() => new Page<T>(Key);

        public override Action Read(TableDocument document, int? group)
        {
            var rows = document.Rows<T>(Key);
            if (group != null && userGroup != null)
                rows?.RemoveAll(row => (int)userGroup.GetValue(row)! != group);
            return () => Rows = rows;
        }
    }
}
