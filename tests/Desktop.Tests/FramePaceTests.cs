namespace Willowmend.Desktop.Tests;

public sealed class FramePaceTests
{
    /// <param name="beats">Beats of the screen in a second, each of which lets one frame through; 0 where the driver holds none back.</param>
    [Theory]
    [InlineData(60, 60, 60)]
    [InlineData(59.94, 60, 59.94)]
    [InlineData(60.05, 60, 60)]
    [InlineData(50, 60, 50)]
    [InlineData(75, 60, 60)]
    [InlineData(144, 60, 60)]
    [InlineData(60, 30, 30)]
    [InlineData(0, 60, 60)]
    [InlineData(0, 30, 30)]
    public void As_many_frames_come_as_asked_for_or_as_the_screen_shows(double beats, int asked, double expected)
    {
        const double Work = 0.004, Late = 0.03;
        const int Frames = 20_000;
        var (pace, now) = (new FramePace(), 1000.0);
        for (var frame = 0; frame < Frames; frame++)
        {
            now += frame % 1000 == 0 ? Late : Work;
            if (beats > 0)
                now = Math.Ceiling(now * beats + 0.001) / beats;
            now += Math.Max(0, pace.Rest(now, asked));
        }
        Assert.InRange(Frames / (now - 1000), expected * 0.998, expected * 1.0001);
    }
}
