namespace Willowmend.Desktop;

/// <summary>
/// Says how long to wait before the next frame, so that in the long run no more come than asked for. Where the
/// screen's own beat holds frames back, those that are about due do not wait on top of that.
/// </summary>
sealed class FramePace
{
    /// <summary>How late a frame may be, in seconds, for those after it to make up for it.</summary>
    const double Slack = 0.003;

    double due;

    /// <param name="now">Seconds on any clock.</param>
    /// <param name="frameRate">Frames in a second.</param>
    /// <returns>Seconds; nothing above 0 where the next frame is due already.</returns>
    public double Rest(double now, int frameRate)
    {
        due = Math.Max(due + 1.0 / frameRate, now - Slack);
        return due - now;
    }
}
