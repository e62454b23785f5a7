namespace Willowmend.ContentBuilder.Art;

/// <summary>
/// Finds the picture that a declaration names: an SVG or PNG file beside it or in one of the folders that all may use, those
/// of marks, of figures and of the village, or an emoji. Without a name it is the SVG file that is called like the sprite.
/// </summary>
sealed class PictureFiles(Sources sources, Lazy<EmojiNames> emoji)
{
    /// <summary>Folders below content whose pictures all may use.</summary>
    internal static readonly IReadOnlyList<string> Shared = ["art/marks/", "motion/Animations/Figures/", "village/parts/"];

    internal static bool IsDrawing(SourceFile file) => file.Path.EndsWith(".svg", StringComparison.OrdinalIgnoreCase);

    internal SourceFile? Find(Declaration layer) => Find(layer.File, NameOf(layer));

    internal SourceFile? Find(SourceFile declaredIn, string name) =>
        IsFile(name) ? Shared.Prepend(BelowContent(declaredIn, "")).Select(folder => sources.Get(folder + name)).FirstOrDefault(file => file != null) : emoji.Value.Find(name);

    internal string NameOf(Declaration layer) => layer.Text("picture") ?? layer.Name + ".svg";

    internal string Hint(Declaration layer)
    {
        var name = NameOf(layer);
        if (!IsFile(name))
            return Names.Hint(name, emoji.Value.All);
        string[] folders = [BelowContent(layer.File, ""), .. Shared];
        return Names.Hint(name, folders.SelectMany(folder =>
            sources.Find(folder.TrimEnd('/')).Select(file => file.Path[("content/" + folder).Length..])));
    }

    internal static bool IsFile(string name) => Path.GetExtension(name) is ".svg" or ".png" or ".webp" or ".jpg";

    static string BelowContent(SourceFile declaredIn, string name) =>
        declaredIn.Path["content/".Length..(declaredIn.Path.LastIndexOf('/') + 1)] + name;
}
