namespace TMatch;

/// <summary>What the makers hear of each try at a level: what it began with, and how it ended.</summary>
static class LevelReport
{
    const int MostWins = 3;

    public static void Enter(int level, LayoutRow heap)
    {
        var save = Saved.TMatch;
        var wanted = (uint)heap.targetItemCnt.Sum();
        var (hasLightning, hasClock) = (UnlimitItemModel.Instance.IsUnlimitedItem(ItemType.TMLightingInfinity), UnlimitItemModel.Instance.IsUnlimitedItem(ItemType.TMClockInfinity));
        GameBIManager.Instance.LevelInfo = new()
        {
            LevelCount = (uint)level,
            LevelId = (uint)heap.id,
            LevelDifficulty = (uint)heap.difficultyMark,
            LevelResult = "enter",
            EnterTime = (uint)save.MainLevelFailCnt + 1,
            TotalTime = (uint)heap.levelTimes,
            LeftGoalCount = wanted,
            LeftStepCount = wanted,
            InitialThingCount = wanted + (uint)(heap.normalItemCnt?.Sum() ?? 0),
            BuffWin = (uint)Math.Min(save.GlodenHatter.WinningStreakCnt, MostWins),
            Lightning = save.LevelBoost.UseLighting || hasLightning,
            Clock = save.LevelBoost.UseClock || hasClock,
            LightningUse = hasLightning,
            TimingUse = hasClock,
            EnergyInfinite = global::EnergyModel.Instance.IsEnergyUnlimited(),
        };
        GameBIManager.Instance.SendLevelInfoEvent();
    }

    public static void End(TMatchLevelData level, string result, uint failReason = 0)
    {
        var info = GameBIManager.Instance.LevelInfo;
        info.LeftTimeCount = (uint)level.LastTimes;
        info.LevelTime = info.TotalTime - Math.Min(info.TotalTime, info.LeftTimeCount);
        info.LevelResult = result;
        info.FailReason = failReason;
        info.LevelScore = level.win ? (uint)StarCurrencyModel.Instance.GetStarCnt(level.layoutCfg.levelTimes, level.LastTimes) : 0;
        GameBIManager.Instance.SendLevelInfoEvent();
    }
}
