namespace ZorvanSDK.Storage;

public static class StorageDictionaryExtensions
{
    /// <summary>The record of a key; a new one, which joins the save, if there is none yet.</summary>
    public static TValue GetOrAdd<TKey, TValue>(this StorageDictionary<TKey, TValue> records, TKey key) where TKey : notnull where TValue : new()
    {
        if (!records.TryGetValue(key, out var record))
            records.Add(key, record = new TValue());
        return record;
    }
}
