namespace TMatch;

/// <summary>Times in which the helpers before a level cost none, or more of the week's things lie in each heap.</summary>
public sealed class UnlimitItemModel : GlobalSystem<UnlimitItemModel>
{
    static StorageDictionary<int, long> Ends => Saved.TMatch.UnlimitItemEndUTCTimeInSecondsDict;

    /// <summary>Milliseconds; 0 when they are over.</summary>
    public long UnlimitedItemLeftTime(ItemType unlimitedItemType) => GivenClock.Instance.LeftUntil(Ends.GetValueOrDefault((int)unlimitedItemType) * 1000);

    public bool IsUnlimitedItem(ItemType unlimitedItemType) => UnlimitedItemLeftTime(unlimitedItemType) > 0;

    public void AddUnlimitedItemTime(ItemType unlimitedItemType, long timeMillSecond)
    {
        Ends[(int)unlimitedItemType] = GivenClock.Instance.Extend(Ends.GetValueOrDefault((int)unlimitedItemType) * 1000, timeMillSecond) / 1000;
        Saved.TMatch.UnlimitItemSeconds[(int)unlimitedItemType] = 0;
    }

    /// <summary>What is left, for people.</summary>
    public string ParseRewardNumText(ItemType unlimitedItemType) => CommonUtils.GetUnlimiteLeftTimeString(UnlimitedItemLeftTime(unlimitedItemType));
}
