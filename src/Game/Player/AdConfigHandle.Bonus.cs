using static CoolingTimeManager;

namespace Quelmar.ConfigHub.Ad;

/// <summary>What a video earns.</summary>
public partial class AdConfigHandle
{
    enum RewardFormat { InTurn = 1, ByWeight = 2, InTurnThenByWeight = 3 }

    static StorageDictionary<string, int> Turns => Saved.Home.AdData.AdRewardIndex;

    /// <summary>The reward of a place. A video that was watched moves it on (true), a look at it does not.</summary>
    public List<ResData>? GetBonus(string placeId, bool isUpdateIndex) =>
        GetRvAd(UserGroupManager.Instance.SubUserGroup, placeId) is { } place ? GetBonus(place.Bonus, isUpdateIndex) : null;

    public List<ResData>? GetBonus(int id, bool isUpdateIndex)
    {
        if (AdConfigManager.Instance.GetConfig<Bonus>(CacheOperate.None, -1)?.FirstOrDefault(row => row.Id == id) is not { } bonus)
            return null;
        return (RewardFormat)bonus.RewardFormat switch
        {
            RewardFormat.InTurn => InTurn(bonus, isUpdateIndex),
            RewardFormat.ByWeight => ByWeight(bonus, isUpdateIndex),
            RewardFormat.InTurnThenByWeight => InTurn(bonus, isUpdateIndex, thenByWeight: true),
            _ => ResData.ListOf(bonus.Rewardid, bonus.Num),
        };
    }

    /// <summary>The first reward on a new day, then the next for every video. A look tells what the next video will earn.</summary>
    static List<ResData> InTurn(Bonus bonus, bool isGiven, bool thenByWeight = false)
    {
        var key = $"ADRewardKey_{bonus.Id}";
        var index = CoolingTimeManager.Instance.IsCooling(CDType.OtherDay, key) ? Turns.GetValueOrDefault(key, -1) + 1 : 0;
        if (index >= bonus.Rewardid.Length)
        {
            if (thenByWeight)
                return ByWeight(bonus, isGiven);
            index = 0;
        }
        if (isGiven)
        {
            Turns[key] = index;
            CoolingTimeManager.Instance.UpdateCoolTime(CDType.OtherDay, key, Time.DeviceMilliseconds);
        }
        return [new(bonus.Rewardid[index], bonus.Num[index])];
    }

    /// <summary>Drawn when the player first sees it, and kept until a video earns it.</summary>
    static List<ResData> ByWeight(Bonus bonus, bool isGiven)
    {
        var key = $"ADDrawnKey_{bonus.Id}";
        if (!Turns.TryGetValue(key, out var index) || index >= bonus.Rewardid.Length)
            index = Utils.PickIndex(bonus.Weight);
        if (index < 0)
            return [];
        if (isGiven)
            Turns.Remove(key);
        else
            Turns[key] = index;
        return [new(bonus.Rewardid[index], bonus.Num[index])];
    }
}
