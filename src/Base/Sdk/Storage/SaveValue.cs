using System.Text.Json;

namespace ZorvanSDK.Storage;

/// <summary>How one kind of value stands in the save. There is one entry for each kind that records hold.</summary>
static class SaveValue<T>
{
    static readonly Action<Utf8JsonWriter, T, bool> write;
    static readonly Func<JsonElement, T> read;

    static SaveValue()
    {
        var (writer, reader) = Find();
        (write, read) = ((Action<Utf8JsonWriter, T, bool>)writer, (Func<JsonElement, T>)reader);
    }

    /// <param name="withNulls">Whether members of records that are null are written.</param>
    internal static void Write(Utf8JsonWriter to, T value, bool withNulls) => write(to, value, withNulls);

    internal static T Read(JsonElement from) => read(from);

    static (Delegate, Delegate) Find()
    {
        if (typeof(T).IsAssignableTo(typeof(StorageBase)))
            return (new Action<Utf8JsonWriter, T, bool>((to, value, withNulls) => SaveDocument.Write(to, (StorageBase)(object)value!, withNulls)),
                new Func<JsonElement, T>(from =>
                {
                    var record = Activator.CreateInstance<T>();
                    SaveDocument.Read(from, (StorageBase)(object)record!);
                    return record;
                }));
        return Type.GetTypeCode(typeof(T)) switch
        {
            TypeCode.Int32 => Pair<int>((to, value, _) => to.WriteNumberValue(value), from => from.GetInt32()),
            TypeCode.UInt32 => Pair<uint>((to, value, _) => to.WriteNumberValue(value), from => from.GetUInt32()),
            TypeCode.Int64 => Pair<long>((to, value, _) => to.WriteNumberValue(value), from => from.GetInt64()),
            TypeCode.UInt64 => Pair<ulong>((to, value, _) => to.WriteNumberValue(value), from => from.GetUInt64()),
            // JSON knows finite numbers only; one other would keep the whole save from being written.
            TypeCode.Single => Pair<float>((to, value, _) => to.WriteNumberValue(float.IsFinite(value) ? value : 0), from => from.GetSingle()),
            TypeCode.Double => Pair<double>((to, value, _) => to.WriteNumberValue(double.IsFinite(value) ? value : 0), from => from.GetDouble()),
            TypeCode.Boolean => Pair<bool>((to, value, _) => to.WriteBooleanValue(value), from => from.GetBoolean()),
            TypeCode.String => Pair<string>((to, value, _) => to.WriteStringValue(value), from => from.GetString()!),
            _ => throw new NotSupportedException($"The save holds no values of the class {typeof(T).Name}."),
        };
    }

    static (Delegate, Delegate) Pair<TValue>(Action<Utf8JsonWriter, TValue, bool> write, Func<JsonElement, TValue> read) => (write, read);
}
