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
}
