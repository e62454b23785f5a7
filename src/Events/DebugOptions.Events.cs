using Activity.BattlePass.Model;
using Willowmend.Testers;
using BattleTask = Activity.BattlePass.Model.TaskType;

/// <summary>The fair and the other events: each can be begun anew, counted up and opened.</summary>
public sealed partial class DebugOptions
{
    static StorageBattlePassTask? FairTasks => BattlePassTaskModel.Instance.battlePassTask;

    [Option(BattlePass, "任务类型")]
    public BattleTask TaskType { get; set; } = BattleTask.Serve;

    [Option(BattlePass, "MergeID")]
    public int MergeId { get; set; }

    [Option(BattlePass, "任务数量")]
    public int TaskNum { get; set; }

    [Option(BattlePass, "增加分数")]
    public int AddStore { get; set; }

    [Option(BattlePass, "重置战令", Saves = true)]
    public void RestBattlePass()
    {
        Saved.Home.BattlePass.Clear();
        BattlePassModel.Instance.UpdateActivityState();
    }

    [Option(BattlePass, "完成任务", Saves = true)]
    public void CompleteTask() => EventDispatcher.Instance.DispatchEvent(new BattlePassCounted(TaskType, MergeId, TaskNum));

    [Option(BattlePass, "完成所有任务", Saves = true)]
    public void CompleteAllBPTask()
    {
        if (FairTasks is not { } tasks)
            return;
        foreach (var task in (IEnumerable<StorageBattlePassTaskInfo>)[.. tasks.ChallengeTask.TaskInfos, .. tasks.FixationTask.TaskInfos, .. tasks.DailyTask.TaskInfos])
        {
            tasks.CompleteDatas[task.Id] = tasks.CompleteDatas.GetValueOrDefault(task.Id) + 1;
            (task.IsComplete, task.TotalNum) = (true, 1000);
        }
    }

    [Option(BattlePass, "增加分数", Saves = true)]
    public void AddBattlePassStore()
    {
        BattlePassModel.Instance.AddScore(AddStore);
        EventDispatcher.Instance.DispatchEventImmediately(new BattlePassScored(AddStore));
    }

    [Option(ClimbTree, "猴子爬树改分", Saves = true)]
    public int AddClimbTreeValue
    {
        get => ClimbTreeModel.Instance.TotalScore;
        set => ClimbTreeModel.Instance.AddScore(value - ClimbTreeModel.Instance.TotalScore);
    }

    [Option(ClimbTree, "重置猴子爬树", Saves = true)]
    public void ResetClimbTree()
    {
        const int FirstLesson = 520, LastLesson = 527;
        Forget(ClimbTreeModel.Instance.Record, ClimbTreeModel.Instance.UpdateActivityState);
        for (var lesson = FirstLesson; lesson <= LastLesson; lesson++)
        {
            Saved.Home.Guide.GuideFinished.Remove(lesson);
            GuideSubSystem.Instance.CacheGuideFinished.Remove(lesson);
        }
    }

    [Option(ClimbTree, "显示猴子爬树")]
    public void ShowClimbTree() => Show(ClimbTreeModel.Instance, ClimbTreeModel.Instance.IsOpened(), UINameConst.UIClimbTreeMain);

    [Option(CoinRush, "金币rush改分", Saves = true)]
    public int AddCoinRushValue
    {
        get => CoinRushModel.Instance.CollectCoinCount;
        set
        {
            CoinRushModel.Instance.Record.CollectCoinCount = value;
            CoinRushModel.Instance.OnCollectCoin(new(0, default));
        }
    }

    [Option(CoinRush, "重置金币rush", Saves = true)]
    public void ResetCoinRush() => Forget(CoinRushModel.Instance.Record, CoinRushModel.Instance.UpdateActivityState);

    [Option(DailyRank, "刷新机器人时间")]
    public string UpdateTime => Race is { } race ? CommonUtils.FormatLongToTimeStr((long)(APIManager.Instance.GetServerTime() - race.UpdateTime)) : "0:0";

    [Option(DailyRank, "连赢次数", Saves = true)]
    public int WinCount { get => Saved.Home.DailyRankGroup.WinCount; set => Saved.Home.DailyRankGroup.WinCount = value; }

    [Option(DailyRank, "连输次数", Saves = true)]
    public int LostCount { get => Saved.Home.DailyRankGroup.LostCount; set => Saved.Home.DailyRankGroup.LostCount = value; }

    [Option(DailyRank, "当前分数", Saves = true)]
    public int CurScore { get => Race?.CurScore ?? 0; set => Race?.CurScore = value; }

    [Option(DailyRank, "当前难度id", Saves = true)]
    public int DifficultyId { get => Saved.Home.DailyRankGroup.DifficultyId; set => Saved.Home.DailyRankGroup.DifficultyId = value; }

    [Option(DailyRank, "机器人列表", Sort = -30)]
    public string RobotInfo => string.Join('\n', Race?.Robots.Select(static (robot, i) => $"I:{i} Name: {robot.RobotName} Score: {robot.CurScore}") ?? []);

    [Option(DailyRank, "重置每日排行", Saves = true)]
    public void RestDailyRank()
    {
        var group = Saved.Home.DailyRankGroup;
        group.DailyRanks.Clear();
        group.DefaultValues.Clear();
        (group.WinCount, group.DefaultValue, group.LostCount, group.DifficultyId) = (0, 0, 0, 0);
        DailyRankModel.Instance.UpdateActivityState();
    }

    [Option(DailyRank, "强制刷新机器人时间", Saves = true)]
    public void UpdateRobotTime() => DailyRankModel.Instance.UpdateRobotInfo(isMandatory: true);

    [Option(DogHope, "DogHope", Saves = true)]
    public int AddDogValue { get => DogHopModel.Instance.TotalScore; set => DogHopModel.Instance.AddScore(value); }

    [Option(DogHope, "DogHope")]
    public int CurIndex => DogHopModel.Instance.CurIndex;

    [Option(DogHope, "重置小狗", Saves = true)]
    public void ResetDogHope() => Forget(DogHopModel.Instance.Record, DogHopModel.Instance.UpdateActivityState);

    [Option(DogHope, "显示小狗")]
    public void ShowDogHope() => Show(DogHopModel.Instance, DogHopModel.Instance.IsOpened(), UINameConst.UIDogMain);

    [Option(Easter, "修改积分", Saves = true)]
    public int AddEasterValue { get => EasterModel.Instance.TotalScore; set => EasterModel.Instance.AddScore(value); }

    [Option(Easter, "清理复活节活动", Saves = true)]
    public void ClearEaster() => Forget(EasterModel.Instance.Record, EasterModel.Instance.UpdateActivityState);

    [Option(Easter, "清理复活节礼包", Saves = true)]
    public void ClearEasterPack()
    {
        HideDebugPanel();
        Saved.Home.EasterPack.Clear();
        DebugCmdExecute.ClearPopupInterval();
    }

    [Option(Easter, "结束页面")]
    public void UIEasterEnd() => UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterEnd, EasterModel.Instance.Record);

    [Option(Easter, "移除复活节物品", Saves = true)]
    public void RemoveEaster() => Array.ForEach(EasterModel.easterLines, Board.RePlaceAllItemByLine);

    [Option(Easter, "清理复活节礼包 ", Saves = true)]
    public void Clear() => Reset(EasterGiftModel.Instance.Record);

    [Option(GarageCleanup, "忽略物品")]
    public bool IsHaveAll { get => GarageCleanupModel.Instance.HasAll; set => GarageCleanupModel.Instance.HasAll = IsDebug && value; }

    [Option(GarageCleanup, "重置仓库整理", Saves = true)]
    public void RestGarageClean() => Forget(GarageCleanupModel.Instance.Record, GarageCleanupModel.Instance.UpdateActivityState);

    [Option(Mermaid, "增加分数")]
    public int AddMermaidStore { get; set; }

    [Option(Mermaid, "重置美人鱼", Saves = true)]
    public void RestMermaid()
    {
        // A visit takes over what was earned and mended in those before.
        Saved.Home.Mermaid.Clear();
        MermaidModel.Instance.UpdateActivityState();
        DebugCmdExecute.ClearPopupInterval();
        AreaId = Deco.World.DecoWorld.EventArea;
        ResetArea();
    }

    [Option(Mermaid, "增加分数", Saves = true)]
    public void AddMermaidPassStore() => MermaidModel.Instance.AddScore(AddMermaidStore);

    /// <summary>The last chest of the river, as if the last place had just been mended.</summary>
    [Option(Mermaid, "测试奖励", Saves = true)]
    public void PopReward()
    {
        var river = MermaidModel.Instance;
        if (river is not { GetStageRewards: [.., var chest], GetExchangeRewards: [.., var place] })
            return;
        river.Record.ExchangeCount = chest.ExchangeTimes - 1;
        foreach (var one in river.GetStageRewards)
            river.Record.ExchangeReward[one.Id] = true;
        river.Record.ExchangeReward.Remove(chest.Id);
        river.RecordExchange(place.RewardId);
        river.ClaimStateReward();
    }

    static StorageDailyRank? Race => DailyRankModel.Instance._curDailyRank;

    /// <summary>Makes an event one that the player has never seen. It still runs as long as the server says.</summary>
    void Forget(StorageBase record, Action readTimes)
    {
        HideDebugPanel();
        record.Clear();
        readTimes();
    }
}
