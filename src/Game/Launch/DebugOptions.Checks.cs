using Willowmend.Testers;

/// <summary>Looks for things in the loaded tables that do not exist, and for lists that do not match. Every fault is a line of the log.</summary>
public sealed partial class DebugOptions
{
    static GameConfigManager Things => GameConfigManager.Instance;

    [Option(Merge, "效验任务mergeId", Sort = 120)]
    public void CheckGuideMergeId()
    {
        Check("每日任务 检测开始", "每日任务 检测结束", TaskConfigManager.Instance.taskList.SelectMany(static row =>
            ChainFaults(row.id, "free", row.free_itemId, row.free_itemNum).Concat(ChainFaults(row.id, "pay", row.pay_itemId, row.pay_itemNum))));
        Check("随机任务 检测开始", "随机任务 检测结束", TaskConfigManager.Instance.randomTask.SelectMany(static row => OrderFaults(row.id, row.itemId, row.itemNum)));
        Check("简单任务 检测开始", "简单任务 检测结束", TaskConfigManager.Instance.easyTaskList.SelectMany(static row => OrderFaults(row.id, row.itemId, row.itemNum)));
        Check("闪购奖励 检测开始", "闪购奖励 检测结束", AdConfigHandle.Rows<FlashSale>().SelectMany(static row => Unknown(row.GemItem).Select(id => $"tableId {row.Id} mergeItem null ID: {id}")
            .Concat(If(row.GemItem.Length != row.GmeWighht.Length, $"tableId {row.Id} GemItem != GemWight: table.GemItem.Count:{row.GemItem.Length} table.GmeWighht.Count :{row.GmeWighht.Length}"))
            .Concat(If(row.GemItem.Length != row.GemPrice.Length, $"tableId {row.Id} GemItem != GemPrice:  table.GemItem.Count{row.GemItem.Length} table.GemPrice.Count:{row.GemPrice.Length}"))));
        Check("闪购礼包 检测开始", "闪购礼包 检测结束", AdConfigHandle.Rows<TaskAssist>().SelectMany(static row => Unknown(row.Content).Select(id => $"tableId {row.Id}reward error {id}")));
        Check("神秘礼物 检测开始", "神秘礼物 检测结束", AdConfigHandle.Rows<MysteryGift>().SelectMany(static row => ((int[][])[row.Reward1, row.Reward2, row.Reward3, row.Reward4])
            .SelectMany((ids, place) => Unknown(ids).Select(id => $"tableId {row.Id}Reward{place + 1} error {id}"))));
    }

    [Option(Merge, "效验Merge表", Sort = 120)]
    public void CheckMergeId()
    {
        Check("初始棋盘 检测开始", "初始棋盘 检测结束", Things.BoardGridList.SelectMany(static row => Unknown([row.itemId], least: 1).Select(id => $"tableId {row.id} error {id}")));
        Check("产出对象 检测开始", "产出对象 检测结束", Things.MergeItemList.SelectMany(static row => Unknown(row.output, least: 1).Select(id => $"tableId {row.id} error {id}")));
        Check("产出权重 检测开始", "产出权重 检测结束", Things.MergeItemList.SelectMany(static row =>
            If(Differ(row.output, row.power), $"tableId {row.id} error table.output.Length!=table.power.Length")));
        Check("时间产出对象 检测开始", "时间产出对象 检测结束", Things.MergeItemList.SelectMany(static row => Unknown(row.timeOutput, least: 1).Select(id => $"tableId {row.id} error {id}")));
        Check("时间产出权重 检测开始", "时间产出权重 检测结束", Things.MergeItemList.SelectMany(static row =>
            If(Differ(row.timeOutput, row.timeOutputPower), $"tableId {row.id} error table.timeOutput.Length!=table.timeOutputPower.Length")));
        Check("合成链 检测开始", "合成链 检测结束", Things.MergeLineList.SelectMany(static row => Unknown(row.output, least: 1).Select(id => $"tableId {row.id}output error {id}"))
            .Concat(Things.MergeLineList.SelectMany(static row => Unknown(row.presetDropQueue, least: 1).Select(id => $"tableId {row.id}presetDropQueue error {id}"))));
    }

    [Option(Merge, "效验装修表", Sort = 120)]
    public void CheckDeco() => Check("开始效验 Node 表", " Node 表 检测结束", DecorationConfigManager.Instance.nodeConfigs.SelectMany(static row =>
        If(row.rewardNumber.Length != row.rewardId.Length, $"tableId {row.id} node.rewardId.Length!=node.rewardNumber.Length  ")
            .Concat(Unknown(row.rewardId, least: 1).Select(id => $"tableId {row.id}node item err {id}"))));

    [Option(Merge, "效验RVRES表", Sort = 120)]
    public void CheckRVRES() => Check("开始效验 rVshopResources 表", " rVshopResources 表 检测结束", AdConfigHandle.Rows<RVshopResource>().SelectMany(static row =>
        If(row.RewardID.Length != row.Amount.Length, $" rVshopResources 表数量 不相等{row.Id}").Concat(Unknown(row.RewardID, least: 1).Select(id => $"tableId {row.Id}node item err {id}"))));

    [Option(Decoration, "校验Days表")]
    public void CheckDays() => Check("校验Days表开始------", "校验Days表结束------", DaysManager.DaysConfigs.SelectMany(static row =>
        If(row.rewardId.Length != row.rewardIndex.Length, $"table id ={row.id}  day.rewardIndex.Length!=day.rewardId.Length")
            .Concat(If(row.rewardNum.Length != row.rewardIndex.Length, $"table id ={row.id}  day.rewardIndex.Length!=day.rewardNum.Length"))
            .Concat(If(row.rewardNum.Length != row.rewardId.Length, $"table id ={row.id}  day.rewardId.Length!=day.rewardNum.Length"))
            .Concat(row.rewardId.SelectMany(static ids => ids.Split(';')).Where(static id => !int.TryParse(id, CultureInfo.InvariantCulture, out var number) || Things.GetItemConfig(number) == null)
                .Select(id => $"table id ={row.id}  reward id err --->{id}"))));

    static void Check(string begin, string end, IEnumerable<string> faults)
    {
        Log.Info(begin);
        foreach (var fault in faults)
            Log.Error(fault);
        Log.Info(end);
    }

    /// <summary>The chain asks for things only, so a resource is a fault there.</summary>
    static IEnumerable<string> ChainFaults(int row, string label, int[]? ids, int[]? counts) =>
        ids == null || counts == null ? [$"tableId: {row}\t type: {label}\t itemid itemnum null"]
        : ids.Length != counts.Length ? [$"tableId: {row}\t type: {label}\t itemid itemnum num error"]
        : ids.Where(static id => Things.GetItemConfig(id) == null).Select(id => $"tableId {row}\t type: {label}\t mergeItem null ID: {id}");

    static IEnumerable<string> OrderFaults(int row, int[] ids, int[] counts) =>
        If(ids.Length != counts.Length, $"tableId: {row}\t type: \t itemid itemnum num error").Concat(Unknown(ids).Select(id => $"tableId {row}reward error {id}"));

    static IEnumerable<string> If(bool isFault, string text) => isFault ? [text] : [];

    static bool Differ(int[]? one, int[]? other) => one is { Length: > 0 } && other is { Length: > 0 } && one.Length != other.Length;

    /// <summary>Those of the ids, from a least one on, that are neither a resource nor a thing.</summary>
    static IEnumerable<int> Unknown(int[]? ids, int least = int.MinValue) => (ids ?? []).Where(id => id >= least && !IsKnown(id));

    static bool IsKnown(int id) => UserData.Instance.IsResource(id) || Things.GetItemConfig(id) != null;
}
