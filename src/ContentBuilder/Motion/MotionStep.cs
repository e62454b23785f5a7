namespace Willowmend.ContentBuilder.Motion;

/// <summary>
/// Makes animations and effects from content/motion: "motion/Animations/Window.xml" becomes the asset
/// "Animations/Window", and its root element says of which kind.
/// </summary>
public sealed class MotionStep : Step
{
    public override IEnumerable<Job> Plan(Sources sources)
    {
        // Controllers may take over clips of others, so they are made together; figures take time and are made one by one.
        var drawings = sources.Find("motion", ".svg").ToDictionary(file => file.PathBelow("motion"));
        var others = new List<SourceFile>();
        foreach (var file in sources.Find("motion", ".xml"))
            if (drawings.TryGetValue(file.PathBelow("motion"), out var drawing))
                yield return new(file.Path, [file, drawing], output => new MotionFiles([file], [drawing], output).Build());
            else
                others.Add(file);
        yield return new("motion", others, output => new MotionFiles(others, [], output).Build()) { Uses = ["sprite"] };
    }
}
