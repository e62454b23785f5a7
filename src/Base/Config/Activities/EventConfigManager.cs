/// <summary>
/// The tables of a kind of event. They come with its announcement. Where that lacks one, or a row breaks a rule, those that ship
/// with the game count; an event that ships with none stays as it was.
/// </summary>
public abstract class EventConfigManager
{
    bool hasRead;

    /// <param name="type">The kind of event, as the server calls it.</param>
    /// <param name="shipped">The asset with the tables that ship with the game; empty for events that bring their own.</param>
    protected EventConfigManager(string type, TableBook tables, string shipped = "") => (Type, Tables, Shipped) = (type, tables, shipped);

    public string Type { get; }
    public string Shipped { get; }

    /// <summary>The file that its tables are written in: "coin-rush" for "OPS_EVENT_TYPE_COIN_RUSH".</summary>
    public string FileName => Type.Replace("OPS_EVENT_TYPE_", "").ToLowerInvariant().Replace('_', '-');

    public TableBook Tables { get; private set; }

    /// <summary>The tables that ship with the game; null if there are none.</summary>
    public TableBook? ShippedTables
    {
        get
        {
            if (Shipped != "" && ResourcesManager.Instance.LoadResource<TextFile>(Shipped) is { } file)
                return Read(new TableDocument(file.Bytes));
            Log.Error($"Load {Shipped} error!");
            return null;
        }
    }

    /// <summary>True when the document has every table.</summary>
    public bool CheckTable(TableDocument document) => Tables.IsIn(document);

    /// <summary>The rows of a table. Before the first announcement those that ship with the game count, for what an earlier run still owes.</summary>
    public IReadOnlyList<T> GetConfig<T>() where T : TableBase
    {
        if (!hasRead && Shipped != "")
            InitConfig();
        return Tables.Rows<T>() ?? [];
    }

    public void InitConfig(string? configJson = null)
    {
        hasRead = true;
        if (string.IsNullOrEmpty(configJson) || !TryUse(configJson))
            UseShipped();
    }

    /// <summary>The same tables filled from a document. What breaks a rule raises a <see cref="FormatException"/>.</summary>
    public TableBook Read(TableDocument document)
    {
        var read = Tables.With(document);
        return read.All.SelectMany(static table => RowRules.Faults(table.Rows)).Concat(FaultsTogether(read)).FirstOrDefault() is { } fault ? throw new FormatException($"{Type}: {fault}") : read;
    }

    /// <summary>Tables without rows are fine.</summary>
    protected virtual bool MayBeEmpty => false;

    /// <summary>What is wrong beyond the rules beside the fields of rows.</summary>
    public IEnumerable<RowFault> FaultsTogether(TableBook tables)
    {
        var empty = tables.All.Where(table => table.Rows.Count == 0 && !MayBeEmpty).Select(static table => new RowFault((TableBase)Activator.CreateInstance(table.RowType)!, "The table has no rows.")).ToList();
        return empty.Count > 0 ? empty : Misfits(tables);
    }

    /// <summary>Rows that do not fit to the others.</summary>
    protected virtual IEnumerable<RowFault> Misfits(TableBook tables) => [];

    /// <summary>Rows that do not count from a number without gaps.</summary>
    protected static IEnumerable<RowFault> Gaps<T>(IReadOnlyList<T> rows, Func<T, int> number, string name, int first = 1) where T : TableBase =>
        rows.Where((row, place) => number(row) != first + place).Select(row => new RowFault(row, $"{name}: Rows must count from {first} without gaps, but here is {number(row)}."));

    /// <summary>Rows whose number is not above that of the row before.</summary>
    protected static IEnumerable<RowFault> Falls<T>(IReadOnlyList<T> rows, Func<T, int> number, string name) where T : TableBase =>
        rows.Skip(1).Where((row, place) => number(row) <= number(rows[place])).Select(row => new RowFault(row, $"{name}: {number(row)} is not above the row before."));

    bool TryUse(string configJson)
    {
        try
        {
            var document = new TableDocument(configJson);
            if (!CheckTable(document))
                return false;
            Tables = Read(document);
            return true;
        }
        catch (FormatException error) when (Shipped != "")
        {
            Log.Error($"The tables of an event cannot be used, those of the game count: {error.Message}");
            return false;
        }
    }

    void UseShipped()
    {
        if (Shipped == "")
            throw new FormatException($"不存在{Tables.All.First().Name}字段: the event has no such table");
        Tables = ShippedTables ?? Tables;
    }
}
