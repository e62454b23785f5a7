using System.Text.Json;

namespace ZorvanSDK.Storage;

/// <summary>A list or map inside a save record.</summary>
public interface IStorageCollection
{
    void Clear();
    void Write(Utf8JsonWriter to, bool withNulls);

    /// <summary>Adds what the document holds, without counting a change.</summary>
    void Read(JsonElement from);
}

/// <summary>Counts the changes of one collection.</summary>
public readonly record struct ChangeFlags(bool SyncForce, bool SyncForceRemote)
{
    internal void Changed() => StorageManager.Instance.Changed(SyncForce, SyncForceRemote);

    internal void Deleting()
    {
        Log.Debug("You are deleting some of the contents of the storage, please double check if you really want to do this");
        Changed();
    }

    internal void Restructuring()
    {
        Log.Debug("You are changing some structures of the storage, please double check if you really want to do this");
        Changed();
    }
}
