using System.Reflection;
using Willowmend.ContentBuilder.Orders;
using Willowmend.Tables;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>All tables of the game by asset path.</summary>
sealed class TableSet
{
    readonly SortedDictionary<string, Table> tables = new(StringComparer.Ordinal);

    /// <summary>
    /// Reads all sheets below content/tables. The table "configs/merge/level" is the sheet merge/level.csv, which
    /// others can continue: merge/level.later.csv. Those of an event are the file below content/events that is named after it.
    /// </summary>
    public TableSet(IEnumerable<SourceFile> files, IReadOnlyList<SourceFile> events, JobOutput output)
    {
        var sheets = files.ToLookup(TableOf);
        var declared = Declared();
        foreach (var (path, (rowType, document)) in declared)
        {
            if (sheets.Contains(path))
                tables.Add(path, TableReader.Read(path, document, rowType, sheets[path], output));
            else if (OrderPlan.Made.Contains(path))
                tables.Add(path, new(path, document, rowType, sheets["configs/task/orderlists"].FirstOrDefault() ?? throw MissingSheet("configs/task/orderlists", nameof(OrderList)), []));
            else
                throw MissingSheet(path, rowType.Name);
        }
        foreach (var stray in sheets.Where(sheet => !declared.ContainsKey(sheet.Key)))
            output.Error(stray.First(), 1, $"No class of rows names the table \"{stray.Key}\".{Names.Hint(stray.Key, declared.Keys)}");
        foreach (var table in EventFile.ReadAll(events, output))
            tables.Add(table.Path, table);
    }

    public IEnumerable<Table> All => tables.Values;

    public Table this[string path] => tables[path];

    /// <summary>Lets a table go on with more rows.</summary>
    public void Add(string path, IEnumerable<TableRow> rows)
    {
        var table = tables[path];
        tables[path] = new(path, table.Document, table.RowType, table.File, [.. table.Rows, .. rows]);
    }

    /// <summary>The rows of every table with this row class.</summary>
    public IEnumerable<TableRow> RowsOf(Type rowType) =>
        tables.Values.Where(table => table.RowType == rowType).SelectMany(table => table.Rows);

    /// <summary>The rows of every table with this row class, by id.</summary>
    public Dictionary<int, T> ById<T>() where T : TableBase =>
        RowsOf(typeof(T)).Select(row => (T)row.Data).DistinctBy(row => row.GetID()).ToDictionary(row => row.GetID());

    /// <summary>Reports what a rule finds wrong with the rows of a table.</summary>
    public void Check<T>(string path, JobOutput output, Func<T, IEnumerable<string>> faultsOf) where T : TableBase
    {
        foreach (var row in tables[path].Rows)
            foreach (var fault in faultsOf((T)row.Data))
                output.Error(row.File, row.Line, fault);
    }

    /// <summary>Reports rows that a field leads back to, be it by way of others: what waits so never has its turn.</summary>
    /// <param name="isFree">Whether a row may do so, because nobody waits for it.</param>
    public void CheckRounds<T>(string path, string field, JobOutput output, Func<T, int[]> next, Func<T, bool>? isFree = null) where T : TableBase
    {
        var rows = ById<T>();
        Check<T>(path, output, row => isFree?.Invoke(row) != true && LeadsTo(row.GetID(), row, []) ? [$"{field}: In the end it leads back to {row.GetID()} itself."] : []);

        bool LeadsTo(int id, T row, HashSet<int> visited) =>
            next(row).Any(other => other == id || visited.Add(other) && rows.TryGetValue(other, out var found) && LeadsTo(id, found, visited));
    }

    static Dictionary<string, (Type RowType, string Document)> Declared() =>
        (from type in typeof(TableBase).Assembly.GetTypes().Concat(typeof(TableSet).Assembly.GetTypes())
         from table in type.GetCustomAttributes<TableAttribute>()
         select (table.Path, (type, table.Document))).ToDictionary();

    static ContentException MissingSheet(string path, string rowType) => new(new($"content/tables/{path["configs/".Length..]}.csv", 1, $"The sheet of {rowType} is missing."));

    static string TableOf(SourceFile file)
    {
        var path = file.PathBelow("tables");
        var name = path.LastIndexOf('/') + 1;
        var part = path.IndexOf('.', name);
        return "configs/" + (part < 0 ? path : path[..part]);
    }
}
