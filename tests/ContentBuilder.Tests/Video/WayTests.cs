using Willowmend.ContentBuilder.Video;

namespace Willowmend.ContentBuilder.Tests.Video;

public sealed class WayTests
{
    [Theory]
    [InlineData("5", 3, 5)]
    [InlineData("1:10 3:30", 0, 10)]
    [InlineData("1:10 3:30", 2, 20)]
    [InlineData("1:10 3:30", 9, 30)]
    [InlineData("0:0 4:100", 1, 15.625)]
    [InlineData("even 0:0 4:100", 1, 25)]
    [InlineData("even 0:0 1:10 2:0 ...", 5.5, 5)]
    public void A_value_moves_between_its_times(string text, float time, float value) => Assert.Equal(value, Way.Read(text)!.At(time), 0.001f);

    [Theory]
    [InlineData("")]
    [InlineData("ten")]
    [InlineData("1:10 1:20")]
    [InlineData("1:2:3")]
    public void What_is_no_way_is_refused(string text) => Assert.Null(Way.Read(text));
}
