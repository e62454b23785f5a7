namespace TMatch;

/// <summary>
/// Biscuit's luck: after wins in a row the dog drops helpers onto the heap. Every level takes the row of wins away, and only a
/// win gives it back, one longer.
/// </summary>
public sealed class TMatchGoldenHatterSystem : GlobalSystem<TMatchGoldenHatterSystem>, IInitable
{
    const float BlastPower = 450, BlastRadius = 1;

    readonly EventListeners events = new(EventDispatcher.Instance);

    /// <summary>How many wins in a row this level was entered with.</summary>
    public int GoldenHatterMarkValue { get; private set; }

    static StorageGlodenHatter Luck => Saved.TMatch.GlodenHatter;

    public static bool IsUnlocked => TMatchModel.Instance.GetMainLevel() >= TMatchConfigManager.Instance.GlobalList[0].MatchLevelGoldenHatterUnlock;

    public void Init()
    {
        events.Add(EventEnum.TMATCH_GAME_START, _ => OnGameStartEvt().WrapErrors());
        // The next level counts by now.
        events.Add(EventEnum.TMATCH_GAME_WIN, _ => Luck.WinningStreakCnt = IsUnlocked ? GoldenHatterMarkValue + 1 : Luck.WinningStreakCnt);
    }

    public void Release() => events.Clear();

    async Task OnGameStartEvt()
    {
        if (!IsUnlocked)
            return;
        (GoldenHatterMarkValue, Luck.WinningStreakCnt) = (Luck.WinningStreakCnt, 0);
        if (GoldenHatterMarkValue < 1 || !await DelayCareDestory(TMatchLevelBoostSystem.Wait)
            || TMatchConfigManager.Instance.GetGlodenHatterByTimes(GoldenHatterMarkValue) is not { } gift)
            return;
        for (var i = 0; i < gift.rewardID.Length; i++)
            for (var count = 0; count < gift.rewardCnt[i]; count++)
                Drop(TMatchShopConfigManager.Instance.GetItem(gift.rewardID[i])!.subId);
    }

    /// <summary>Drops a thing into the heap, which flies aside.</summary>
    static void Drop(int thing)
    {
        var place = TMatchItemSystem.Instance.Create(thing).Obj.Position;
        foreach (var item in TMatchItemSystem.Instance.Items)
            item.Explode(place, BlastPower, BlastRadius);
    }
}
