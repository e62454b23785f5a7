/*
 * Collects the signs above the space for each language, with the first text that uses each, then
 * strikes out those that a face of the language's font can compose and reports the rest. The
 * missing signs, the languages and the translations of a text share one index. A language that no
 * font names keeps all its signs, so each of them is reported.
 */
using Willowmend.ContentBuilder.Fonts.Faces;
using Willowmend.ContentBuilder.Texts;

namespace Willowmend.ContentBuilder.Fonts;

/// <summary>Finds signs in the game's texts that the font of their language cannot show.</summary>
sealed class SignCheck(SourceFile file, IReadOnlyDictionary<string, SourceFile> fontFiles)
{
    internal void Run(IEnumerable<SourceFile> sheets, JobOutput output)
    {
        var fonts = file.ReadXml().Elements("Font").Select(element => new StrictReader(file, element)).ToList();
        var missing = TextSheets.Languages.Select(_ => new Dictionary<int, Text>()).ToArray();
        foreach (var text in new TextSheets(sheets, output).All)
            for (var i = 0; i < missing.Length; i++)
                foreach (var rune in text.InLanguages[i].EnumerateRunes())
                    if (rune.Value > ' ')
                        missing[i].TryAdd(rune.Value, text);

        for (var i = 0; i < missing.Length; i++)
        {
            var language = TextSheets.Languages[i];
            var font = fonts.Find(font => font.Words("languages").Contains(language, StringComparer.OrdinalIgnoreCase));
            // The weight, as in "Hanzi+2", is cut off because font files are keyed by face name. A
            // Dictionary allows removing entries while its keys are walked, but adding some would
            // throw.
            foreach (var name in font?.Words("faces") ?? [])
                using (var shaper = new Shaper(fontFiles[name.Split('+')[0]].ReadBytes()))
                    foreach (var sign in missing[i].Keys)
                        if (shaper.Compose(sign).Length > 0)
                            missing[i].Remove(sign);
            foreach (var (sign, text) in missing[i])
                output.Error(text.File, text.Line, $"No font shows \"{char.ConvertFromUtf32(sign)}\" (U+{sign:X4}) in the {language} text of \"{text.Key}\".");
        }
    }
}
