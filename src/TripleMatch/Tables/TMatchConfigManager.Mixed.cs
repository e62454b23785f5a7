/*
 * Supplies levels that the tables lack. GetDynamicCfg looks in memory, then in the preferences,
 * and only then has Make roll a new level from a design row, either with a ready special heap or
 * through HeapMixer. The preferences also carry the planned difficulties, the last difficulty and
 * the turn of the special heaps from one level to the next, so making a level changes what later
 * ones become.
 */
namespace Quelmar.Config.TMatch;

/// <summary>Levels that nobody wrote down.</summary>
public sealed partial class TMatchConfigManager
{
    /// <summary>
    /// Both ids are reserved: GetLayout answers them with the mixed heaps before it looks at the
    /// table, so no table row should use them.
    /// </summary>
    public const int TMatchDynamicNormalLayoutId = int.MaxValue - 1;
    public const int TMatchDynamicEasyerLayoutId = int.MaxValue - 2;

    /// <summary>
    /// These texts name data on the player's device. Changing one, even its spelling, loses what
    /// was stored under it.
    /// </summary>
    const string TMatchCacheKeyDynamicCfg = "TMacthCacheDynamicCfg{0}";
    const string TMatchCacheKeyDynamicN = "TMatchCacheKeyDynamicN{0}";
    const string TMacthCacheKeyDynamicSpecialIndex = nameof(TMacthCacheKeyDynamicSpecialIndex);
    const string TMatchCacheKeyPreDifficult = nameof(TMatchCacheKeyPreDifficult);

    /// <summary>
    /// The order matters: DifficultyOf takes a stored number from Normal to Demon as a plan, and
    /// any other as none.
    /// </summary>
    const int Normal = 1, Hard = 2, Demon = 3;

    readonly Dictionary<int, TMacthDynamicCfg> dynamicCfgs = [];

    static Preferences Preferences => Runtime.Current.Preferences;

    /// <summary>The level as it was mixed for the player, or mixed now; null when the tables have nothing to mix it from.</summary>
    public TMacthDynamicCfg? GetDynamicCfg(int level)
    {
        if (dynamicCfgs.TryGetValue(level, out var known))
            return known;
        if (Kept(level) is { } kept)
            return dynamicCfgs[level] = kept;
        // A failure is not remembered, so the next call tries again.
        if (Make(level) is not { } made)
            return null;
        // Stored at once, so that a restart brings back the same level instead of a new roll. A
        // missing easier heap is left out of the text and reads back as null.
        Preferences.Set(Key(TMatchCacheKeyDynamicCfg, level), Json.Write(made, JsonStyle.SkipNull));
        return dynamicCfgs[level] = made;
    }

    /// <summary>Forgets a level that was won.</summary>
    public void DeleteDynamicCfgCache(int level) => Preferences.Delete(Key(TMatchCacheKeyDynamicCfg, level));

    /// <summary>What the last runs left of a level; null if there is none, or if its things are no longer there.</summary>
    TMacthDynamicCfg? Kept(int level)
    {
        var text = Preferences.GetText(Key(TMatchCacheKeyDynamicCfg, level));
        if (text == "")
            return null;
        try
        {
            var kept = Json.Read<TMacthDynamicCfg>(text);
            // The heaps are checked against the present items, since the tables may have changed
            // since the level was stored. Without an easier heap the normal one is checked twice,
            // so its absence is no fault.
            if (kept.Level.levelId == level && new[] { kept.NormalLayout, kept.easyerLayout ?? kept.NormalLayout }.All(heap => LayoutCheck.FaultsOf(heap, level, id => GetItem(id) != null).Count == 0))
                return kept;
            Log.Error("dynamicData inValid from local cache!");
        }
        catch (FormatException)
        {
            Log.Error("can not Deserialize dynamic cfg!");
        }
        // After either failure the caller mixes a new level, which overwrites the stored text.
        return null;
    }

    TMacthDynamicCfg? Make(int level)
    {
        // A level outside all ranges gets the last row: with rows for 1 to 50 and 51 to 100, level
        // 120 uses the second. Only an empty table gives null.
        if ((LayoutDesignList.FirstOrDefault(row => row.levelMin <= level && level <= row.levelMax) ?? LayoutDesignList.LastOrDefault()) is not { } design)
            return null;
        var difficulty = DifficultyOf(level, design);
        // Read before Special or Mix, since both overwrite it.
        var before = Preferences.GetInt(TMatchCacheKeyPreDifficult, Normal);
        // A roll from 1 to 100 against a percentage; 0 never gives a special heap. None follows
        // directly on a very hard level.
        var isSpecial = Chance.Range(1, 101) <= design.specialRatio && before != Demon;
        // Without a special heap for the player's group, the level is mixed after all.
        var heaps = (isSpecial ? Special() : null) ?? Mix(design, difficulty);
        return heaps is not var (normal, easier) ? null : new()
        {
            Level = new()
            {
                id = level,
                levelId = level,
                levelUserGroup = UsualGroup,
                layoutId = TMatchDynamicNormalLayoutId,
                reduceGradeThreshold = GlobalList is [var settings, ..] ? settings.MatchLeveReduceGradeThreshold : int.MaxValue,
                easierLayoutId = TMatchDynamicEasyerLayoutId,
            },
            NormalLayout = normal,
            easyerLayout = easier,
        };
    }

    /// <summary>How hard a level is. One that was not planned begins a stretch: some normal ones, a hard one and a very hard one.</summary>
    static int DifficultyOf(int level, LayoutDesign design)
    {
        if (Preferences.GetInt(Key(TMatchCacheKeyDynamicN, level)) is >= Normal and <= Demon and var planned)
            return planned;
        // If 3 is drawn at level 40, then 40 to 42 are stored as normal, 43 as hard and 44 as very
        // hard. Level 45 begins the next stretch.
        var normal = Chance.Range(design.difficultyValue[0], design.difficultyValue[1] + 1);
        for (var i = 0; i < normal + 2; i++)
            Preferences.Set(Key(TMatchCacheKeyDynamicN, level + i), i < normal ? Normal : i == normal ? Hard : Demon);
        return Normal;
    }

    /// <summary>The next of the heaps that somebody made for such levels; null if there is none for the player.</summary>
    (Layout Normal, Layout? Easier)? Special()
    {
        var heaps = LayoutList.Where(row => row.specialType == 1 && row.specialUserGroup?.Contains(GetGroupId()) == true).ToList();
        if (heaps.Count == 0)
            return null;
        var next = Preferences.GetInt(TMacthCacheKeyDynamicSpecialIndex);
        // Starts over past the end, also when the list has become shorter. With three heaps a
        // stored 3 becomes 0, and 1 is stored for the next turn.
        var heap = heaps[next < heaps.Count ? next : next = 0];
        Preferences.Set(TMacthCacheKeyDynamicSpecialIndex, next + 1);
        // The heap's own mark counts here, not the difficulty planned for the level.
        Preferences.Set(TMatchCacheKeyPreDifficult, heap.difficultyMark);
        return (heap, LayoutList.FirstOrDefault(row => row.id == heap.specialEasierLayoutId));
    }

    (Layout Normal, Layout? Easier)? Mix(LayoutDesign design, int difficulty)
    {
        Preferences.Set(TMatchCacheKeyPreDifficult, difficulty);
        // The player's group comes first, then the first row. With no rows at all, the factor 1
        // below leaves the drawn number of unwanted things unscaled.
        var group = LayoutGroupDesignList.FirstOrDefault(row => row.levelUserGroup == GetGroupId()) ?? LayoutGroupDesignList.FirstOrDefault();
        var first = TargetDesignList.FirstOrDefault(row => row.difficulty == difficulty);
        return new HeapMixer(ItemList, design, group ?? new() { untargetCntValue = 1 }, difficulty).Mix(first?.firstTargetLayer ?? []);
    }

    /// <summary>
    /// The invariant culture keeps a key the same when the device's language changes.
    /// </summary>
    static string Key(string format, int level) => string.Format(CultureInfo.InvariantCulture, format, level);
}
