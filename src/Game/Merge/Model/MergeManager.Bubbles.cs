/// <summary>Bubbles: copies of what was merged, which burst unless they are opened in time.</summary>
public partial class MergeManager
{
    /// <summary>Seconds until a bubble bursts.</summary>
    public const int BubbleCD = 60;

    /// <summary>Bubbles on the board at a time.</summary>
    const int MostBubbles = 3;

    /// <summary>What a burst bubble leaves unless the tables name something else.</summary>
    const int UsualConsolation = 10203;
    const int LineWithoutBubbles = 30201;

    /// <summary>Draws whether a merge makes a bubble, with respect to all limits of the day and the board.</summary>
    /// <param name="oldId">What was merged; its chance counts.</param>
    /// <param name="id">What it became, and what the bubble holds.</param>
    public bool IsCanOccurBubble(int oldId, int id)
    {
        if (Tables.GetItemConfig(id) is not { in_line: not LineWithoutBubbles })
            return false;
        var roll = Chance.Range(0, 100);
        var occurs = roll < BubblePercent(oldId)
            && TodayIsCanProductBubble(id)
            && GetEmptBoardItemCount() > 0
            && GetBoardItemCountByType(MergeItemStatus.bubble) < MostBubbles;
        return BubbleDrawn.Existing?.Invoke(oldId, id, roll, occurs) ?? occurs;
    }

    /// <summary>Testers look at each draw here, what was merged, what it became and the number drawn, and decide anew.</summary>
    internal static PerRuntime<Func<int, int, int, bool, bool>> BubbleDrawn { get; } = new();

    public static float GetOccurBubbleRate(int id) => BubblePercent(id) / 100f;

    public bool TodayIsCanProductBubble(int id)
    {
        RefreshBubbleInfo(force: false);
        return !IsArrivalMaxBubbleCount(id) && !IsProductBubbleInCd();
    }

    /// <summary>Draws how a bubble can be opened: 1 for a video, others for gems.</summary>
    public static int RandomBubbleType(int id) => Math.Max(0, Utils.PickIndex(Tables.GetItemConfig(id)?.unlcok_power_bubble ?? []));

    public void SetBoardItemBubbleType(int kind, int index)
    {
        if (GetBoardItem(index) is { } item)
            item.BubbleType = kind;
    }

    public void RecordBubbleInfo(int id)
    {
        RefreshBubbleInfo(force: false);
        storageBoard.TodayBubbleCount++;
        storageBoard.LastProductBubbleTime = Now;
        storageBoard.TodayBubbleInfo[id] = storageBoard.TodayBubbleInfo.GetValueOrDefault(id) + 1;
    }

    /// <summary>Begins the counts of a new day.</summary>
    public void RefreshBubbleInfo(bool force)
    {
        if (!force && Utils.IsSameDay((long)storageBoard.LastProductBubbleTime, (long)Now) || storageBoard is { TodayBubbleCount: 0, TodayBubbleInfo.Count: 0 })
            return;
        storageBoard.TodayBubbleCount = 0;
        storageBoard.TodayBubbleInfo.Clear();
    }

    /// <summary>Seconds until a bubble bursts; 0 for what is none.</summary>
    public int GetBubbleLeftCdTime(int index)
    {
        if (GetBoardItem(index) is not { } item || !IsBubble(item) || Tables.GetItemConfig(item.Id) == null)
            return 0;
        return item.IsPause ? item.PauseCDTime : (int)Math.Clamp(BubbleCD - SecondsSince(item.OpenTime), 0, int.MaxValue);
    }

    /// <summary>What a burst bubble leaves.</summary>
    public static int GetBubbleBreakItem() => GlobalConfigManager.Instance.GetNumValue("bubble_break_product") is > 0 and var id ? id : UsualConsolation;

    static int BubblePercent(int id) => Tables.GetItemConfig(id)?.bubble_rate is [var percent, ..] ? percent : 0;

    bool IsArrivalMaxBubbleCount(int id) =>
        storageBoard.TodayBubbleCount >= GlobalConfigManager.Instance.GetNumValue("TodayMaxBubbleCount")
        || Tables.GetItemConfig(id) is not { day_bubble_count: > 0 and var most }
        || storageBoard.TodayBubbleInfo.GetValueOrDefault(id) >= most;

    bool IsProductBubbleInCd() => GetCreateBubbleCD() > 0;

    /// <summary>Seconds until another bubble may come; 0 when it may come now.</summary>
    internal int GetCreateBubbleCD() => SecondsSince(storageBoard.LastProductBubbleTime) is >= 0 and var passed
        ? (int)Math.Max(0, GlobalConfigManager.Instance.GetNumValue("ProductBubbleCD") - passed)
        : 0;
}
