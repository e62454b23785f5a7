using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>Writes a table as the text the game reads: an array of rows, each with the fields that differ from their defaults.</summary>
static class TableWriter
{
    static readonly JsonWriterOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static byte[] Write(Table table)
    {
        using var stream = new MemoryStream();
        using (var json = new Utf8JsonWriter(stream, options))
        {
            var untouched = Activator.CreateInstance(table.RowType)!;
            json.WriteStartArray();
            foreach (var row in table.Rows)
                WriteRow(json, row.Data, untouched, table.Fields);
            json.WriteEndArray();
        }
        return stream.ToArray();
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
