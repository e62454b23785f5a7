using Quelmar.Config.WeeklyChallenge;

namespace TMatch;

/// <summary>
/// The bottle post: bottles lie in every heap of a week, and those of won levels go from step to step. What is too much for a
/// step counts for the next one.
/// </summary>
public sealed class WeeklyChallengeModel
{
    static StorageWeeklyChallenge Save => Saved.TMatch.WeeklyChallenge;
    static long Now => (long)APIManager.Instance.GetServerTime();

    /// <summary>The level that opens it to the player.</summary>
    public static int Unlock => TMatchConfigManager.Instance.GlobalList[0].WeeklyChallengeUnlcok;

    /// <summary>Whether the player has come far enough.</summary>
    /// <param name="isDependentActivity">Also whether there is a week now.</param>
    public bool IsUnlock(bool isDependentActivity) =>
        Saved.TMatch.MainLevel >= Unlock && (!isDependentActivity || WeeklyChallengeController.IsOpen());

    public bool HasBegun => Save.CurWeekId != 0;

    /// <summary>Every step of the week was paid.</summary>
    public bool IsClaimedAll() => Save.CurClaimCnt >= GetCurWeekRewards().Count;

    public WeeklyChallenge? GetCurWeeklyChallengeCfg() => TMatchConfigManager.Instance.GetWeeklyChallenge(Save.CurWeekId);
    public List<WeeklyChallengeReward> GetCurWeekRewards() => TMatchConfigManager.Instance.GetWeeklyChallengeRewards(Save.CurWeekId);

    /// <summary>The number of the step that the bottles are on their way to, from 1.</summary>
    public int CurLevel => Save.CurLevel;

    /// <summary>The step that the bottles are on their way to; null when all were paid.</summary>
    public WeeklyChallengeReward? GetCurLevelReward() => GetCurWeekRewards().ElementAtOrDefault(Save.CurLevel - 1);

    /// <summary>How many bottles this step has, as many as it takes at most.</summary>
    public int GetCurLevelCollectNum() =>
        Math.Min(Save.CurCollectItemNum - GetCurWeekRewards().Take(Save.CurLevel - 1).Sum(static step => step.collectNum), GetCurLevelReward()?.collectNum ?? 0);

    public float GetCurLevelProgress() => GetCurLevelReward() is { } step ? (float)GetCurLevelCollectNum() / step.collectNum : 0;

    /// <summary>Milliseconds until the week ends.</summary>
    public long GetCurWeekLeftTime() =>
        WeeklyChallengeConfigManager.Instance.EventWeeklyChallengeList.FirstOrDefault(static row => row.week == Save.CurWeekId) is { } week ? Math.Max(0, week.endTimeSec.ToLong() - Now) : 0;

    public string GetCurWeekLeftTimeString() => CommonUtils.FormatLongToTimeStr(GetCurWeekLeftTime());

    /// <summary>
    /// Begins the week that it is now, and pays what the last one still owes; false if it has begun, or if there is none. After a clock
    /// that was ahead the last one goes on.
    /// </summary>
    public bool StarNextWeek()
    {
        if (TMatchConfigManager.FindWeek(Now) is not { } week)
            return false;
        var (start, end) = (week.starTimeSec.ToLong(), week.endTimeSec.ToLong());
        if (Save.CurWeekEnd == 0 ? week.week == Save.CurWeekId : IsThis(Save.CurWeekId, Save.CurWeekEnd))
        {
            Save.CurWeekEnd = end;
            return false;
        }
        while (GetCurLevelReward() is { } step && GetCurLevelProgress() >= 1)
        {
            Claim();
            FlySystem.Instance.FlyItem(step.rewardId, step.rewardCnt, default, to: null);
        }
        var last = Save.LastWeek;
        var next = IsThis(last.Id, last.End) ? (last.Level, last.Items, last.Claimed, last.Popup) : (1, 0, 0, false);
        (last.Id, last.End, last.Level, last.Items, last.Claimed, last.Popup) = (Save.CurWeekId, Save.CurWeekEnd, Save.CurLevel, Save.CurCollectItemNum, Save.CurClaimCnt, Save.Popup);
        (Save.CurWeekId, Save.CurWeekEnd, (Save.CurLevel, Save.CurCollectItemNum, Save.CurClaimCnt, Save.Popup)) = (week.week, end, next);
        return true;

        // Each year has a week of this number.
        bool IsThis(int id, long itsEnd) => id == week.week && Math.Abs(itsEnd - end) < end - start;
    }

    /// <summary>The first time in a week that this is asked.</summary>
    public bool TryPopUp()
    {
        var isFirst = !Save.Popup;
        Save.Popup = true;
        return isFirst;
    }

    public void AddBottles(int count) => Save.CurCollectItemNum += count;

    /// <summary>Gives what a full step pays, and goes on to the next one.</summary>
    public void Claim()
    {
        var step = GetCurLevelReward()!;
        Save.CurLevel++;
        Save.CurClaimCnt++;
        ItemModel.Instance.Add(step.rewardId, step.rewardCnt, new(ItemChangeReason.ChallengeActiviteTm) { data1 = $"{Save.CurLevel}" }, addType: 3);
    }

    /// <summary>A step's reward as it is shown: a time in which bottles count twice is a bottle with a mark.</summary>
    public WeeklyChallengeItemViewParam Show(WeeklyChallengeReward step)
    {
        var isBuff = TMatchShopConfigManager.Instance.GetItem(step.rewardId) is { } item && CommonUtils.GetItemType(item) == ItemType.TMWeeklyChallengeBuff;
        return new()
        {
            data = new(isBuff ? GetCurWeeklyChallengeCfg()!.collectItemId : step.rewardId, step.rewardCnt),
            buffData = isBuff ? new(step.rewardId, step.rewardCnt) : null,
        };
    }
}
