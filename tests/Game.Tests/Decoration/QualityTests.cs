namespace Willowmend.Game.Tests.Decoration;

public sealed class QualityTests
{
    [Theory]
    [InlineData(false, 1000, QualityMgr.QualityLevel.High)]
    [InlineData(true, 1999, QualityMgr.QualityLevel.VeryLow)]
    [InlineData(true, 2099, QualityMgr.QualityLevel.Low)]
    [InlineData(true, 2999, QualityMgr.QualityLevel.Medium)]
    [InlineData(true, 3000, QualityMgr.QualityLevel.High)]
    [InlineData(true, 0, QualityMgr.QualityLevel.High)]
    public void Phones_are_judged_by_their_memory(bool isPhone, int megabytes, QualityMgr.QualityLevel level) =>
        Assert.Equal(level, QualityMgr.LevelOf(isPhone, megabytes));

    [Theory]
    [InlineData(2400, 1080, 1194, 538)]
    [InlineData(1080, 2400, 957, 2124)]
    [InlineData(900, 2000, 0, 0)]
    public void A_weak_phone_draws_fewer_points_in_the_shape_of_its_screen(int width, int height, int drawnWidth, int drawnHeight) =>
        Assert.Equal((drawnWidth, drawnHeight), QualityMgr.ReducedSize(width, height) ?? (0, 0));
}
