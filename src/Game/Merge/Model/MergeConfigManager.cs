using System.Diagnostics.CodeAnalysis;

/// <summary>Answers the questions that the rules of the board ask about things. An unknown id answers false, 0 or null.</summary>
public class MergeConfigManager : Manager<MergeConfigManager>
{
    const string IconAtlas = "MergeIconAtlas";

    readonly HashSet<int> maxLevelIds = [];

    static GameConfigManager Tables => GameConfigManager.Instance;

    /// <summary>The picture of a thing.</summary>
    public Sprite? GetIcon(int id) => Tables.GetItemConfig(id) is { } config ? GetSprite(config.image) : null;

    /// <summary>A picture of the board's atlas by its name.</summary>
    public Sprite? GetSprite(string name) => Runtime.Current.Assets.Sprite($"{IconAtlas}/{name}");

    /// <summary>Notes which things are the last of their lines. The game does so once the tables are read.</summary>
    public void InitMaxLevelId()
    {
        maxLevelIds.Clear();
        foreach (var item in Tables.MergeItemList)
            if (item.next_level == -1)
                maxLevelIds.Add(item.id);
    }

    public bool IsMaxLevel(int id) => maxLevelIds.Contains(id);

    /// <summary>Whether two of this thing merge, or it is a tool that works on others.</summary>
    public bool IsCanMergeItem(int id) => Tables.GetItemConfig(id) is not { } config
        || config.next_level != -1
        || IsOmnipoten(id)
        || IsSplit(id);

    public bool IsCanProductItem([NotNullWhen(true)] TableMergeItem? config) =>
        config is { output.Length: > 0 } && Array.IndexOf(config.output, 0) < 0 && MergeManager.GetOutputAmount(config) > 0;

    public bool IsCanProductItem(int id) => IsCanProductItem(Tables.GetItemConfig(id));

    public bool IsEnergyProductItem([NotNullWhen(true)] TableMergeItem? config) => IsCanProductItem(config) && config.output_cost is [1, _, ..];

    public bool IsTimeProductItem([NotNullWhen(true)] TableMergeItem? config) => config?.timeOutput_cost is [2, _, ..];

    /// <summary>Whether it keeps charges.</summary>
    public bool IsStoreItem([NotNullWhen(true)] TableMergeItem? config) => config != null && MergeManager.GetMaxOutputAmount(config) > 0;

    public bool IsTimeStoreItem(TableMergeItem? config) => config?.time_max_output_amount > 0;

    public bool IsEnergyTorrentProduct(TableMergeItem? config) => config?.energy_frenzy == true;

    /// <summary>Whether a producer has lived all its rounds.</summary>
    /// <param name="checkOut">Asks as well that something comes after it.</param>
    public bool IsDeathProductItem(TableMergeItem? config, StorageMergeItem? item, bool checkOut = false) =>
        config is { onelife: > 0 }
            && item != null
            && (!checkOut || config.out_death != 0)
            && item.ProductWheel >= config.onelife;

    public bool IsDeathBoxItem(TableMergeItem? config, StorageMergeItem? item) =>
        config?.type == (int)MergeItemType.box && IsDeathProductItem(config, item);

    public ActiveCostType GetActiveCostType(TableMergeItem? config) => config?.active_cost is [var kind, _, ..] ? (ActiveCostType)kind : ActiveCostType.none;
    public ActiveCostType GetActiveCostType(int id) => GetActiveCostType(Tables.GetItemConfig(id));

    public bool IsOpenRvSpeedUp(int id) => Tables.GetItemConfig(id)?.rv_speedup == true;

    /// <summary>Whether a badge marks it as finished.</summary>
    public bool IsCanShowStar(TableMergeItem? config) =>
        config is { next_level: <= 0 } && ((MergeItemType)config.type == MergeItemType.item || BoardThings.Instance.Of(config) is { HasStar: true }) && !IsCanProductItem(config);

    /// <summary>Whether a tool can raise it by a level.</summary>
    public bool IsCanOmnipoten(TableMergeItem? config) =>
        (MergeItemType)(config?.type ?? 0) is MergeItemType.item or MergeItemType.diamonds or MergeItemType.energy or MergeItemType.decoCoin or MergeItemType.exp;

    /// <summary>Whether a tool can split it.</summary>
    public bool IsCanSplit(int id) =>
        Tables.GetItemConfig(id) is { level: >= 2, type: (int)MergeItemType.item or (int)MergeItemType.timeBooster };

    /// <summary>What the player gets who uses it; none for what stands for no resource.</summary>
    public static UserData.ResourceId ResourceOf(TableMergeItem? config) => (MergeItemType)(config?.type ?? 0) switch
    {
        MergeItemType.diamonds => UserData.ResourceId.Diamond,
        MergeItemType.energy => UserData.ResourceId.Energy,
        MergeItemType.decoCoin => UserData.ResourceId.Coin,
        MergeItemType.exp => UserData.ResourceId.Exp,
        _ => UserData.ResourceId.None,
    };

    public bool IsOmnipoten(int id) => GetItemType(id) == MergeItemType.universal;
    public bool IsSplit(int id) => GetItemType(id) == MergeItemType.split;
    public bool IsMaxEnergy(TableMergeItem? config) => config is { type: (int)MergeItemType.energy, next_level: -1 };
    public int GetItemLevel(int id) => Tables.GetItemConfig(id)?.level ?? -1;
    public MergeItemType GetItemType(int id) => (MergeItemType)(Tables.GetItemConfig(id)?.type ?? 0);

    /// <summary>The thing two of which make this one.</summary>
    public TableMergeItem? GetLastLevelItemConfig(int id) => First(Tables.MergeItemList, item => item.next_level == id);

    public TableMergeItem? GetXpItem(int level) => First(Tables.MergeItemList, item => item.type == (int)MergeItemType.exp && item.level == level);

    /// <summary>The first thing of a kind that becomes this one; -1 asks for the last of a line.</summary>
    public TableMergeItem? GetLevelItem(MergeItemType type, int nextLevel) =>
        First(Tables.MergeItemList, item => item.type == (int)type && item.next_level == nextLevel);

    /// <summary>The line that a thing belongs to.</summary>
    public TableMergeLine? GetMergeLine(int id) => First(Tables.MergeLineList, line => Array.IndexOf(line.output, id) >= 0);
    public int GetMergeLineById(int id) => GetMergeLine(id)?.id ?? 0;

    /// <summary>What a producer's line drops as its first outputs, in order; 0 once they are used up.</summary>
    /// <param name="count">Outputs of the line so far.</param>
    public int GetMergeLineProductItemId(int id, int count)
    {
        if (GetMergeLine(id) is not { presetDropQueue: { Length: > 0 } first } line || count < 0)
            return 0;
        return count < first.Length ? first[count]
            : count - first.Length < line.presetDropQueue1.Length ? line.presetDropQueue1[count - first.Length]
            : 0;
    }

    /// <summary>The things that can drop the first thing of this thing's line, or turn into that.</summary>
    public List<TableMergeItem> GetProductParent(int id)
    {
        if (Tables.GetItemConfig(id) is not { } config || Tables.GetMergeLine(config.in_line) is not { output.Length: > 0 } line)
            return [];
        var first = line.output.Min();
        return [.. Tables.MergeItemList.Where(item => Array.IndexOf(item.output, first) >= 0 || item.out_death == first)];
    }

    public bool IsHaveGalleryAwards(int id) => Tables.GetItemConfig(id) is { gallery_award.Length: 2 } config && Tables.GetMergeLine(config.in_line) != null;

    /// <summary>Draws an output among those that the player's level allows; -1 when it allows none.</summary>
    public int GetOneOutput(TableMergeItem config)
    {
        var level = ExperenceModel.Instance.GetLevel();
        int[] weights = [.. config.power.Select((weight, output) => IsAllowed(config, output, level) ? weight : 0)];
        return Utils.PickIndex(weights) is >= 0 and var index ? config.output[index] : -1;
    }

    /// <summary>Draws what a producer drops by itself.</summary>
    public int GetOneTimeOutput(TableMergeItem config) =>
        Utils.PickIndex(config.timeOutputPower) is var index and >= 0 && index < config.timeOutput.Length ? config.timeOutput[index] : -1;

    /// <summary>Whether the player's level allows an output. Limits count only when there is one for each output.</summary>
    internal static bool IsAllowed(TableMergeItem config, int output, int level) =>
        config.outputLimit.Length == 0 || config.outputLimit.Length != config.output.Length || level >= config.outputLimit[output];

    /// <summary>The first row that matches, in the order of the table.</summary>
    static T? First<T>(IReadOnlyList<T> rows, Predicate<T> matches) where T : class
    {
        for (var i = 0; i < rows.Count; i++)
            if (matches(rows[i]))
                return rows[i];
        return null;
    }
}
