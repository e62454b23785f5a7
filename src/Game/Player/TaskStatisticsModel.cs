/// <summary>Counts what the player does, under a key for each list of goals.</summary>
public class TaskStatisticsModel : Singleton<TaskStatisticsModel>
{
    /// <summary>The kinds of action that goals count. The numbers are those of the tables.</summary>
    public enum CustomType
    {
        None, login, buyNormalNode, consumeEnergy, completeTask, buyFlashSale, buyEnergy, updateBildCD, getShopEnergyBox, purchase,
        mergeNum, dogReward, timeAcceleration, buyspecialNode, consumeDiamond, joinRank, continuousLogin, joinCleanGame, count,
    }

    static StorageDictionary<string, StorageTaskStatisticsDetailed> Records => Saved.Home.TaskStatistics.Statistics;

    /// <summary>Adds to a count. A visit counts once a day.</summary>
    public void AddStatistics(string key, CustomType kind, int amount)
    {
        var record = Records.GetOrAdd(key);
        if (kind == CustomType.continuousLogin)
        {
            var now = (long)(APIManager.Instance.GetServerTime() / 1000);
            if (Utils.IsSameDay(record.LoginTime, now))
                return;
            record.LoginTime = now;
        }
        record.Detailed[(int)kind] = record.Detailed.GetValueOrDefault((int)kind) + amount;
    }

    public int GetDetailedNum(string key, CustomType kind) => Records.GetValueOrDefault(key)?.Detailed.GetValueOrDefault((int)kind) ?? 0;

    /// <summary>Forgets all counts of a key.</summary>
    public void ClearStatistics(string key) => Records.Remove(key);
}
