using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>Writes a table as the text the game reads: an array of rows, each with the fields that differ from their defaults.</summary>
static class TableWriter
{
    static readonly JsonWriterOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static byte[] Write(Table table) => Write(json => WriteRows(json, table));

    /// <summary>Writes tables as one object, each under its name.</summary>
    public static byte[] Write(IEnumerable<Table> tables) => Write(json =>
    {
        json.WriteStartObject();
        foreach (var table in tables)
        {
            json.WritePropertyName(table.Path[(table.Path.LastIndexOf('/') + 1)..]);
            WriteRows(json, table);
        }
        json.WriteEndObject();
    });

    static byte[] Write(Action<Utf8JsonWriter> write)
    {
        using var stream = new MemoryStream();
        using (var json = new Utf8JsonWriter(stream, options))
            write(json);
        return stream.ToArray();
    }

    static void WriteRows(Utf8JsonWriter json, Table table)
    {
        var untouched = Activator.CreateInstance(table.RowType)!;
        json.WriteStartArray();
        foreach (var row in table.Rows)
            WriteRow(json, row.Data, untouched, table.Fields);
        json.WriteEndArray();
    }

    static void WriteRow(Utf8JsonWriter json, TableBase row, object untouched, FieldInfo[] fields)
    {
        json.WriteStartObject();
        foreach (var field in fields)
        {
            var value = field.GetValue(row);
            if (value is null || value is Array { Length: 0 } || value.Equals(field.GetValue(untouched)))
                continue;
            json.WritePropertyName(field.Name);
            JsonSerializer.Serialize(json, value, value.GetType());
        }
        json.WriteEndObject();
    }
}
