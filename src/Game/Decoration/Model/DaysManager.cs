namespace Decoration.DaysManager;

/// <summary>
/// Counts the good days of the village: each is a run of places that were paid for with coins, and ends with thanks. The
/// count is kept as the day and the last place of it, both from 0; -1 is before a day's first place.
/// </summary>
public class DaysManager : Singleton<DaysManager>
{
    /// <summary>False while a world is built from the save.</summary>
    public bool CompleteFixData { get; set; }

    public static StorageDays StorageDays => AssetCheckManager.GetStorage().Days;
    public static IReadOnlyList<TableDays> DaysConfigs => DecorationConfigManager.Instance.DaysConfigs;

    /// <summary>The day, from 0; past the last row of the table when all days are over.</summary>
    public int DayNum => StorageDays.DayNum;

    /// <summary>The last place of the day; -1 before its first one. A new save says 0, which would be the first place.</summary>
    public int DayStep => TotalNodeNum == 0 ? -1 : StorageDays.DayStep;
    public int TotalNodeNum => StorageDays.TotalNodeNum;

    /// <summary>The places from before days were counted have been counted.</summary>
    public bool InitDays => StorageDays.InitDays;

    /// <summary>Whether a place is one of a day's. Those for keys are not.</summary>
    public static bool Counts(DecoNode node) => node.Config.costId == (int)UserData.ResourceId.Coin;

    /// <summary>The present day, or null after the last one.</summary>
    public TableDays? GetDayConfig() => DayNum >= 0 && DayNum < DaysConfigs.Count ? DaysConfigs[DayNum] : null;

    /// <summary>All places of the days before this one.</summary>
    public int GetDayTotalNodes() => DaysConfigs.Take(DayNum).Sum(day => day.nodeNumber);

    /// <summary>The thanks that a day has for its place of this number, from 0; null for a day without any.</summary>
    public static List<ResData>? GetDayStepRewardByIndex(TableDays? day, int step)
    {
        if (day == null || day.rewardIndex.Length == 0 || step < 0)
            return null;
        var rewards = new List<ResData>();
        for (var i = 0; i < day.rewardIndex.Length; i++)
            if (day.rewardIndex[i] == step + 1)
                rewards.AddRange(ResData.ListOf(Numbers(day.rewardId[i]), Numbers(day.rewardNum[i])));
        return rewards;

        static IEnumerable<int> Numbers(string text) => text.Split(';').Select(static number => int.Parse(number, CultureInfo.InvariantCulture));
    }

    /// <summary>The thanks for the place that was counted last, or null.</summary>
    /// <param name="autoAdd">Pays them, unless that was done before.</param>
    public List<ResData>? GetDayStepReward(DecoNode node, bool autoAdd)
    {
        if (!Counts(node) || GetDayStepRewardByIndex(GetDayConfig(), DayStep) is not { } rewards)
            return null;
        var key = $"{DayNum}_{DayStep}";
        if (autoAdd && rewards.Count > 0 && !StorageDays.GetRewardState.ContainsKey(key))
        {
            StorageDays.GetRewardState.Add(key, true);
            Pay(rewards);
        }
        return rewards;
    }

    /// <summary>Counts a place that has got its first look.</summary>
    public void OwnNode(DecoNode node)
    {
        if (!Counts(node))
            return;
        // A new save says 0, which would be the first place.
        if (TotalNodeNum == 0)
            BeginDay(0);
        StorageDays.TotalNodeNum++;
        StorageDays.DayStep++;
        if (GetDayConfig() is { } day && DayStep >= day.nodeNumber)
            BeginDay(DayNum + 1);
    }

    /// <summary>Goes on to the next day when all places of this one are counted. True if that happened now.</summary>
    public bool NewDay()
    {
        if (GetDayConfig() is not { } day || DayStep < day.nodeNumber - 1)
            return false;
        BeginDay(DayNum + 1);
        return true;
    }

    /// <summary>Counts the places of a save from before days were counted, once, and shows what that earned. True if it ran now and there was a day to thank for.</summary>
    public bool CanShowRetrieveReward() => HaveRetrieveReward() != null;

    /// <inheritdoc cref="CanShowRetrieveReward"/>
    public List<ResData>? HaveRetrieveReward()
    {
        if (InitDays)
            return null;
        StorageDays.InitDays = true;
        StorageDays.TotalNodeNum = DecoManager.Instance.GetOwnedNodeNum();
        CalculationDays();
        if (CalculationRetrieveReward() is not { } rewards)
            return null;
        Pay(rewards);
        if (rewards.Count > 0)
            UIPopupRewardItemController.Show(rewards);
        return rewards;
    }

    static void BeginDay(int day) => (StorageDays.DayNum, StorageDays.DayStep) = (day, -1);

    /// <summary>Finds the day and the place in it that the number of places leads to.</summary>
    void CalculationDays()
    {
        BeginDay(0);
        StorageDays.DayStep = TotalNodeNum - 1;
        while (NewDay())
            StorageDays.DayStep = TotalNodeNum - GetDayTotalNodes() - 1;
    }

    /// <summary>All thanks of the days that are over, and those of this day's very place; null before the first place.</summary>
    List<ResData>? CalculationRetrieveReward()
    {
        if (TotalNodeNum == 0)
            return null;
        var rewards = new List<ResData>();
        foreach (var day in DaysConfigs.Take(DayNum))
            rewards.AddRange(ResData.ListOf(day.retrieveRewardId, day.retrieveRewardNum));
        if (GetDayConfig() is { } today)
            for (var i = 0; i < Math.Min(today.rewardIndex.Length, today.retrieveRewardId.Length); i++)
                if (today.rewardIndex[i] == DayStep + 1)
                    rewards.Add(new(today.retrieveRewardId[i], today.retrieveRewardNum[i]));
        return rewards;
    }

    static void Pay(List<ResData> rewards) => UserData.Instance.Give(rewards, new(ItemChangeReason.DecoDay), MergeEventType.MergeChangeReasonDecoDay);
}
