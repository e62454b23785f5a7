using System.Text.Json;

namespace ZorvanSDK.Storage;

/// <summary>
/// A map that counts its changes and keeps its entries in the order in which they were added, through saving and loading too.
/// It names <see cref="IDictionary{TKey, TValue}"/> again, so that a change by who knows it only as such counts, too.
/// </summary>
public class StorageDictionary<TKey, TValue>(bool syncForce = false, bool syncForceRemote = false)
    : OrderedDictionary<TKey, TValue>, IDictionary<TKey, TValue>, IStorageCollection where TKey : notnull
{
    public bool SyncForce { get; set; } = syncForce;
    public bool SyncForceRemote { get; set; } = syncForceRemote;

    ChangeFlags Flags => new(SyncForce, SyncForceRemote);

    public new TValue this[TKey key]
    {
        get => base[key];
        set
        {
            if (TryGetValue(key, out var old) && EqualityComparer<TValue>.Default.Equals(old, value))
                return;
            base[key] = value;
            Flags.Changed();
        }
    }

    public new void Add(TKey key, TValue value)
    {
        base.Add(key, value);
        Flags.Changed();
    }

    public new bool TryAdd(TKey key, TValue value)
    {
        if (ContainsKey(key))
            return false;
        Add(key, value);
        return true;
    }

    public new void Clear()
    {
        base.Clear();
        Flags.Deleting();
    }

    public new bool Remove(TKey key)
    {
        Flags.Deleting();
        return base.Remove(key);
    }

    void IStorageCollection.Write(Utf8JsonWriter to, bool withNulls)
    {
        to.WriteStartObject();
        foreach (var (key, value) in this)
        {
            to.WritePropertyName(key is int number ? number.ToString(CultureInfo.InvariantCulture) : (string)(object)key);
            SaveValue<TValue>.Write(to, value, withNulls);
        }
        to.WriteEndObject();
    }

    void IStorageCollection.Read(JsonElement from)
    {
        foreach (var entry in from.EnumerateObject())
        {
            var key = typeof(TKey) == typeof(int) ? (TKey)(object)int.Parse(entry.Name, CultureInfo.InvariantCulture) : (TKey)(object)entry.Name;
            base[key] = SaveValue<TValue>.Read(entry.Value);
        }
    }
}
