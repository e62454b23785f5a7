/*
 * Plans one job for each atlas name found on the roots of the lists below art, and a last one that
 * writes a table of the paths of all atlases. Planning reads the lists only to learn which files
 * each job depends on; AtlasJob reads them again when the job runs, and does the drawing and
 * packing. The picture finder and the lazily loaded font are shared by the atlas jobs of one plan.
 */
using System.Text.Json;
using System.Xml.Linq;
using SkiaSharp;

namespace Willowmend.ContentBuilder.Art;

/// <summary>
/// Draws the sprites that the files below content/art declare and packs them into atlases, in full and in half size.
/// Several files may add to one atlas.
/// </summary>
public sealed class ArtStep : Step
{
    public override IEnumerable<Job> Plan(Sources sources)
    {
        var theme = sources.Needed("theme.xml");
        var emoji = new Lazy<EmojiNames>(() => new(sources.Packages));
        var pictures = new PictureFiles(sources, emoji);
        var numberFont = new Lazy<SKTypeface>(() => NumberFont(sources.Packages));
        var lists = sources.Find("art", ".xml").Select(file => (File: file, Root: file.ReadXml())).ToList();
        foreach (var atlas in lists.GroupBy(list => (string?)list.Root.Attribute("atlas") ?? ""))
        {
            var files = atlas.Select(list => list.File).ToArray();
            // A missing attribute and an empty one both give the key "", and the message names the
            // first such file.
            if (atlas.Key == "")
                throw new ContentException(new(files[0].Path, 1, "<Sprites> needs the attribute \"atlas\"."));
            // A drawing that several elements share counts once among the inputs, by its path.
            var drawings = atlas.SelectMany(list => list.Root.DescendantsAndSelf().Select(element => FileOf(pictures, list.File, element))).OfType<SourceFile>();
            yield return new(atlas.Key, [theme, .. files, .. drawings.DistinctBy(file => file.Path)],
                output => new AtlasJob(atlas.Key, pictures, new(theme), numberFont, output).Run(files))
            {
                // The number font comes out of the packages and is not among the inputs, so their
                // version is given beside them.
                Settings = sources.Packages.Version,
            };
        }
        yield return new("table of atlases", [], WriteTable) { Uses = ["atlas"] };
    }

    /// <summary>The file that an element's picture comes from, if it is one of ours.</summary>
    static SourceFile? FileOf(PictureFiles pictures, SourceFile list, XElement element)
    {
        // An explicit picture wins. Without one, a sprite named "leaf" asks for "leaf.svg", and
        // any other element for "", which stands for no picture.
        var name = (string?)element.Attribute("picture") ?? (element.Name == "Sprite" ? element.Attribute("name")?.Value + ".svg" : "");
        return PictureFiles.IsFile(name) ? pictures.Find(list, name) : null;
    }

    internal static SKTypeface NumberFont(Packages packages) =>
        SKTypeface.FromData(SKData.CreateCopy(packages.Get("@expo-google-fonts/fredoka", "700Bold/Fredoka_700Bold.ttf")!.ReadBytes()));

    /// <summary>
    /// Sorted by ordinal comparison, so that the table does not depend on the order in which names
    /// were added. An atlas "a/b" is listed as "b", with its paths made from the whole name.
    /// </summary>
    static void WriteTable(JobOutput output) => output.Add("Settings/AtlasConfigController", new TextFile(JsonSerializer.Serialize(new
    {
        AtlasPathNodeList = output.Names("atlas").All.Order(StringComparer.Ordinal).Select(name => new
        {
            AtlasName = name[(name.LastIndexOf('/') + 1)..],
            HdPath = SpriteAtlas.PathOf(name),
            SdPath = SpriteAtlas.PathOf(name, half: true),
        }),
    })));
}
