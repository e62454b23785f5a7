/*
 * Checks the levels that the config manager mixes by itself from design tables and dice. Use
 * writes the tables, and a Dice put into Runtime.Random fixes the draws where a test needs exact
 * results. A mixed level is kept in the preferences, so StartAgain can throw the manager away and
 * show what outlives it. The other tests cover the order of difficulties, special layouts, the
 * easier heap after losses and tables with too few things.
 */
using System.Text.Json.Nodes;

namespace TMatch.Tests.Tables;

/// <summary>Levels that nobody wrote down.</summary>
public sealed class MixedLevelTests : RuntimeTest
{
    static TMatchConfigManager Config => TMatchConfigManager.Instance;

    /// <summary>Sixteen things in four themes, of four colours, in two sizes.</summary>
    static string Things(int count = 16) => string.Join(",", Enumerable.Range(0, count).Select(i =>
        $$"""{"id":{{i + 1}},"layer":{{i % 2 + 1}},"themeId":{{i / 4}},"{{new[] { "isRed", "isBlue", "isPink", "isGreen" }[i % 4]}}":1}"""));

    /// <summary>
    /// Bounds that are equal, such as difficultyValue [2,2], leave the dice no choice. The special
    /// layouts are meant for user group 100, the same as levelUserGroup here. A specialRatio of 0
    /// is never reached by a draw from 1 to 100, and one of 100 always is.
    /// </summary>
    static void Use(string things, int specialRatio = 0, string layouts = "") => MatchDocument.Use(
        ("item", things),
        ("layout", layouts),
        ("global", """{"MatchLeveReduceGradeThreshold":2}"""),
        ("layoutdesign", $$"""
            {"levelMin":1,"levelMax":1000,"specialRatio":{{specialRatio}},"difficultyValue":[2,2],"targetCntMin":6,"targetCntMax":9,
             "targetTypeNormal":[1,1],"targetTypeHard":[1,1],"targetTypeDemon":[1,1],"untargetTypeNormal":[3,4],"untargetTypeHard":[4,4],"untargetTypeDemon":[5,5],
             "untargetCntNormal":[20,24],"untargetCntHard":[24,24],"untargetCntDemon":[30,30],
             "untargetNormalLower":0.5,"untargetHardLower":0.5,"untargetDemonLower":0.5,"timeNormal":2,"timeHard":2,"timeDemon":2}
            """),
        ("layoutgroupdesign", """{"levelUserGroup":100,"untargetCntValue":1,"garbleNormalValue":0.5,"garbleHardValue":0.5,"garbleDemonValue":0.5}"""),
        ("targetdesign", """{"difficulty":1,"firstTargetLayer":[2]},{"difficulty":3,"firstTargetLayer":[2]}"""));

    [Fact]
    public void The_same_dice_make_the_same_level()
    {
        Use(Things());
        // Two normal levels; no special one; thing 4, then 3 of its theme; one more with the colour of 4, the second there is;
        // 6, 8 and 7 of them; 4 other kinds, together 22.
        var dice = new Dice(2, 50, 1, 2, 1, 1, 1, 6, 8, 7, 4, 22);
        Runtime.Random = dice;

        var heap = Config.GetLayout(40, Config.GetLevel(40)!.layoutId)!;

        // The "0-7" stands for the eight things in layer 2 (2, 4, 6 and so on), where 1 picks
        // thing 4. The next "0-2" is for 1, 2 and 3 of its theme, where 2 picks 3, and the later
        // one for 8, 12 and 16 of its colour, where 1 picks 12. The twelve falls are used up after
        // "20-24", so the last eight draws get their lowest number.
        Assert.Equal("2-2 1-100 0-7 0-2 1-1 1-4 0-2 6-9 6-9 6-9 3-4 20-24 0-1 0-1 0-1 0-0 0-2 0-1 0-2 0-0", string.Join(" ", dice.Asked));
        Assert.Equal([4, 3, 12], heap.targetItemId);
        // The falls 6, 8 and 7 go to the nearest multiple of three: 6, 9 and 6.
        Assert.Equal([6, 9, 6], heap.targetItemCnt);
        Assert.Equal([12, 9, 6, 3], heap.normalItemCnt!);
        Assert.Equal((1, 1, 105), (heap.levelType, heap.difficultyMark, heap.levelTimes));
        Assert.Null(heap.randomItemId);
    }

    [Fact]
    public void A_level_stays_the_same_until_it_is_won()
    {
        Use(Things());
        var wanted = Config.GetDynamicCfg(40)!.NormalLayout.targetItemId;
        var kept = JsonNode.Parse(Runtime.Preferences.GetText("TMacthCacheDynamicCfg40"))!;
        // Ordinal order puts capitals first, which is why easyerLayout comes last.
        Assert.Equal(["Level", "NormalLayout", "easyerLayout"], kept.AsObject().Select(member => member.Key).Order(StringComparer.Ordinal));
        Assert.Null(kept["NormalLayout"]!["randomItemId"]);

        StartAgain(Things());
        Assert.Equal(wanted, Config.GetDynamicCfg(40)!.NormalLayout.targetItemId);
        // Dice that were never asked show that the level came out of the preferences and was not
        // mixed again. The cast relies on StartAgain having put Dice in place.
        Assert.Empty(((Dice)Runtime.Random).Asked);

        // The comma in the searched text keeps id 1 from also matching 12. With one wanted item
        // gone from the table, the kept level no longer holds, so it is dropped with a complaint
        // and mixed anew.
        StartAgain(Things().Replace($"\"id\":{wanted[0]},", "\"id\":99,", StringComparison.Ordinal));
        Assert.DoesNotContain(wanted[0], Config.GetDynamicCfg(40)!.NormalLayout.targetItemId);
        Assert.Equal("dynamicData inValid from local cache!", Assert.Single(Complaints));

        // Text that breaks off cannot be read back; it is logged as the second complaint, and a
        // level is still delivered.
        Runtime.Preferences.Set("TMacthCacheDynamicCfg40", "{\"Level\":");
        StartAgain(Things());
        Assert.NotNull(Config.GetLevel(40));
        Assert.Equal("can not Deserialize dynamic cfg!", Complaints[1]);
        Complaints.Clear();

        Config.DeleteDynamicCfgCache(40);
        Assert.False(Runtime.Preferences.Has("TMacthCacheDynamicCfg40"));
    }

    [Fact]
    public void Whoever_has_lost_a_level_twice_finds_an_easier_heap()
    {
        Secrets.Use(null, mayMake: true);
        new StorageSubSystem().Init();
        Use(Things());
        Saved.TMatch.MainLevel = 40;
        // The global table sets the threshold to 2, so one loss still gives the normal heap and
        // the second brings the easier one.
        foreach (var (losses, heap) in (ReadOnlySpan<(int, int)>)[(1, TMatchConfigManager.TMatchDynamicNormalLayoutId), (2, TMatchConfigManager.TMatchDynamicEasyerLayoutId)])
        {
            Saved.TMatch.MainLevelFailCnt = losses;
            Assert.Equal(heap, TMatchModel.Instance.NextLevel().layoutCfg.id);
        }
    }

    [Fact]
    public void Normal_levels_are_followed_by_a_hard_and_a_very_hard_one()
    {
        Use(Things(40));
        Runtime.Random = new Dice();

        // The empty Dice always give the lowest number. Two normal levels, then one hard and one
        // very hard, make a round of four, so level 44 is normal again.
        Assert.Equal([1, 1, 2, 3, 1], Enumerable.Range(40, 5).Select(Config.GetDifficulty));
        var heap = Config.GetDynamicCfg(43)!.NormalLayout;
        // Five other kinds are asked for at this difficulty: three are normal items, and two
        // become random ones.
        Assert.Equal([12, 9, 6], heap.normalItemCnt!);
        Assert.Equal((2, 2, 2), (heap.levelType, heap.randomItemIdCntMin, heap.randomItemIdCntMax));
        Assert.Equal([3, 3], heap.randomItemCnt!);
    }

    [Fact]
    public void Special_heaps_take_turns_but_never_follow_a_very_hard_level()
    {
        const string heap = """{"id":ID,"specialType":1,"specialUserGroup":[100],"specialEasierLayoutId":1,"difficultyMark":1,"targetItemId":[1],"targetItemCnt":[3]}""";
        Use(Things(), specialRatio: 100, string.Join(",", new[] { "1", "2", "3" }.Select(id => heap.Replace("ID", id, StringComparison.Ordinal))));

        // Three special layouts fit, so the fourth level starts again with the first.
        Assert.Equal([1, 2, 3, 1], Enumerable.Range(40, 4).Select(level => Config.GetDynamicCfg(level)!.NormalLayout.id));
        // A remembered difficulty of 3 rules out a special heap for the next level, although the
        // ratio would always allow one.
        Runtime.Preferences.Set("TMatchCacheKeyPreDifficult", 3);
        Assert.Equal(TMatchConfigManager.TMatchDynamicNormalLayoutId, Config.GetDynamicCfg(50)!.NormalLayout.id);
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(1, 1)]
    [InlineData(4, 3)]
    public void Few_things_make_a_small_heap_or_none(int things, int? wanted)
    {
        Use(Things(things));

        // Eight levels go twice through the round of two normal, one hard and one very hard level.
        // Four things are enough for the usual three wanted kinds, one thing gives one, and none
        // gives no level at all.
        for (var level = 1; level < 9; level++)
            Assert.Equal(wanted, Config.GetDynamicCfg(level)?.NormalLayout.targetItemId.Length);
    }

    void StartAgain(string things)
    {
        // The old manager has to go first, or Use would load the tables into it and its memory
        // would hide what the preferences hold. The new Dice come last and start with nothing
        // asked.
        Config.Object.DestroyNow();
        Use(things);
        Runtime.Random = new Dice();
    }
}
