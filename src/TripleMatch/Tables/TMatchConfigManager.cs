using Quelmar.Config.WeeklyChallenge;

namespace Quelmar.Config.TMatch;

/// <summary>The levels, heaps, things and prizes of this game. What no row has reads null.</summary>
public sealed partial class TMatchConfigManager : Manager<TMatchConfigManager>
{
    const int UsualGroup = 100;

    readonly TableBook tables = new TableBook()
        .Add<Layout>().Add<StarChest>().Add<LevelChest>().Add<Global>().Add<GlobalReward>().Add<Level>().Add<Item>().Add<LayoutDesign>()
        .Add<LayoutGroupDesign>().Add<TargetDesign>().Add<Revive>().Add<GlodenHatter>().Add<ShopConfig>().Add<WeeklyChallenge>()
        .Add<WeeklyChallengeNew>().Add<WeeklyChallengeReward>();

    int? group;

    public enum ItemColor { None, Red, Purple, White, Orange, Yellow, Green, Brown, Blue, Black, Pink }

    /// <summary>The tables in use were given to <see cref="InitConfig"/>, and did not come with the game.</summary>
    public bool ConfigFromRemote { get; private set; }

    public IReadOnlyList<Layout> LayoutList => GetConfig<Layout>();
    public IReadOnlyList<StarChest> StarChestList => GetConfig<StarChest>();
    public IReadOnlyList<LevelChest> LevelChestList => GetConfig<LevelChest>();

    /// <summary>The settings are the first row.</summary>
    public IReadOnlyList<Global> GlobalList => GetConfig<Global>();
    public IReadOnlyList<GlobalReward> GlobalRewardList => GetConfig<GlobalReward>();
    public IReadOnlyList<Level> LevelList => GetConfig<Level>();
    public IReadOnlyList<Item> ItemList => GetConfig<Item>();
    public IReadOnlyList<LayoutDesign> LayoutDesignList => GetConfig<LayoutDesign>();
    public IReadOnlyList<LayoutGroupDesign> LayoutGroupDesignList => GetConfig<LayoutGroupDesign>();
    public IReadOnlyList<TargetDesign> TargetDesignList => GetConfig<TargetDesign>();
    public IReadOnlyList<Revive> ReviveList => GetConfig<Revive>();
    public IReadOnlyList<GlodenHatter> GlodenHatterList => GetConfig<GlodenHatter>();
    public IReadOnlyList<ShopConfig> ShopConfigList => GetConfig<ShopConfig>();
    public IReadOnlyList<WeeklyChallenge> WeeklyChallengeList => GetConfig<WeeklyChallenge>();
    public IReadOnlyList<WeeklyChallengeNew> WeeklyChallengeNewList => GetConfig<WeeklyChallengeNew>();
    public IReadOnlyList<WeeklyChallengeReward> WeeklyChallengeRewardList => GetConfig<WeeklyChallengeReward>();

    /// <summary>Reads all tables from a document that holds every one of them, else from the one that ships with the game.</summary>
    public void InitConfig(string? configJson = null) => ConfigFromRemote = tables.Use(configJson, "Configs/TMatch/match");

    public bool CheckTable(TableDocument table) => tables.IsIn(table);

    public IReadOnlyList<T> GetConfig<T>() where T : TableBase => tables.Rows<T>() ?? [];

    /// <summary>Whose levels the player gets. It stays the same until the program ends.</summary>
    public int GetGroupId() => group ??=
        TMatchLevelConfigManager.Instance.GetConfig<Mapping>(CacheOperate.None, -1) is [var first, ..] ? first.LevelUserGroup : UsualGroup;

    /// <summary>The level as it is written down for the player, or mixed anew; null when there is nothing to mix it from.</summary>
    public Level? GetLevel(int levelId) => WrittenLevel(levelId) ?? GetDynamicCfg(levelId)?.Level;

    /// <summary>True for levels that nobody wrote down for the player.</summary>
    public bool isDynamicCfg(int levelId) => WrittenLevel(levelId) == null;

    /// <summary>A heap by its id. Two ids stand for the heaps that were mixed for this level.</summary>
    public Layout? GetLayout(int levelId, int layoutId) => layoutId switch
    {
        TMatchDynamicNormalLayoutId => GetDynamicCfg(levelId)?.NormalLayout,
        TMatchDynamicEasyerLayoutId => GetDynamicCfg(levelId)?.easyerLayout,
        _ => LayoutList.FirstOrDefault(row => row.id == layoutId),
    };

    /// <summary>1 normal, 2 hard, 3 very hard.</summary>
    public int GetDifficulty(int levelId) => GetLevel(levelId) is { } level && GetLayout(levelId, level.layoutId) is { } heap ? heap.difficultyMark : 1;

    public Item? GetItem(int id) => ItemList.FirstOrDefault(row => row.id == id);
    public Item? GetItemByBoosterId(int boosterId) => ItemList.FirstOrDefault(row => row.boosterId == boosterId);

    /// <summary>What going on costs after so many times in one level.</summary>
    /// <param name="type">1 for more time, 2 for more room.</param>
    public Revive? GetRevive(int type, int times) => ReviveList.LastOrDefault(row => row.type == type && row.times <= times);

    public GlodenHatter? GetGlodenHatterByTimes(int times) => GlodenHatterList.LastOrDefault(row => row.times <= times);

    public WeeklyChallenge? GetWeeklyChallenge(int week) => WeeklyChallengeList.FirstOrDefault(row => row.week == week);

    public List<WeeklyChallengeReward> GetWeeklyChallengeRewards(int week) => GetWeeklyChallenge(week) is not { } challenge ? []
        : [.. WeeklyChallengeRewardList.Where(row => row.RewardGroup == challenge.rewardGroup)];

    /// <summary>The week of a moment in Unix milliseconds; 1 outside the schedule.</summary>
    public int GetSuitableWeekId(long timestamp) => FindWeek(timestamp)?.week ?? 1;

    /// <summary>The week in which a moment lies, in Unix milliseconds; null outside the schedule.</summary>
    public static EventWeeklyChallenge? FindWeek(long timestamp) => WeeklyChallengeConfigManager.Instance.EventWeeklyChallengeList
        .FirstOrDefault(row => row.starTimeSec.ToLong() <= timestamp && timestamp < row.endTimeSec.ToLong());

    /// <summary>The chest after so many others. After the last comes the first again.</summary>
    public LevelChest? GetLevelChestReward(int index) => Around(LevelChestList, index);

    /// <inheritdoc cref="GetLevelChestReward"/>
    public StarChest? GetStarChestReward(int index) => Around(StarChestList, index);

    static T? Around<T>(IReadOnlyList<T> rows, int index) where T : class => rows.Count == 0 ? null : rows[(index % rows.Count + rows.Count) % rows.Count];

    Level? WrittenLevel(int levelId) => LevelList.FirstOrDefault(row => row.levelId == levelId && row.levelUserGroup == GetGroupId());
}
