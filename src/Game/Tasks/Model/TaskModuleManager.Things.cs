/// <summary>
/// What an order asks for and pays. A row's worth is shared among one to three things; each level of a line is worth twice
/// the one before it.
/// </summary>
public partial class TaskModuleManager
{
    /// <summary>Nothing is worth less.</summary>
    const int LeastWorth = 3;

    const int MostThings = 2;

    /// <summary>Whether one more order may ask for three things.</summary>
    public bool CanCreateTriItems() => CurTaskList.Count(static order => order.ItemIds.Count > MostThings) < Rules.GetTaskNum(Level)?.tritask_max_num;

    /// <summary>Somebody who has no order on the table; anybody if all have.</summary>
    public int RandomHeadIndex()
    {
        int[] all = [.. Written.taskHeadSpines.Select(static head => head.id)];
        int[] free = [.. all.Except(CurTaskList.Select(static order => order.HeadIndex))];
        return CommonUtils.RandomPickOne(free.Length > 0 ? free : all);
    }

    /// <summary>An order of this row for things of these lines.</summary>
    /// <param name="appointLine">The line of its first thing, if that is fixed.</param>
    /// <param name="shares">How the worth is to be parted among three things; drawn if it is left out.</param>
    internal StorageTaskItem? FillNormalItem(TableFreeNormalTask taskConfig, List<TableMergeLineWeight> unlockMergeLineWeights, TableMergeLineWeight? appointLine = null, int[]? shares = null)
    {
        var order = NewOrder(TaskType.Dynamic, taskConfig.id, IsCompleteAllNormalTask(), taskConfig.dogCookies, taskConfig.ishardTask);
        order.Assist = taskConfig.assist;
        if (shares != null || CanCreateTriItems() && CommonUtils.RateCheck(Pace?.tritask_weight ?? 0))
            FillThreeItem(order, taskConfig, unlockMergeLineWeights, appointLine, shares ?? DrawShares());
        else
            FillTwoItem(order, taskConfig, unlockMergeLineWeights, appointLine);
        return order.ItemIds.Count == 0 ? DynamicEasyTask() : Finish(order, isNormal: true);
    }

    StorageTaskItem FillSpecialItem(TableFreeSpecialTask taskConfig, TableMergeLineWeight mergeLine)
    {
        var order = NewOrder(TaskType.Special, taskConfig.id, IsCompleteAllSpecialTask(), taskConfig.dogCookies, taskConfig.ishardTask);
        AddThing(order, mergeLine, taskConfig.price);
        return Finish(order, isNormal: false);
    }

    /// <param name="isUsedUp">The list was gone through once, so that its ids are taken.</param>
    StorageTaskItem NewOrder(TaskType type, int row, bool isUsedUp, int dogCookies, int isHard) => new()
    {
        Id = isUsedUp ? NextId() : row,
        OrgId = row,
        HeadIndex = RandomHeadIndex(),
        Type = (int)type,
        DogCookiesNum = dogCookies,
        IsHard = isHard == 1,
    };

    StorageTaskItem Finish(StorageTaskItem order, bool isNormal)
    {
        FillReward(order, isNormal);
        ReportNews(order);
        CurTaskList.Add(order);
        Log.Info($"[Dynamic] {(isNormal ? order.IsHard ? "生成困难任务" : "生成普通任务" : "生成特殊任务")} {order.Id}\t items: {string.Join(' ', order.ItemIds)}\t type={order.RewardTypes[0]}\tnum={order.RewardNums[0]}");
        return order;
    }

    /// <summary>A thing for as much as possible, then one for what is left, of the same line now and then.</summary>
    void FillTwoItem(StorageTaskItem taskItem, TableFreeNormalTask taskConfig, List<TableMergeLineWeight> lines, TableMergeLineWeight? appointLine)
    {
        var (left, line) = (taskConfig.price, appointLine ?? RandomMergeLineWeight(lines));
        while (left >= LeastWorth && taskItem.ItemIds.Count < MostThings && line != null)
        {
            left -= AddThing(taskItem, line, left);
            if (left < LeastWorth)
                return;
            if (!StaysWith(line))
                line = RandomMergeLineWeight(lines, taskItem);
            else if (line.min_price / 100 > left)
                return;
        }
    }

    /// <summary>A thing for each share of the worth. The first line may come back.</summary>
    void FillThreeItem(StorageTaskItem taskItem, TableFreeNormalTask taskConfig, List<TableMergeLineWeight> lines, TableMergeLineWeight? appointLine, int[] shares)
    {
        var first = appointLine ?? RandomMergeLineWeight(lines);
        var line = first;
        foreach (var share in shares)
        {
            var part = (int)(share / 100f * taskConfig.price);
            if (line == null)
                return;
            if (part < LeastWorth)
                continue;
            AddThing(taskItem, line, part);
            line = StaysWith(line) ? first : RandomMergeLineWeight(lines, taskItem);
        }
    }

    static int[] DrawShares() => Rules._tritaskRate[Utils.RandomByWeight([.. Rules._tritaskRate.Select(static row => row.weight)])].rate;

    static bool StaysWith(TableMergeLineWeight line) => Chance.Range(1, 101) < line.repetitioin_rate;

    /// <summary>Asks for the thing of a line that comes nearest to a worth, and answers what it is worth itself.</summary>
    static int AddThing(StorageTaskItem order, TableMergeLineWeight line, int worth)
    {
        var first = line.lv1_price / 100f;
        var things = GameConfigManager.Instance.GetMergeLine(line.mergeline_id)!.output;
        var wanted = Math.Max(LevelWorth(line.min_price / line.lv1_price), LevelWorth(worth / first));
        var level = Math.Max(1, Math.Min(wanted, Math.Min(line.max_level, things.Length)));
        order.ItemIds.Add(things[level - 1]);
        order.ItemNums.Add(1);
        return (int)(Math.Pow(2, level - 1) * first);
    }

    /// <summary>The level that is worth so many first things. Rounded once on the way, so that 8 are exactly three doublings.</summary>
    static int LevelWorth(float times) => (int)(float)(Math.Log(times) / Math.Log(2)) + 1;

    /// <summary>Pays for all things in one kind. Who begins the list anew gets half.</summary>
    void FillReward(StorageTaskItem item, bool isNormal)
    {
        TableAdaptReward[] pay = [.. item.ItemIds.Select(Rules.GetAdaptReward).OfType<TableAdaptReward>()];
        var sum = pay.Sum(static row => row.reward_num);
        if (isNormal ? IsCompleteAllNormalTask() : IsCompleteAllSpecialTask())
            sum /= 2;
        item.RewardTypes.Add(pay.Select(static row => row.reward_type).FirstOrDefault(static type => type != 0, CoinReward));
        item.RewardNums.Add(Math.Max(1, sum));
    }
}
