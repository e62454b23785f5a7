namespace TMatch;

/// <summary>Counters of the ferry that older saves hold. Nothing adds to them: see <see cref="ItemModel"/>.</summary>
public sealed class CurrencyModel : Manager<CurrencyModel>
{
    static StorageDictionary<int, StorageSafeCount> Counters => Saved.CurrencyTMatch.UserResourceDic;

    public int GetRes(ResourceId resourceId) => Counters.TryGetValue((int)resourceId, out var counter) ? counter.GetValue() : 0;

    public void SetRes(ResourceId resourceId, int amount) => Counters.GetOrAdd((int)resourceId).SetValue(amount);
}
