using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace ZorvanSDK.Storage;

/// <summary>The save as text: one object with a member for each root record, and in each a member for every field.</summary>
static class SaveDocument
{
    static readonly JsonWriterOptions compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, SkipValidation = true };

    [ThreadStatic]
    static ArrayBufferWriter<byte>? buffer;

    /// <summary>Writes all roots. Without nulls, members of records that are null are left out.</summary>
    internal static string Write(IReadOnlyDictionary<string, StorageBase> roots, bool withNulls)
    {
        buffer ??= new(1 << 18);
        buffer.ResetWrittenCount();
        using (var writer = new Utf8JsonWriter(buffer, compact))
        {
            writer.WriteStartObject();
            foreach (var (name, root) in roots)
            {
                writer.WritePropertyName(name);
                Write(writer, root, withNulls);
            }
            writer.WriteEndObject();
        }
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    internal static void Write(Utf8JsonWriter to, StorageBase record, bool withNulls)
    {
        to.WriteStartObject();
        record.Visit(new Writer(to, withNulls));
        to.WriteEndObject();
    }

    /// <summary>Fills a record in place. Members that are absent or null leave their field as it is; no change is counted.</summary>
    internal static void Read(JsonElement from, StorageBase record) => record.Visit(new Reader(from));

    sealed class Writer(Utf8JsonWriter to, bool withNulls) : FieldVisitor
    {
        public override void Visit<T>(string name, ref T field, bool force)
        {
            if (field == null && !withNulls)
                return;
            to.WritePropertyName(name);
            SaveValue<T>.Write(to, field, withNulls);
        }

        public override void Visit(string name, StorageBase record)
        {
            to.WritePropertyName(name);
            to.WriteStartObject();
            record.Visit(this);
            to.WriteEndObject();
        }

        public override void Visit(string name, IStorageCollection collection)
        {
            to.WritePropertyName(name);
            collection.Write(to, withNulls);
        }
    }

    sealed class Reader(JsonElement from) : FieldVisitor
    {
        public override void Visit<T>(string name, ref T field, bool force)
        {
            if (Find(name) is { } value)
                field = SaveValue<T>.Read(value);
        }

        public override void Visit(string name, StorageBase record)
        {
            if (Find(name) is { } value)
                Read(value, record);
        }

        public override void Visit(string name, IStorageCollection collection)
        {
            if (Find(name) is { } value)
                collection.Read(value);
        }

        JsonElement? Find(string name) =>
            from.TryGetProperty(name, out var value) && value.ValueKind != JsonValueKind.Null ? value : null;
    }
}
