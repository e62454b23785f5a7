namespace Activity.BattlePass.Model;

/// <summary>
/// The tasks that bring points. They are drawn anew each day; what was finished before is kept until the player collects it.
/// </summary>
public class BattlePassTaskModel : Singleton<BattlePassTaskModel>
{
    const int Challenges = 2;

    public StorageBattlePassTask? battlePassTask => Season.storageBattlePass?.BattlePassTask;

    static BattlePassModel Season => BattlePassModel.Instance;
    static BattlePassConfigManager Tables => BattlePassConfigManager.Instance;

    /// <summary>The player's next midnight by the server's clock, in seconds.</summary>
    static long Tomorrow => CommonUtils.GetMidnight((long)APIManager.Instance.GetServerTime(), 1) / 1000;

    /// <summary>Kinds of tasks that wait to be collected.</summary>
    public int GetCompleteNum() => battlePassTask?.CompleteDatas.Count ?? 0;

    /// <summary>The time until there are other tasks. Once it is over, they wait for the player in the village.</summary>
    public string GetActiveTime() => CommonUtils.FormatLongToTimeStr(Math.Max(0, (battlePassTask?.RefreshTime ?? 0) * 1000 - (long)APIManager.Instance.GetServerTime()));

    /// <summary>Draws the first tasks of a season.</summary>
    public void InitTask()
    {
        if (battlePassTask is { RefreshTime: 0 } tasks)
            Draw(tasks);
    }

    /// <summary>The player still has the tasks of another day: their midnight has passed, or it was set by a clock that was ahead.</summary>
    public bool IsRefreshDue => Season.IsOpened() && battlePassTask is { } tasks
        && tasks.RefreshTime - (long)APIManager.Instance.GetServerTime() / 1000 is <= 0 or > 2 * 86_400;

    /// <summary>Today's tasks are there, and there was no room to tell of them yet.</summary>
    public bool IsUntold { get; set; }

    /// <summary>Finished tasks wait since before the last drawing.</summary>
    public bool IsCollectLate => battlePassTask is { } tasks && tasks.RefreshTime != tasks.GetRewardTime;

    /// <summary>So they did when today's tasks were drawn.</summary>
    public bool WasCollectLate { get; private set; }

    /// <summary>Draws other tasks if another day has begun, and says whether it did.</summary>
    public bool Refresh()
    {
        if (!IsRefreshDue)
            return false;
        WasCollectLate = IsCollectLate;
        Draw(battlePassTask!);
        EventDispatcher.Instance.DispatchEvent(EventEnum.BATTLE_PASS_REFRESH);
        return true;
    }

    /// <summary>Turns finished tasks into points of the season, each once, and says how many.</summary>
    /// <param name="paid">How often each task was finished, as the player saw it. What came in since then waits for the next time.</param>
    public int Collect(IReadOnlyDictionary<int, int> paid)
    {
        if (!Season.IsOpened() || battlePassTask is not { } tasks)
            return 0;
        var score = 0;
        foreach (var (id, count) in paid)
        {
            var known = Math.Min(count, tasks.CompleteDatas.GetValueOrDefault(id));
            score += known * (Tables.GetTaskConfig(id)?.reward ?? 0);
            if (tasks.CompleteDatas.GetValueOrDefault(id) > known)
                tasks.CompleteDatas[id] -= known;
            else
                tasks.CompleteDatas.Remove(id);
            foreach (var task in tasks.DailyTask.TaskInfos.Concat(tasks.ChallengeTask.TaskInfos).Where(task => task.Id == id && task.IsComplete))
                task.IsShow = true;
            foreach (var task in tasks.FixationTask.TaskInfos.Where(task => task.Id == id))
                (task.IsComplete, task.CompleteNum) = (false, 0);
        }
        tasks.CompleteScore = Math.Max(0, tasks.CompleteScore - score);
        if (paid.Count > 0)
            tasks.GetRewardTime = tasks.RefreshTime;
        Season.AddScore(score);
        return score;
    }

    /// <summary>Lets the points count that were earned in a season and not collected before its end.</summary>
    public static void Settle(StorageBattlePass season)
    {
        season.ActivityScore += season.BattlePassTask.CompleteScore;
        season.BattlePassTask.CompleteScore = 0;
        // To empty what is empty counts as a change of the save, too.
        if (season.BattlePassTask.CompleteDatas.Count > 0)
            season.BattlePassTask.CompleteDatas.Clear();
    }

    static void Draw(StorageBattlePassTask tasks)
    {
        tasks.RefreshTime = Tomorrow;
        if (tasks.CompleteDatas.Count == 0)
            tasks.GetRewardTime = tasks.RefreshTime;
        Fill(tasks.DailyTask, Tables.Tasks.Where(static row => row.difficulty <= (int)DifficultyType.NormalHard).GroupBy(static row => row.type).SelectMany(DrawDaily));
        Fill(tasks.ChallengeTask, CommonUtils.ListRandom(Tables.GetTasksByDifficulty(DifficultyType.Challenge)).Take(Challenges));
        Fill(tasks.FixationTask, Tables.GetTasksByDifficulty(DifficultyType.Fixation).Take(1));
    }

    /// <summary>An easy, a middling and a hard task of a kind. Those that want something spent all want the same.</summary>
    static IEnumerable<TableBattlePassTask> DrawDaily(IGrouping<int, TableBattlePassTask> kind)
    {
        var rows = kind.ToList();
        if (kind.Key == (int)TaskType.Consume && CommonUtils.RandomPickOne(rows.FindAll(static row => row.difficulty == (int)DifficultyType.NormalEasy)) is { } first)
            rows.RemoveAll(row => row.mergeid != first.mergeid);
        return rows.GroupBy(static row => row.difficulty).OrderBy(static group => group.Key).Select(static group => CommonUtils.RandomPickOne(group.ToList())!);
    }

    static void Fill(StorageBattlePassTaskData list, IEnumerable<TableBattlePassTask> rows)
    {
        list.TaskInfos.Clear();
        list.TaskInfos.AddRange(rows.Select(static row => new StorageBattlePassTaskInfo { Id = row.id }));
    }

    /// <summary>Counts an action for the task that is always there, for those of the day, and once these are done for the first challenge.</summary>
    internal void TaskRefresh(BattlePassCounted done)
    {
        if (!Season.IsOpened() || battlePassTask is not { } tasks)
            return;
        foreach (var task in tasks.FixationTask.TaskInfos)
            TaskRefresh(tasks, task, done, isTold: true);
        var open = tasks.DailyTask.TaskInfos.FindAll(static task => !task.IsComplete);
        foreach (var task in open)
            TaskRefresh(tasks, task, done, isTold: task == open[0]);
        if (open.Count > 0 && open.TrueForAll(static task => task.IsComplete))
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpHardtaskPop, $"{tasks.ChallengeTask.TaskInfos.FirstOrDefault()?.Id}");
        if (open.Count == 0 && tasks.ChallengeTask.TaskInfos.Find(static task => !task.IsComplete) is { } challenge)
            TaskRefresh(tasks, challenge, done, isTold: true);
    }

    static void TaskRefresh(StorageBattlePassTask tasks, StorageBattlePassTaskInfo task, BattlePassCounted done, bool isTold)
    {
        if (Tables.GetTaskConfig(task.Id) is not { } row || row.type != (int)done.Task)
            return;
        var isAny = done.Task is TaskType.Serve or TaskType.MergerNum;
        if (!isAny && row.mergeid != done.Id)
            return;
        task.TotalNum = Math.Max(0, task.TotalNum + (isAny || done.Task == TaskType.MergerItem ? 1 : done.Count));
        task.IsComplete = task.TotalNum >= row.number;
        if (isTold && done.Count > 0)
            EventDispatcher.Instance.DispatchEvent(new BattlePassTaskProgressed(row, task.TotalNum));
        if (!task.IsComplete)
            return;
        if (row.difficulty == (int)DifficultyType.Fixation)
            task.TotalNum -= row.number;
        task.CompleteNum++;
        tasks.CompleteScore += row.reward;
        tasks.CompleteDatas[row.id] = tasks.CompleteDatas.GetValueOrDefault(row.id) + 1;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpTaskFinish, $"{row.id}", $"{task.TotalNum}");
    }
}
