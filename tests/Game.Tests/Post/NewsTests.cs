/*
 * Offers NewEventModel two announcements, the first with a condition and the second without, and
 * tells from the chosen text whether the player met the condition.
 */
namespace Willowmend.Game.Tests.Post;

public class NewsTests : PlayerTest
{
    /// <summary>The player came in the second 500, has paid and plays version 1 on platform 3.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("""{"createdTimeRange":[500,600],"isFacebook":false,"isPaid":true,"platform":3}""", true)]
    [InlineData("""{"createdTimeRange":[501,600]}""", false)]
    [InlineData("""{"isPaid":false}""", false)]
    [InlineData("""{"platform":1}""", false)]
    [InlineData("""{"maxNativeVersion":{"3":"1000000"}}""", true)]
    [InlineData("""{"maxNativeVersion":{"3":1}}""", false)]
    [InlineData("""{"maxNativeVersion":{"1":0}}""", true)]
    [InlineData("""{"maxNativeVersion":{"3":"99999999999"}}""", true, true)]
    [InlineData("""{"createdTimeRange":[500]}""", true, true)]
    [InlineData("soon", true, true)]
    public void News_are_for_whom_they_are_meant_and_an_unreadable_condition_keeps_nobody_out(string condition, bool isShown, bool isDamaged = false)
    {
        // The time range includes its first second, 500, but a version limit shuts out its own
        // number, so a limit of 1 is too low for version 1. A limit for platform 1 means nothing
        // on platform 3, and 99999999999 does not fit an int and counts as damage.
        var common = Saved.Common;
        (common.InstalledAt, common.RevenueUSDCents) = (500, 99);
        NewEventModel.Instance.Choose([new Announcement { PlayerCondition = condition, MsgText = "first" }, new Announcement { MsgText = "second" }]);
        Assert.Equal(isShown ? "first" : "second", NewEventModel.Instance.GetCustomizeMsg());
        Assert.Equal(isDamaged, Complaints.Count > 0);
        Complaints.Clear();
    }
}
