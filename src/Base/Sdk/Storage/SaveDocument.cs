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
    internal static string Write(IReadOnlyDictionary<string, StorageBase> roots, bool withNulls, params (string Name, JsonElement Value)[] unknown)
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
            Write(writer, unknown);
            writer.WriteEndObject();
        }
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    internal static void Write(Utf8JsonWriter to, StorageBase record, bool withNulls) => new Writer(to, withNulls).Write(record);

    /// <summary>Fills a record in place. Members that are absent or null leave their field as it is; no change is counted.</summary>
    internal static void Read(JsonElement from, StorageBase record)
    {
        var reader = new Reader(from);
        record.Visit(reader);
        record.Unknown = reader.Rest(record);
    }

    static void Write(Utf8JsonWriter to, (string, JsonElement)[] members)
    {
        foreach (var (name, value) in members)
        {
            to.WritePropertyName(name);
            value.WriteTo(to);
        }
    }

    sealed class Writer(Utf8JsonWriter to, bool withNulls) : FieldVisitor
    {
        internal void Write(StorageBase record)
        {
            to.WriteStartObject();
            record.Visit(this);
            SaveDocument.Write(to, record.Unknown);
            to.WriteEndObject();
        }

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
            Write(record);
        }

        public override void Visit(string name, IStorageCollection collection)
        {
            to.WritePropertyName(name);
            collection.Write(to, withNulls);
        }
    }

    sealed class Reader(JsonElement from) : FieldVisitor
    {
        int known;

        /// <summary>The members that the record, which was visited, has no fields for.</summary>
        internal (string, JsonElement)[] Rest(StorageBase record)
        {
            if (known == from.GetPropertyCount())
                return [];
            var fields = new Names();
            record.Visit(fields);
            return [.. from.EnumerateObject().Where(member => !fields.All.Contains(member.Name)).Select(member => (member.Name, member.Value.Clone()))];
        }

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

        JsonElement? Find(string name)
        {
            if (!from.TryGetProperty(name, out var value))
                return null;
            known++;
            return value.ValueKind != JsonValueKind.Null ? value : null;
        }
    }

    sealed class Names : FieldVisitor
    {
        internal HashSet<string> All { get; } = [];

        public override void Visit<T>(string name, ref T field, bool force) => All.Add(name);
        public override void Visit(string name, StorageBase record) => All.Add(name);
        public override void Visit(string name, IStorageCollection collection) => All.Add(name);
    }
}
