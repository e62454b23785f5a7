using System.Reflection;
using System.Text.Json;

namespace ZorvanSDK;

/// <summary>
/// Reads the rows of one class from a JSON array. It knows only the few kinds of values that rows hold, which makes the
/// first table of a run as quick as the others.
/// </summary>
static class RowReader<T>
{
    static readonly RowField[] fields = Array.ConvertAll(typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance), field => new RowField(field));

    /// <summary>Members that no field is named after are passed over, null changes nothing. Damage raises a <see cref="FormatException"/>.</summary>
    public static List<T> Read(ReadOnlySpan<byte> text, bool anyCase)
    {
        try
        {
            var json = new Utf8JsonReader(text);
            json.Read();
            return ReadRows(ref json, anyCase);
        }
        catch (JsonException error)
        {
            throw new FormatException($"The table of {typeof(T).Name} is damaged: {error.Message}", error);
        }
    }

    static List<T> ReadRows(ref Utf8JsonReader json, bool anyCase)
    {
        var rows = new List<T>();
        Expect(JsonTokenType.StartArray, ref json, rows.Count);
        while (json.Read() && json.TokenType != JsonTokenType.EndArray)
            rows.Add(ReadRow(ref json, rows.Count, anyCase));
        return rows;
    }

    static T ReadRow(ref Utf8JsonReader json, int index, bool anyCase)
    {
        Expect(JsonTokenType.StartObject, ref json, index);
        var row = Activator.CreateInstance<T>();
        for (var next = 0; json.Read() && json.TokenType != JsonTokenType.EndObject;)
        {
            var at = Find(ref json, next, anyCase);
            json.Read();
            if (at < 0)
            {
                json.Skip();
                continue;
            }
            if (!fields[at].TryRead(ref json, row!))
                throw new FormatException($"{typeof(T).Name}, row {index + 1}: \"{fields[at].Name}\" should be {fields[at].Holds}.");
            next = at + 1;
        }
        return row;
    }

    /// <summary>The field that a member is named after, or -1. Members mostly come in the order of the fields.</summary>
    static int Find(ref Utf8JsonReader json, int next, bool anyCase)
    {
        for (var i = 0; i < fields.Length; i++)
        {
            var at = (next + i) % fields.Length;
            if (fields[at].IsNamed(ref json, anyCase))
                return at;
        }
        return -1;
    }

    static void Expect(JsonTokenType token, ref Utf8JsonReader json, int index)
    {
        if (json.TokenType != token)
            throw new FormatException($"{typeof(T).Name}, row {index + 1}: There is {json.TokenType} instead of {token}.");
    }
}
