/// <summary>A present for each day in a row on which the player comes, seven of them, and a chest for many presents.</summary>
public class DailyBonusModel : Singleton<DailyBonusModel>
{
    public const int DailyDays = 7;

    public enum BonusState { NotCanClaim, CanClaim, NextDayCanClaim }

    static StorageDailyBonus Record => Saved.Home.DailyBonus;
    static IReadOnlyList<DailyBonusChest> Chests => AdConfigHandle.Instance.GetDailyBonusChest();

    /// <summary>
    /// The player's own day: whoever comes on each of them loses none. Where that is one before his last visit's, he has crossed the date
    /// line, and that day goes on.
    /// </summary>
    static int Today => Utils.GetDayBySeconds(Now) is var day && Record.HasOwnDays && Record.LastLoginDay - day == 1 ? Record.LastLoginDay : day;

    static long Now => Utils.GetTimeStampSeconds();

    public bool IsOpen() => UnlockManager.IsOpen(UnlockManager.MergeUnlockType.DailyBonus);

    public bool CheckIsHaveCanClaim() => IsOpen() && Enumerable.Range(1, DailyDays).Any(day => GetDailyBonusState(day) == BonusState.CanClaim);

    /// <summary>Counts the days in a row. A day without the player begins anew; a clock that was set back changes nothing.</summary>
    public int CheckConsecutiveLoginDays()
    {
        TakeOldDays();
        var gap = Today - Record.LastLoginDay;
        // A program from before the moment was kept notes the day alone.
        var isInRow = gap == 1 || Utils.AreDaysInARow(Record.LastLoginTime, Now);
        var hasMissed = Record.LastClaimDailyBonusDay < Record.LastLoginDay;
        (Record.LastLoginDay, Record.LastLoginTime) = (Today, Now);
        if (gap < 1)
            return Record.ConsecutiveLoginDays;
        var before = DayOf(Record.ConsecutiveLoginDays);
        Record.ConsecutiveLoginDays = isInRow ? Record.ConsecutiveLoginDays + 1 : 1;
        if (DayOf(Record.ConsecutiveLoginDays) == 1)
            Record.MissedDays = 0;
        else if (hasMissed)
            Record.MissedDays |= 1 << before;
        return Record.ConsecutiveLoginDays;
    }

    /// <summary>The player came on this day of the week, and left without its present.</summary>
    public bool IsMissed(int day) => (Record.MissedDays & 1 << day) != 0;

    /// <summary>Whether the present of a day can be taken now, is the next one, or neither.</summary>
    public BonusState GetDailyBonusState(int day)
    {
        var current = DayOf(CheckConsecutiveLoginDays());
        // A day in the future is from a clock that was ahead, and counts as today.
        Record.LastClaimDailyBonusDay = Math.Min(Record.LastClaimDailyBonusDay, Today);
        if (Record.LastClaimDailyBonusDay < Today)
            return day == current ? BonusState.CanClaim : BonusState.NotCanClaim;
        return day == current % DailyDays + 1 ? BonusState.NextDayCanClaim : BonusState.NotCanClaim;
    }

    public DailyBonus? GetDailyBonus(int day) => AdConfigHandle.Instance.GetDailyBonus(day);

    /// <summary>Gives the present of a day, and the chest that it opens; false if it cannot be taken.</summary>
    /// <param name="shown">Called when the player has seen all of it.</param>
    public bool ClaimBonus(int day, Action? shown = null)
    {
        if (GetDailyBonusState(day) != BonusState.CanClaim || GetDailyBonus(day) is not { } present)
            return false;
        Record.LastClaimDailyBonusDay = Today;
        Record.TotalClaimDay++;
        var chest = GetDailyBonusChest(Record.TotalClaimDay);
        Give(present.ItemId, present.ItemNum, ItemChangeReason.SignInGet, chest == null ? shown : null);
        if (chest != null)
            Give(chest.ItemId, chest.ItemNum, ItemChangeReason.SignInChestGet, shown);
        EventDispatcher.Instance.DispatchEvent(EventEnum.UpdateDailyBonus);
        return true;
    }

    /// <summary>The chest that opens with the present of this day, if one does. After the last chest they begin anew.</summary>
    public DailyBonusChest? GetDailyBonusChest(int totalDay) =>
        totalDay < 1 || Chests.Count == 0 ? null : Chests.FirstOrDefault(chest => chest.Day == (totalDay - 1) % Chests[^1].Day + 1);

    /// <summary>The three chests to show: the next two, or the two before the last, and the last.</summary>
    public IReadOnlyList<DailyBonusChest> GetDailyBoxConfig(int totalDay)
    {
        if (Chests.Count < 4)
            return Chests;
        var next = Chests.Take(Chests.Count - 1).Count(chest => chest.Day < totalDay % Chests[^1].Day);
        return [.. Chests.Skip(Math.Min(next, Chests.Count - 3)).Take(2), Chests[^1]];
    }

    /// <summary>How far the player is along chests, one whole for each.</summary>
    /// <param name="done">The presents of this round.</param>
    public float GetSliderValue(IReadOnlyList<DailyBonusChest> chests, int done)
    {
        var (before, value) = (0, 0f);
        foreach (var chest in chests)
        {
            if (done < chest.Day)
                return value + (float)Math.Max(done - before, 0) / (chest.Day - before);
            (before, value) = (chest.Day, value + 1);
        }
        return value;
    }

    /// <summary>A UTC day of an older save may have been either of two of the player's own. In doubt it was yesterday, so that he misses nothing.</summary>
    static void TakeOldDays()
    {
        if (Record.HasOwnDays)
            return;
        var (today, last) = (Today, Record.LastLoginDay);
        Record.HasOwnDays = true;
        var other = last + Math.Sign(Time.DeviceNow.Offset.Ticks);
        var moved = (last == today - 1 || other == today - 1 ? today - 1 : Math.Min(last, today)) - last;
        Record.LastLoginDay += moved;
        Record.LastClaimDailyBonusDay += moved;
    }

    /// <summary>Which present of the week, from 1 to 7, it is after this many days in a row.</summary>
    static int DayOf(int streak) => (streak + DailyDays - 1) % DailyDays + 1;

    static void Give(int[] ids, int[] counts, ItemChangeReason reason, Action? shown) =>
        CommonRewardManager.Instance.Give(ResData.ListOf(ids, counts), new(reason), MergeEventType.MergeChangeReasonSignIn, shown);
}
