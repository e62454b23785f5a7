namespace Willowmend.ContentBuilder.Templates;

/// <summary>
/// Makes templates out of content/templates, where "Prefabs/Shop/UIStore.xml" becomes the asset "Prefabs/Shop/UIStore". Their
/// elements are parts of the kit in content/kit or components.
/// </summary>
public sealed class TemplateStep : Step
{
    public override IEnumerable<Job> Plan(Sources sources)
    {
        var theme = sources.Needed("theme.xml");
        var kit = sources.Find("kit", ".xml").ToList();
        foreach (var file in sources.Find("templates", ".xml"))
            yield return new(file.Path, [file, theme, .. kit], output => output.Add(file.PathBelow("templates"), new Template(Read(file, theme, kit, output))))
            {
                Uses = ["asset", "sprite", "text"],
                Settings = GameCode.Version,
            };
    }

    /// <summary>A template's outermost object, which is called like the file if it has no name of its own.</summary>
    internal static TemplatePart Read(SourceFile file, SourceFile theme, IReadOnlyList<SourceFile> kit, JobOutput output)
    {
        var root = new Kit(kit, output).Expand(file.ReadXml(), file);
        var part = new PartReader(new(theme), output).Read(root);
        return root.Element.Attribute("name") == null ? part with { Name = file.Name } : part;
    }
}
