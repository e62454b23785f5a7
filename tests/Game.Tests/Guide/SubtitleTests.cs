using System.Text;

namespace Willowmend.Tests.Guide;

public sealed class SubtitleTests
{
    [Theory]
    [InlineData("1\n00:00:01,500 --> 00:00:03\nHello\nyou\n\n2\n00:00:04.25 --> 00:01:02,5\nBye", "1 1.5-3 Hello/you/|2 4.25-62.5 Bye")]
    [InlineData("1\nsoon --> later\n00:00:01 --> 00:00:02\nHello", "1 1-2 Hello")]
    [InlineData("\nnonsense\n7\n00:00:01 --> 00:00:02\n\n00:00:03 --> 00:00:04", "7 1-2 ")]
    [InlineData("1\n00:00:01 --> 00:00:02", "")]
    public void Subtitles_are_read_and_what_does_not_fit_is_passed_over(string text, string expected) => Assert.Equal(expected, string.Join('|',
        CGSubtitleParser.Load(text).Select(block => FormattableString.Invariant($"{block.Index} {block.From}-{block.To} {block.Text.Replace("\r\n", "/")}"))));

    [Fact]
    public void Each_text_has_its_time_and_nothing_is_shown_between()
    {
        var parser = new CGSubtitleParser(new TextFile(Encoding.UTF8.GetBytes("1\n00:00:01 --> 00:00:02\nOne\n\n2\n00:00:03 --> 00:00:04\nTwo")));

        var shown = new[] { 0.5f, 1.5f, 2.5f, 3.5f, 4.5f }.Select(time => parser.GetForTime(time)?.Text.TrimEnd() ?? "over");

        Assert.Equal(["", "One", "", "Two", "over"], shown);
    }
}
