using System.Collections.Concurrent;
using System.Reflection;
using System.Text;
using System.Text.Json;

namespace ZorvanSDK;

/// <summary>
/// Reads the rows of one class from JSON. It knows only the few kinds of values that rows hold, which makes the first table
/// of a run almost as quick as the others.
/// </summary>
sealed class RowClass
{
    /// <summary>Whoever writes tables by hand may add comments.</summary>
    internal static readonly JsonReaderOptions Options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    static readonly ConcurrentDictionary<Type, RowClass> known = [];

    readonly Type type;
    readonly RowField[] fields;

    RowClass(Type type)
    {
        this.type = type;
        fields = Array.ConvertAll(type.GetFields(BindingFlags.Public | BindingFlags.Instance), field => new RowField(field));
    }

    /// <summary>Gets to know classes of rows before their tables are read. Any thread may do so.</summary>
    public static void Prepare(IEnumerable<Type> types)
    {
        foreach (var type in types)
        {
            var reader = Of(type);
            var json = new Utf8JsonReader(Encoding.UTF8.GetBytes("{" + string.Join(",", reader.fields.Select(field => $"\"{field.Name}\":null")) + "}"));
            json.Read();
            var row = reader.ReadRow(ref json, 0, anyCase: false);
            foreach (var field in reader.fields)
                field.Touch(row);
        }
    }

    /// <summary>
    /// Reads an array of rows. Members that no field is named after are passed over, unless it is strict; null changes nothing.
    /// Damage raises a <see cref="FormatException"/>.
    /// </summary>
    public static List<T> Read<T>(ReadOnlySpan<byte> text, bool anyCase, bool isStrict = false)
    {
        var rows = new List<T>();
        var reader = Of(typeof(T));
        try
        {
            var json = new Utf8JsonReader(text, Options);
            json.Read();
            reader.Expect(JsonTokenType.StartArray, json.TokenType, rows.Count);
            while (json.Read() && json.TokenType != JsonTokenType.EndArray)
                rows.Add((T)reader.ReadRow(ref json, rows.Count, anyCase, isStrict));
            return rows;
        }
        catch (JsonException error)
        {
            throw new FormatException($"The table of {reader.type.Name} is damaged: {error.Message}", error);
        }
    }

    static RowClass Of(Type type) => known.GetOrAdd(type, static type => new(type));

    object ReadRow(ref Utf8JsonReader json, int index, bool anyCase, bool isStrict = false)
    {
        Expect(JsonTokenType.StartObject, json.TokenType, index);
        var row = Activator.CreateInstance(type)!;
        for (var next = 0; json.Read() && json.TokenType != JsonTokenType.EndObject;)
        {
            var at = Find(ref json, next, anyCase);
            if (at < 0 && isStrict)
                throw new RowException(type, index, $"There is no field \"{json.GetString()}\".") { Unknown = json.GetString() };
            json.Read();
            if (at < 0)
            {
                json.Skip();
                continue;
            }
            if (!fields[at].TryRead(ref json, row))
                throw new RowException(type, index, $"\"{fields[at].Name}\" should be {fields[at].Holds}.");
            next = at + 1;
        }
        return row;
    }

    /// <summary>The field that a member is named after, or -1. Members mostly come in the order of the fields.</summary>
    int Find(ref Utf8JsonReader json, int next, bool anyCase)
    {
        for (var i = 0; i < fields.Length; i++)
        {
            var at = (next + i) % fields.Length;
            if (fields[at].IsNamed(ref json, anyCase))
                return at;
        }
        return -1;
    }

    void Expect(JsonTokenType wanted, JsonTokenType found, int index)
    {
        if (found != wanted)
            throw new RowException(type, index, $"There is {found} instead of {wanted}.");
    }
}
