namespace Willowmend.ContentBuilder.Motion;

/// <summary>All motion files of one build.</summary>
sealed class MotionFiles(IReadOnlyList<SourceFile> files, IReadOnlyList<SourceFile> drawings, JobOutput output)
{
    readonly Dictionary<string, IReadOnlyList<Clip>?> controllers = new(StringComparer.OrdinalIgnoreCase);

    internal void Build()
    {
        foreach (var file in files)
            Build(file);
    }

    void Build(SourceFile file)
    {
        var path = file.PathBelow("motion");
        var root = new ElementReader(file, file.ReadXml(), output);
        switch (root.Element.Name.LocalName)
        {
            case "Controller":
                output.Add(path, new Controller(ClipsOf(path)!));
                break;
            case "Rig":
                if (drawings.FirstOrDefault(drawing => drawing.PathBelow("motion") == path) is { } drawing)
                    new RigFile(root, new(drawing), path, output).Build();
                else
                    root.Error("A figure needs a drawing of the same name beside it.");
                break;
            case "Effect":
                output.Add(path, EffectFile.Read(root));
                break;
            default:
                root.Unknown("Controller", "Rig", "Effect");
                break;
        }
    }

    /// <summary>The clips of a controller by its path; null if there is none, or if it is being read just now.</summary>
    IReadOnlyList<Clip>? ClipsOf(string path)
    {
        if (controllers.TryGetValue(path, out var known))
            return known;
        var file = files.FirstOrDefault(file => file.PathBelow("motion").Equals(path, StringComparison.OrdinalIgnoreCase));
        if (file?.ReadXml() is not { } root || root.Name != "Controller")
            return null;
        controllers[path] = null;
        return controllers[path] = ControllerFile.Read(new(file, root, output), ClipsOf);
    }
}
