/// <summary>Says when the player is offered a gift that nobody can look into, and what lies in it.</summary>
public class MysteryGiftModel : Singleton<MysteryGiftModel>
{
    /// <summary>When it was last offered in this run, in seconds since the start.</summary>
    internal double shown;

    /// <summary>What a gift can hold for who has earned so much.</summary>
    static MysteryGift? Gift => AdConfigHandle.Instance.GetMysteryGifts().FirstOrDefault(static gift =>
        UserData.Instance.GetTotalDecoCoin() is var stars && gift.StarMin <= stars && stars <= gift.StarMax);

    static GlobalConfigManager Numbers => GlobalConfigManager.Instance;

    /// <summary>Whether the player could take one now, with a film or for its price.</summary>
    public static bool CanShowUI() =>
        FunctionsSwitchManager.Instance.FunctionOn(FunctionsSwitchManager.FuncType.RvGift)
        && UnlockManager.IsOpen(UnlockManager.MergeUnlockType.CustomerGift)
        && Gift != null
        && (AdSubSystem.Instance.CanPlayRV(ADConstDefine.Rv_TASK_BONUS)
            || AdConfigHandle.Instance.GetCommon() is { } mine && ConsumeExtendManager.Instance.CanShowConsumeExtend(mine.MysteryGiftConsume));

    /// <summary>Offers one after some orders, or when the last one is long ago, and says whether it did.</summary>
    public bool TryShowMysteryGift()
    {
        if (!CanShowUI())
            return false;
        if (Saved.Game.MysteryGiftShowLimitCount == 0)
            Saved.Game.MysteryGiftShowLimitCount = NextCount();
        if (Time.RealSeconds - shown <= Numbers.GetNumValue("MysteryGiftDisplayTime") && Saved.Game.MysteryGiftCompTaskCount < Saved.Game.MysteryGiftShowLimitCount)
            return false;
        (Saved.Game.MysteryGiftCompTaskCount, Saved.Game.MysteryGiftShowLimitCount, shown) = (0, NextCount(), Time.RealSeconds);
        return UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMysteryGift) != null;
    }

    /// <summary>Draws one thing from each of four heaps; nothing if there is no gift for who has earned so much.</summary>
    public static List<ResData> GetRandomReward() => Gift is not { } row ? []
        : [Draw(row.Reward1, row.RewardNum1, row.Weight1), Draw(row.Reward2, row.RewardNum2, row.Weight2),
            Draw(row.Reward3, row.RewardNum3, row.Weight3), Draw(row.Reward4, row.RewardNum4, row.Weight4)];

    /// <summary>A heap of one thing has several counts of it.</summary>
    static ResData Draw(int[] ids, int[] counts, int[] weights)
    {
        var index = Utils.RandomByWeight(weights);
        return new(ids[Math.Min(index, ids.Length - 1)], counts[index]);
    }

    static int NextCount()
    {
        var bounds = Array.ConvertAll(Numbers.GetGlobal_Config_Number_Value("Task_Bonus_Display").Split(','), text => int.TryParse(text, CultureInfo.InvariantCulture, out var count) ? count : 0);
        return Chance.Range(bounds[0], Math.Max(bounds[0], bounds[^1]) + 1);
    }
}
