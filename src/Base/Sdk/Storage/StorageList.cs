using System.Text.Json;

namespace ZorvanSDK.Storage;

/// <summary>A list that counts its changes. Reading works as on any list.</summary>
public class StorageList<T>(bool syncForce = false, bool syncForceRemote = false) : List<T>, IStorageCollection
{
    public bool SyncForce { get; set; } = syncForce;
    public bool SyncForceRemote { get; set; } = syncForceRemote;

    ChangeFlags Flags => new(SyncForce, SyncForceRemote);

    public new T this[int index]
    {
        get => base[index];
        set
        {
            if (EqualityComparer<T>.Default.Equals(base[index], value))
                return;
            base[index] = value;
            Flags.Changed();
        }
    }

    public new void Add(T item)
    {
        base.Add(item);
        Flags.Changed();
    }

    public new void AddRange(IEnumerable<T> items)
    {
        base.AddRange(items);
        Flags.Changed();
    }

    public new void Insert(int index, T item)
    {
        base.Insert(index, item);
        Flags.Changed();
    }

    public new void InsertRange(int index, IEnumerable<T> items)
    {
        base.InsertRange(index, items);
        Flags.Changed();
    }

    public new void Clear()
    {
        base.Clear();
        Flags.Deleting();
    }

    public new bool Remove(T item)
    {
        Flags.Deleting();
        return base.Remove(item);
    }

    public new int RemoveAll(Predicate<T> match)
    {
        Flags.Deleting();
        return base.RemoveAll(match);
    }

    public new void RemoveAt(int index)
    {
        base.RemoveAt(index);
        Flags.Deleting();
    }

    public new void RemoveRange(int index, int count)
    {
        base.RemoveRange(index, count);
        Flags.Deleting();
    }

    public new void Reverse()
    {
        base.Reverse();
        Flags.Restructuring();
    }

    public new void Sort(Comparison<T> comparison)
    {
        base.Sort(comparison);
        Flags.Restructuring();
    }

    void IStorageCollection.Write(Utf8JsonWriter to, bool withNulls)
    {
        to.WriteStartArray();
        foreach (var item in this)
            SaveValue<T>.Write(to, item, withNulls);
        to.WriteEndArray();
    }

    void IStorageCollection.Read(JsonElement from)
    {
        foreach (var item in from.EnumerateArray())
            base.Add(SaveValue<T>.Read(item));
    }
}
