/// <summary>What a tap on a producer costs and drops.</summary>
public partial class MergeManager
{
    public static int GetOutputAmount(TableMergeItem config) => WithBonus(config, config.output_amount);
    public static int GetMaxOutputAmount(TableMergeItem config) => WithBonus(config, config.max_output_amount);
    public static int GetTimeOutputAmount(TableMergeItem config) => WithBonus(config, config.time_output_amount);
    public static int GetTimeMaxOutputAmount(TableMergeItem config) => WithBonus(config, config.time_max_output_amount);

    /// <summary>Whether the frenzy is on and works on this producer.</summary>
    public static bool IsInFrenzy(TableMergeItem config) => config.energy_frenzy && EnergyTorrentModel.Instance.IsOpen();

    /// <summary>The energy that one tap takes; 0 for producers that take none.</summary>
    public static int GetProductCost(TableMergeItem config) =>
        Rules.IsEnergyProductItem(config) ? config.output_cost[1] * (IsInFrenzy(config) ? 2 : 1) : 0;

    /// <summary>Whether the player has the energy for a tap.</summary>
    public static bool CanPayProduct(TableMergeItem config) =>
        GetProductCost(config) is var cost
            && (cost < 1 || EnergyModel.Instance.IsEnergyUnlimited() || EnergyModel.Instance.EnergyNumber() >= cost);

    /// <summary>
    /// What the producer in a cell drops next: a fixed output of its round, then one of its line, then one that is overdue, then
    /// chance. In the frenzy it is the next of its line. 0 or less for nothing; nothing changes yet.
    /// </summary>
    public int ChooseOutput(int index)
    {
        if (GetBoardItem(index) is not { } item || Tables.GetItemConfig(item.Id) is not { } config || !Rules.IsCanProductItem(config))
            return 0;
        var id = GetLevelBoxOutputId(config, item);
        if (id == 0)
            id = GetMergeLineProductItemId(index);
        if (id == 0)
            id = GetDropIntervalOutputId(index);
        if (id == 0)
            id = Rules.GetOneOutput(config);
        if (id < 1)
            return id;
        if (Tables.GetItemConfig(id) is not { } output)
        {
            Log.Error($"The thing {item.Id} drops {id}, which no table knows.");
            return 0;
        }
        return IsInFrenzy(config) && output.next_level > 0 ? output.next_level : id;
    }

    /// <summary>The fixed output of the producer's line, unless the player's level is too low for it.</summary>
    public int GetMergeLineProductItemId(int index)
    {
        if (Tables.GetItemConfig(GetBoardItem(index)?.Id ?? 0) is not { } config)
            return 0;
        var id = Rules.GetMergeLineProductItemId(config.id, GetMergeLineProductCount(index));
        return id > 0 && !MergeConfigManager.IsAllowed(config, PlaceOf(id, config), ExperenceModel.Instance.GetLevel()) ? 0 : id;
    }

    /// <summary>What the producers of this one's line have dropped so far.</summary>
    public int GetMergeLineProductCount(int index) => storageBoard.LineProducts.GetValueOrDefault(Rules.GetMergeLineById(GetBoardItem(index)?.Id ?? 0));

    /// <summary>The output that did not come for too long, or 0.</summary>
    public int GetDropIntervalOutputId(int index)
    {
        if (GetBoardItem(index) is not { } item || Tables.GetItemConfig(item.Id) is not { Max_Drop_Interval.Length: > 0 } config)
            return 0;
        var level = ExperenceModel.Instance.GetLevel();
        foreach (var (output, missed) in item.DropIntervalDic)
        {
            // Newer tables may have taken it off the list. It would come for ever, as only what is on the list is counted anew.
            var place = Array.IndexOf(config.output, output);
            if (place >= 0 && place < config.Max_Drop_Interval.Length && config.Max_Drop_Interval[place] is > 0 and var most && missed >= most
                && MergeConfigManager.IsAllowed(config, place, level))
                return output;
        }
        return 0;
    }

    /// <summary>Counts one output of a producer.</summary>
    public void RecordProductInfo(int index, int productId, RefreshItemSource source)
    {
        if (GetBoardItem(index) is not { } item)
            return;
        if (source == RefreshItemSource.timeProduct)
        {
            item.TimeProductCount++;
            item.TimProductTime = Now;
            item.TimeStoreMax--;
        }
        else
        {
            item.ProductTime = Now;
            item.ProductCount++;
            item.StoreMax--;
        }
        if (Rules.GetMergeLineById(item.Id) is not 0 and var line)
            storageBoard.LineProducts[line] = storageBoard.LineProducts.GetValueOrDefault(line) + 1;
        if (source is not (RefreshItemSource.timeProduct or RefreshItemSource.exp))
            RecordDropInterval(item, productId);
    }

    static void RecordDropInterval(StorageMergeItem item, int productId)
    {
        if (Tables.GetItemConfig(item.Id) is not { } config)
            return;
        var chosen = ChosenOutput(config, productId);
        if (Array.IndexOf(config.output, chosen) < 0)
            return;
        for (var i = 0; i < config.output.Length; i++)
            if (config.output[i] != chosen && i < config.Max_Drop_Interval.Length && config.Max_Drop_Interval[i] > 0)
                item.DropIntervalDic[config.output[i]] = item.DropIntervalDic.GetValueOrDefault(config.output[i]) + 1;
        item.DropIntervalDic[chosen] = 0;
    }

    /// <summary>What a producer would have dropped without the frenzy, in which it drops the next thing of that line.</summary>
    static int ChosenOutput(TableMergeItem config, int productId) =>
        IsInFrenzy(config) && Tables.GetItemConfig(productId) is { pre_level: > 0 and var lower } && Array.IndexOf(config.output, lower) >= 0 ? lower : productId;

    static int GetLevelBoxOutputId(TableMergeItem config, StorageMergeItem item) =>
        item.ProductCount >= 0 && item.ProductCount < config.level_box_produce.Length ? config.level_box_produce[item.ProductCount] : 0;

    /// <summary>Where an output stands in the producer's list; the last place for one that is not in it.</summary>
    static int PlaceOf(int output, TableMergeItem config) => Array.IndexOf(config.output, output) is >= 0 and var place ? place : config.output.Length - 1;

    /// <summary>Plain producers give more to owners of the village card.</summary>
    static int WithBonus(TableMergeItem config, int amount) => config.type == (int)MergeItemType.item && MasterCardModel.Instance.IsBuyMasterCard
        ? (int)MathF.Ceiling((100 + MasterCardModel.Instance.GetProductAddPre()) * amount / 100f)
        : amount;
}
