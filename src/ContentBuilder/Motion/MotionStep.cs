namespace Willowmend.ContentBuilder.Motion;

/// <summary>
/// Makes animations and effects from content/motion: "motion/Animations/Window.xml" becomes the asset
/// "Animations/Window", and its root element says of which kind.
/// </summary>
public sealed class MotionStep : Step
{
    public override IEnumerable<Job> Plan(Sources sources)
    {
        // All in one job: controllers may take over clips of others, and reading them takes no time.
        var files = sources.Find("motion", ".xml").ToList();
        yield return new("motion", files, output => new MotionFiles(files, output).Build());
    }
}
