/*
 * Turns the list of fonts into font and style assets. The constructor gathers the Font, Style and
 * Face elements first, so that a font can name faces and other fonts in any order. AddTo then
 * reports unknown names, adds the styles, and adds each font under its own name and again for each
 * of its languages. Faces are only linked by path here, as FaceStep bakes them. A wrong reference
 * or value throws, while unknown elements and attributes go to the output as errors.
 */
using System.Xml.Linq;
using Willowmend.ContentBuilder.Fonts.Faces;

namespace Willowmend.ContentBuilder.Fonts;

/// <summary>Makes the fonts, which are chains of faces, and the text styles.</summary>
sealed class FontList
{
    /// <summary>
    /// The attributes of a Face stand here too, although FaceEntry reads them: one that is missing
    /// from this table is reported as unknown.
    /// </summary>
    static readonly Dictionary<string, string[]> known = new()
    {
        ["Face"] = ["name", "package", "file", "pixels", "signs", "set", "scale"],
        ["Font"] = ["name", "bold", "faces", "languages"],
        ["Style"] = ["name", "face", "outline", "width", "shadow", "drop", "blur"],
    };

    readonly SourceFile file;
    readonly XElement root;
    readonly List<StrictReader> fonts;
    readonly List<StrictReader> styles;
    readonly Dictionary<string, FaceEntry> faces;

    internal FontList(SourceFile file)
    {
        (this.file, root) = (file, file.ReadXml());
        fonts = [.. root.Elements("Font").Select(element => new StrictReader(file, element))];
        styles = [.. root.Elements("Style").Select(element => new StrictReader(file, element))];
        // Two faces of the same name throw here, because ToDictionary refuses a second equal key.
        faces = root.Elements("Face").Select(element => new FaceEntry(new(file, element))).ToDictionary(face => face.Name);
    }

    internal void AddTo(JobOutput output)
    {
        CheckNames(output);
        foreach (var entry in styles)
            output.Add(FontPaths.Style(entry.Text("name")), Style(entry));
        foreach (var entry in fonts)
        {
            var font = Font(entry);
            output.Add(FontPaths.Font(entry.Text("name")), font);
            foreach (var language in entry.Words("languages"))
            {
                // Each language gets the same font under a path of its own, and with it every
                // style, whose path begins with that of the font.
                output.Add(FontPaths.FontOfLanguage(language), font);
                foreach (var style in styles)
                    output.Add(FontPaths.StyleOfLanguage(language, style.Text("name")), Style(style));
            }
        }
    }

    void CheckNames(JobOutput output)
    {
        foreach (var element in root.Elements())
            if (!known.TryGetValue(element.Name.LocalName, out var attributes))
                output.Error(file, element, $"<{element.Name}> is not known here.{Names.Hint(element.Name.LocalName, known.Keys)}");
            else
                foreach (var (attribute, message) in element.UnknownAttributes(attributes))
                    output.Error(file, attribute, message);
    }

    Font Font(StrictReader entry) => new([.. entry.Words("faces").Select(word => Part(entry, word))], Bold(entry));

    /// <summary>Reads "Hanzi" or, for heavier letters, "Hanzi+2".</summary>
    FontPart Part(StrictReader entry, string word)
    {
        // "Hanzi+2" gives Hanzi and 2, and "Hanzi" gives a weight of 0. A word with two plus signs
        // is looked up whole as a name.
        var (name, weight) = word.Split('+') is [var before, var after] ? (before, after) : (word, "0");
        var face = faces.GetValueOrDefault(name) ?? throw entry.Wrong($"There is no face \"{name}\".{Names.Hint(name, faces.Keys)}");
        // Only a single digit from 0 to MostWeight matches, so an empty or longer weight ends in
        // the error as well.
        return weight is [>= '0' and <= (char)('0' + FontPart.MostWeight) and var digit]
            ? new(Link<FontFace>(FaceStep.PathOf(name)), face.Signs, digit - '0')
            : throw entry.Wrong($"\"{word}\" asks for more than {FontPart.MostWeight} steps of weight.");
    }

    AssetLink<Font>? Bold(StrictReader entry)
    {
        // Unless the attribute holds exactly one word, the font has no link to a bold one.
        if (entry.Words("bold") is not [var name])
            return null;
        var names = fonts.Select(font => font.Text("name")).ToList();
        return names.Contains(name) ? Link<Font>(FontPaths.Font(name)) : throw entry.Wrong($"There is no font \"{name}\".{Names.Hint(name, names)}");
    }

    static TextStyle Style(StrictReader entry)
    {
        var style = new TextStyle
        {
            Face = entry.Color("face", Color.White),
            Outline = entry.Color("outline", Color.Black),
            OutlineWidth = entry.Number("width"),
            Shadow = entry.Color("shadow", Color.Black),
            ShadowDrop = entry.Number("drop"),
            ShadowBlur = entry.Number("blur"),
        };
        // The sum has to fit, not each value alone, so widening the outline leaves less room for
        // the shadow.
        return style.OutlineWidth + style.ShadowDrop + style.ShadowBlur <= FontFace.Outside
            ? style
            : throw entry.Wrong($"Outline and shadow reach further than {FontFace.Outside}.");
    }

    static AssetLink<T> Link<T>(string path) where T : class => new(AssetPath.Parse(path), () => null);
}
