/*
 * Checks how TMatchPrepareState.Count adds up the kinds of a heap, first with levelType 1, where
 * the random kinds are left out, then with levelType 2, where some are drawn.
 */
namespace TMatch.Tests.Level;

public sealed class HeapCountTests : RuntimeTest
{
    [Fact]
    public void Wanted_and_other_things_add_up_and_random_ones_count_only_in_heaps_that_have_them()
    {
        var heap = new LayoutRow
        {
            levelType = 1, targetItemId = [1, 2], targetItemCnt = [6, 3], normalItemId = [2, 3], normalItemCnt = [3, 9],
            randomItemId = [4, 5, 6], randomItemCnt = [3, 3, 3], randomItemCntRange = [0, 3, 0], randomItemMustHold = [1, 0, 0],
            randomItemIdCntMin = 2, randomItemIdCntMax = 2,
        };
        Assert.Equal(new Dictionary<int, int> { [1] = 6, [2] = 6, [3] = 9 }, TMatchPrepareState.Count(heap));

        heap.levelType = 2;
        for (var i = 0; i < 50; i++)
        {
            var counts = TMatchPrepareState.Count(heap);
            Assert.Equal(3, counts[4]);
            // Two kinds are drawn and 4 must be one of them, which leaves room for either 5 or 6,
            // not both.
            Assert.True(counts.ContainsKey(5) != counts.ContainsKey(6));
            Assert.All(counts.Values, count => Assert.Equal(0, count % 3));
        }
    }
}
