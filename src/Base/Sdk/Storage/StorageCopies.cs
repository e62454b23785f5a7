using System.Buffers;
using System.Text.Json;

namespace ZorvanSDK.Storage;

public static class StorageCopies
{
    /// <summary>A record with the same values and nothing in common.</summary>
    public static T Copy<T>(this T record) where T : StorageBase, new()
    {
        var text = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(text))
            SaveValue<T>.Write(writer, record, withNulls: true);
        using var document = JsonDocument.Parse(text.WrittenMemory);
        return SaveValue<T>.Read(document.RootElement);
    }

    /// <summary>A root record of a save that is not the game's own. Raises an error if it is missing or damaged.</summary>
    public static T ReadRoot<T>(string save) where T : StorageBase, new()
    {
        using var document = JsonDocument.Parse(save);
        var root = new T();
        SaveDocument.Read(document.RootElement.GetProperty(typeof(T).Name), root);
        return root;
    }
}
