using System.Text;
using System.Text.Json;

namespace ZorvanSDK;

/// <summary>A JSON object whose members are tables. Damage shows when it is opened; rows are made when they are asked for.</summary>
public sealed class TableDocument
{
    readonly Dictionary<string, byte[]> tables = [];

    /// <summary>Opens a document; a damaged one raises a <see cref="FormatException"/> that says where.</summary>
    public TableDocument(byte[] text)
    {
        try
        {
            Open(text);
        }
        catch (JsonException error)
        {
            throw new FormatException($"The document of tables is damaged: {error.Message}", error);
        }
    }

    public TableDocument(string text) : this(Encoding.UTF8.GetBytes(text)) { }

    /// <summary>Members that no field is named after are damage, too: for tables that somebody has just written.</summary>
    public bool IsStrict { get; init; }

    public bool Has(string table) => tables.ContainsKey(table);

    /// <summary>The rows of a table, or null when the document has none of that name.</summary>
    public List<T>? Rows<T>(string table, bool anyCase = true) =>
        tables.TryGetValue(table, out var rows) ? RowClass.Read<T>(rows, anyCase, IsStrict) : null;

    void Open(byte[] text)
    {
        var json = new Utf8JsonReader(text, RowClass.Options);
        json.Read();
        if (json.TokenType != JsonTokenType.StartObject)
            throw new FormatException($"The document of tables begins with {json.TokenType}.");
        while (json.Read() && json.TokenType != JsonTokenType.EndObject)
        {
            var name = json.GetString()!;
            json.Read();
            var start = (int)json.TokenStartIndex;
            json.Skip();
            if (json.TokenType != JsonTokenType.Null)
                tables[name] = text[start..(int)json.BytesConsumed];
        }
        // Finds what stands behind the end.
        json.Read();
    }
}
