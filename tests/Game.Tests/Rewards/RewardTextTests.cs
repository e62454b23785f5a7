/*
 * Holds ParseReward to its format, in which "#" parts the entries and a comma parts id and count.
 */
namespace Willowmend.Game.Tests.Rewards;

/// <summary>Rewards that settings hold as text.</summary>
public class RewardTextTests : RuntimeTest
{
    /// <summary>
    /// Spaces are dropped, a negative count stays and a third field is ignored; null and "" both
    /// give null instead of an empty list.
    /// </summary>
    [Theory]
    [InlineData(null, null)]
    [InlineData("", null)]
    [InlineData("101,50#102,300", "101×50 102×300")]
    [InlineData(" 101 , -5 ,7", "101×-5")]
    public void Entries_are_read_in_their_order(string? text, string? rewards) =>
        Assert.Equal(rewards, RewardModal.Instance.ParseReward(text) is { } read ? string.Join(' ', read.Select(reward => $"{reward.id}×{reward.count}")) : null);

    /// <summary>
    /// An empty entry before or after a "#" is damage too, and one bad entry fails the whole text.
    /// </summary>
    [Theory]
    [InlineData("101")]
    [InlineData("101,5#")]
    [InlineData("#101,5")]
    [InlineData("101,many")]
    public void A_damaged_text_gives_nothing_rather_than_a_part(string text) =>
        Assert.Throws<FormatException>(() => RewardModal.Instance.ParseReward(text));
}
