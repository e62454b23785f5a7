namespace TMatch;

/// <summary>Times in which the helpers before a level cost none, or more of the week's things lie in each heap.</summary>
public sealed class UnlimitItemModel : GlobalSystem<UnlimitItemModel>
{
    /// <summary>Milliseconds; 0 when they are over.</summary>
    public long UnlimitedItemLeftTime(ItemType unlimitedItemType)
    {
        var (kept, now) = (Kept(unlimitedItemType), CommonUtils.GetTimeStamp());
        var time = kept.At(now);
        if (time != kept)
            Keep(unlimitedItemType, time);
        return time.LeftAt(now);
    }

    public bool IsUnlimitedItem(ItemType unlimitedItemType) => UnlimitedItemLeftTime(unlimitedItemType) > 0;

    public void AddUnlimitedItemTime(ItemType unlimitedItemType, long timeMillSecond) =>
        Keep(unlimitedItemType, Kept(unlimitedItemType).With(timeMillSecond, CommonUtils.GetTimeStamp()));

    /// <summary>What is left, for people.</summary>
    public string ParseRewardNumText(ItemType unlimitedItemType) => CommonUtils.GetUnlimiteLeftTimeString(UnlimitedItemLeftTime(unlimitedItemType));

    static GivenTime Kept(ItemType type) => new(Saved.TMatch.UnlimitItemEndUTCTimeInSecondsDict.GetValueOrDefault((int)type), Saved.TMatch.UnlimitItemSeconds.GetValueOrDefault((int)type));

    static void Keep(ItemType type, GivenTime time) =>
        (Saved.TMatch.UnlimitItemEndUTCTimeInSecondsDict[(int)type], Saved.TMatch.UnlimitItemSeconds[(int)type]) = (time.End, time.Length);
}
