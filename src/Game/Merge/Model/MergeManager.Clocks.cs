/// <summary>Waits until things open, clocks that stand still in the bag or during a video, and clocks that are moved on.</summary>
public partial class MergeManager
{
    public int GetLeftActiveTime(int index) => GetLeftActiveTime(GetBoardItem(index), out _);

    /// <summary>Seconds until a thing opens, and which part of the wait is over.</summary>
    public int GetLeftActiveTime(StorageMergeItem? item, out float progress)
    {
        progress = 0;
        if (item == null || Tables.GetItemConfig(item.Id) is not { } config || !HasActivationClock(config))
            return 0;
        if (item.IsPause)
            return IsActivationFrozen(item, config) ? item.PauseCDTime : 0;
        if (item.ActiveTime == 0)
            return 0;
        var wait = config.active_cost[1] * 60;
        var elapsed = SecondsSince(item.ActiveTime);
        progress = wait > 0 ? (float)elapsed / wait : 1;
        return (int)Math.Clamp(wait - elapsed, 0, int.MaxValue);
    }

    /// <summary>Stops the clock of what lies in a cell; it keeps the seconds that are left.</summary>
    public void PauseCd(int index)
    {
        if (GetBoardItem(index) is not { IsPause: false } item || Tables.GetItemConfig(item.Id) is not { } config)
            return;
        var left = 0;
        if (IsBubble(item))
            left = GetBubbleLeftCdTime(index);
        else if (item.State == (int)MergeItemStatus.open)
        {
            left = GetLeftActiveTime(index);
            // A wait that is over leaves no start, so that what is stopped now is known to be another clock.
            if (left == 0)
            {
                item.ActiveTime = 0;
                left = Rules.IsTimeProductItem(config) ? GetTimeProductCd(index, out _) : GetLeftProductTime(index);
            }
        }
        item.PauseCDTime = left;
        item.IsPause = true;
    }

    /// <summary>Lets a stopped clock go on with the seconds it kept.</summary>
    public void ResumeCd(int index)
    {
        if (GetBoardItem(index) is not { IsPause: true } item)
            return;
        var left = item.PauseCDTime;
        if (Tables.GetItemConfig(item.Id) is { } config)
        {
            if (IsBubble(item))
                item.OpenTime = StartOf(BubbleCD, left);
            else if (item.State == (int)MergeItemStatus.open && left > 0)
            {
                if (IsActivationFrozen(item, config))
                    item.ActiveTime = StartOf(config.active_cost[1] * 60, left);
                else if (!Rules.IsTimeProductItem(config))
                    item.InCdTime = StartOf(GetProductCdTime(config, item), left);
            }
        }
        (item.IsPause, item.PauseCDTime) = (false, 0);
    }

    /// <summary>Keeps all bubbles from bursting, for as long as the player looks at something else.</summary>
    public void PauseAllCdTime() => EachBubble(PauseCd);
    public void ResumAllCdTime() => EachBubble(ResumeCd);

    /// <summary>Moves all clocks of the board on.</summary>
    public void SpeedUpAllItem(int seconds)
    {
        foreach (var item in storageBoard.Items)
            SpeedUpOneItem(item, seconds);
    }

    public static void SpeedUpOneItem(StorageMergeItem item, int seconds)
    {
        var by = (ulong)Math.Max(0, seconds);
        item.ProductTime -= Math.Min(item.ProductTime, by);
        item.TimProductTime -= Math.Min(item.TimProductTime, by);
        item.InCdTime -= Math.Min(item.InCdTime, by);
        item.ActiveTime -= Math.Min(item.ActiveTime, by);
    }

    /// <summary>Opens a thing at once.</summary>
    public void ResetActiveCD(int index)
    {
        if (GetBoardItem(index) is { } item)
            item.ActiveTime = 0;
    }

    /// <summary>Begins a new round of a producer at once.</summary>
    public void ResetProductCD(int index)
    {
        if (GetBoardItem(index) is { } item && Tables.GetItemConfig(item.Id) != null)
            (item.ProductCount, item.ProductTime) = (0, 0);
    }

    public void ResetTimeProductCD(int index)
    {
        if (GetBoardItem(index) is { } item)
            item.TimProductTime = 0;
    }

    /// <summary>Gives a producer that keeps charges those of one cool-down.</summary>
    public static void SetOrginalStoreCount(StorageMergeItem item)
    {
        if (item.State != (int)MergeItemStatus.open || Tables.GetItemConfig(item.Id) is not { } config || !Rules.IsStoreItem(config))
            return;
        item.StoreMax = GetOutputAmount(config);
        item.InCdTime = Now;
    }

    /// <summary>Makes the next outputs of a producer that drops by itself ready; a video may make more of them.</summary>
    public static void SetTimeProductStoreCount(StorageMergeItem item, bool isUseRv)
    {
        if (item.State != (int)MergeItemStatus.open
            || Tables.GetItemConfig(item.Id) is not { } config
            || !Rules.IsTimeProductItem(config)
            || !Rules.IsTimeStoreItem(config))
            return;
        item.TimeStoreMax = isUseRv && config.rv_speed_count >= 1 ? WithBonus(config, config.rv_speed_count) : GetTimeOutputAmount(config);
    }

    /// <summary>The price of skipping a whole cool-down of this producer.</summary>
    public static int[] GetCdSpeedCost(TableMergeItem config, StorageMergeItem item)
    {
        int[] cost = [.. config.cdspeed_cost];
        var groups = config.big_smale_cdspeed.Split(';', StringSplitOptions.RemoveEmptyEntries);
        if (groups.Length == 0)
            return cost;
        var step = groups[item.BsIndex % groups.Length].Split(',');
        for (var i = 0; i < Math.Min(step.Length, cost.Length); i++)
            cost[i] = int.Parse(step[i], System.Globalization.CultureInfo.InvariantCulture);
        return cost;
    }

    static bool HasActivationClock(TableMergeItem config) => Rules.GetActiveCostType(config) is ActiveCostType.time_active or ActiveCostType.time_inactive;

    /// <summary>Whether the clock that stands still is the one until the thing opens.</summary>
    static bool IsActivationFrozen(StorageMergeItem item, TableMergeItem config) => HasActivationClock(config) && item.ActiveTime > 0;

    /// <summary>When a wait began that has so much left.</summary>
    static ulong StartOf(int wait, int left) => (ulong)Math.Max(0, (long)Now - (wait - left));

    void EachBubble(Action<int> act)
    {
        for (var i = 0; i < storageBoard.Items.Count; i++)
            if (IsBubble(i) && GetBubbleLeftCdTime(i) > 0)
                act(i);
    }
}
