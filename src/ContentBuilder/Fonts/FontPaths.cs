/*
 * Builds the paths under which FontList adds its assets; the path of a language's style is that of
 * the language's font, a space and the style's name.
 */
namespace Willowmend.ContentBuilder.Fonts;

/// <summary>What the game calls fonts and styles.</summary>
static class FontPaths
{
    const string Folder = "Export/Fonts";

    internal static string Font(string name) => $"{Folder}/{name}";
    internal static string Style(string name) => $"{Folder}/Styles/{name}";

    internal static string FontOfLanguage(string language) => $"{Folder}/{language}/LocaleFont_{language} SDF";
    internal static string StyleOfLanguage(string language, string name) => $"{FontOfLanguage(language)} {name}";
}
