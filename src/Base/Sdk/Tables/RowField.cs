using System.Reflection;
using System.Text;
using System.Text.Json;

namespace ZorvanSDK;

/// <summary>One field of a class of rows: a whole number, a number, a text, true or false, or a list of one of these.</summary>
sealed class RowField(FieldInfo info)
{
    readonly byte[] name = Encoding.UTF8.GetBytes(info.Name);
    readonly Type type = info.FieldType;

    public string Name => info.Name;

    /// <summary>What a value must be, for people.</summary>
    public string Holds => type.IsArray ? $"a list of {type.GetElementType()!.Name}" : type.Name;

    public bool IsNamed(ref Utf8JsonReader json, bool anyCase) =>
        json.ValueTextEquals(name) || anyCase && Ascii.EqualsIgnoreCase(json.ValueSpan, name);

    /// <summary>Stores what is there already, since the first time takes longest.</summary>
    public void Touch(object row) => info.SetValue(row, info.GetValue(row));

    /// <summary>Stores the value that the reader stands at; false when it is of another kind.</summary>
    public bool TryRead(ref Utf8JsonReader json, object row)
    {
        if (json.TokenType == JsonTokenType.Null)
            return true;
        var value = type.IsArray ? ReadList(ref json, type.GetElementType()!) : Read(ref json, type);
        if (value == null)
            return false;
        info.SetValue(row, value);
        return true;
    }

    static object? ReadList(ref Utf8JsonReader json, Type one)
    {
        if (json.TokenType != JsonTokenType.StartArray)
            return null;
        var values = new List<object>();
        while (json.Read() && json.TokenType != JsonTokenType.EndArray)
        {
            if (Read(ref json, one) is not { } value)
                return null;
            values.Add(value);
        }
        var list = Array.CreateInstance(one, values.Count);
        for (var i = 0; i < values.Count; i++)
            list.SetValue(values[i], i);
        return list;
    }

    static object? Read(ref Utf8JsonReader json, Type type) => json.TokenType switch
    {
        JsonTokenType.Number when type == typeof(int) => json.TryGetInt32(out var whole) ? whole : null,
        JsonTokenType.Number when type == typeof(float) => json.GetSingle(),
        JsonTokenType.String when type == typeof(string) => json.GetString(),
        JsonTokenType.True or JsonTokenType.False when type == typeof(bool) => json.GetBoolean(),
        _ => null,
    };
}
