using System.Text;
using System.Text.Json;

namespace ZorvanSDK;

/// <summary>A JSON object whose members are tables. Damage shows when it is opened; rows are made when they are asked for.</summary>
public sealed class TableDocument
{
    readonly byte[] text;
    readonly Dictionary<string, Range> tables = [];

    /// <summary>Opens a document; a damaged one raises a <see cref="FormatException"/> that says where.</summary>
    public TableDocument(byte[] text)
    {
        this.text = text;
        try
        {
            Open();
        }
        catch (JsonException error)
        {
            throw new FormatException($"The document of tables is damaged: {error.Message}", error);
        }
    }

    public TableDocument(string text) : this(Encoding.UTF8.GetBytes(text)) { }

    public bool Has(string table) => tables.ContainsKey(table);

    /// <summary>The rows of a table, or null when the document has none of that name.</summary>
    public List<T>? Rows<T>(string table, bool anyCase = true) =>
        tables.TryGetValue(table, out var range) ? RowReader<T>.Read(text.AsSpan(range), anyCase) : null;

    void Open()
    {
        var json = new Utf8JsonReader(text);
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
                tables[name] = start..(int)json.BytesConsumed;
        }
        // Finds what stands behind the end.
        json.Read();
    }
}
