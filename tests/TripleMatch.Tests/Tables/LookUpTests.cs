/*
 * Checks look-ups in the tables at their edges: revive offers, chests, weeks and the faults of a
 * layout. The tests write small tables through MatchDocument or straight into the weekly manager,
 * then compare the answers or the logged complaints.
 */
using Quelmar.Config.WeeklyChallenge;

namespace TMatch.Tests.Tables;

public sealed class LookUpTests : RuntimeTest
{
    static TMatchConfigManager Config => TMatchConfigManager.Instance;

    [Fact]
    public void Offers_and_chests_follow_what_the_player_has_done()
    {
        MatchDocument.Use(
            ("revive", """{"id":1,"type":1,"times":0},{"id":2,"type":1,"times":1},{"id":3,"type":1,"times":3}"""),
            ("levelchest", """{"level":5},{"level":6},{"level":7}"""));

        // The row with the highest times not above the player's is taken: 2 still gets the row for
        // 1, and 7 gets the row for 3.
        Assert.Equal([1, 2, 2, 3], new[] { 0, 1, 2, 7 }.Select(times => Config.GetRevive(1, times)!.id));
        Assert.Null(Config.GetRevive(2, 0));
        // The index goes round the three rows: 6 comes back to the first, 7 to the second, and -1
        // means the last.
        Assert.Equal([5, 5, 6, 7], new[] { 0, 6, 7, -1 }.Select(index => Config.GetLevelChestReward(index)!.level));
        Assert.Null(Config.GetStarChestReward(0));
    }

    [Fact]
    public void A_week_lasts_until_the_next_begins()
    {
        WeeklyChallengeConfigManager.Instance.InitConfig("""
            {"base":[],"eventweeklychallenge":[{"week":3,"starTimeSec":"1000","endTimeSec":"2000"},{"week":4,"starTimeSec":"2000","endTimeSec":"3000"}]}
            """);

        // The start belongs to a week and the end does not, so 2000 is already week 4. Outside all
        // weeks the answer is 1.
        Assert.Equal([1, 3, 4, 1], new[] { 999L, 1000, 2000, 3000 }.Select(Config.GetSuitableWeekId));
    }

    /// <summary>
    /// The first case names no faults and so must pass: a count of 0 is allowed for a normal item,
    /// but not for a wanted one, as the second case shows.
    /// </summary>
    [Theory]
    [InlineData(""" "targetItemId":[1,2],"targetItemCnt":[3,6],"normalItemId":[3],"normalItemCnt":[0] """)]
    [InlineData(""" "targetItemId":[1,2,3],"targetItemCnt":[3,6,0] """, "TargetItemCnt index 2, value is 0 (things lie in threes)")]
    [InlineData(""" "targetItemId":[1,2,1],"targetItemCnt":[3,3,3] """, "TargetItemId has same value!")]
    [InlineData(""" "targetItemId":[1],"targetItemCnt":[3],"normalItemId":[3] """, "NormalItemId.size != NormalItemCnt.size")]
    [InlineData(""" "targetItemId":[1],"targetItemCnt":[3],"levelType":2,"randomItemIdCntMax":1 """, "RandomItemIdCntMax > RandomItemId.Count")]
    [InlineData(""" "targetItemId":[8,9],"targetItemCnt":[3,3],"randomItemId":[7] """, "TargetItemId : 8 can not find in items", "TargetItemId : 9 can not find in items", "RandomItemId : 7 can not find in items")]
    [InlineData(""" "targetItemId":[1],"targetItemCnt":[3],"normalItemId":[1],"normalItemCnt":[3] """, "TargetItemId : 1 should not exist in NormalItemId")]
    public void What_is_wrong_with_a_heap_is_logged(string heap, params string[] faults)
    {
        MatchDocument.Use(("item", """{"id":1},{"id":2},{"id":3}"""), ("layout", $$"""{"id":5,{{heap}}}"""));

        Assert.Equal(faults.Length == 0, TMatchConfigManager.CheckLayoutValid(TMatchConfigManager.GetDicLayoutById(5), 17));
        // Complaints carry the number handed to the check, 17, not the row's own id 5, and must
        // come in the listed order.
        Assert.Equal(faults.Select(fault => "layout : 17 " + fault), Complaints);
        Complaints.Clear();
    }
}
