/*
 * Loads the built tables and walks through a thousand levels from the first one that isDynamicCfg
 * accepts, checking that the normal heap and the easier one have no faults and a fitting size. The
 * constructor adds the content before InitConfig, so that the tables are there to be read.
 */
namespace TMatch.Tests.Tables;

/// <summary>The game's own levels.</summary>
public sealed class GameTablesTests : RuntimeTest
{
    static TMatchConfigManager Config => TMatchConfigManager.Instance;

    public GameTablesTests()
    {
        BuiltContent.AddTo(Runtime.Assets);
        Config.InitConfig();
    }

    /// <summary>Where all kinds come in threes, even somebody who takes one set after the other never needs more than three places.</summary>
    [Fact]
    public void A_thousand_levels_beyond_the_written_ones_can_be_solved()
    {
        // The range is lazy, so First stops at the first dynamic level instead of counting through
        // two billion numbers.
        var first = Enumerable.Range(1, int.MaxValue - 1).First(Config.isDynamicCfg);
        Assert.True(first > 1);
        foreach (var level in Enumerable.Range(first, 1000))
        {
            var row = Config.GetLevel(level)!;
            var (heap, easier) = (Config.GetLayout(level, row.layoutId)!, Config.GetLayout(level, row.easierLayoutId)!);
            Assert.Empty(LayoutCheck.FaultsOf(heap, level, id => Config.GetItem(id) is { forbid: false }));
            Assert.Empty(LayoutCheck.FaultsOf(easier, level, id => Config.GetItem(id) is { forbid: false }));
            Assert.InRange(ThingsIn(heap), 75, 150);
            // The upper end hangs on the same level's normal heap: if that has 90 things, the
            // easier one may have 40 to 89.
            Assert.InRange(ThingsIn(easier), 40, ThingsIn(heap) - 1);
            Assert.InRange(heap.targetItemId.Length, 2, 5);
        }
    }

    static int ThingsIn(LayoutRow heap) => heap.targetItemCnt.Sum() + heap.normalItemCnt!.Sum() + (heap.randomItemCnt?.Sum() ?? 0);
}
