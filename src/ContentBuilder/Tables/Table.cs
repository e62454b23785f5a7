using System.Reflection;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>A row object and the place it was read from.</summary>
public sealed record TableRow(TableBase Data, SourceFile File, int Line);

/// <summary>A table that the game loads, with its rows in order.</summary>
public sealed class Table(string path, string document, Type rowType, SourceFile file, IReadOnlyList<TableRow> rows)
{
    /// <summary>
    /// The sheet and, for a table with an asset of its own, the asset: "configs/merge/level". It ends with the name that the table has
    /// among others.
    /// </summary>
    public string Path => path;

    /// <summary>The asset that holds this table among others, or empty.</summary>
    public string Document => document;
    public Type RowType => rowType;

    /// <summary>Off for tables among others, and for those that only the server has or only the builder.</summary>
    public bool HasAsset => document == "" && path.StartsWith("configs/", StringComparison.Ordinal) && rowType.Assembly == typeof(TableBase).Assembly;

    /// <summary>The file that faults of the whole table are reported for.</summary>
    public SourceFile File => file;
    public IReadOnlyList<TableRow> Rows => rows;

    public FieldInfo[] Fields => FieldsOf(rowType);

    public static FieldInfo[] FieldsOf(Type rowType) => rowType.GetFields(BindingFlags.Public | BindingFlags.Instance);
}
