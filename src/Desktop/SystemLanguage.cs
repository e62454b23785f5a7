using System.Runtime.InteropServices;

namespace Willowmend.Desktop;

/// <summary>The language that the player's system speaks. The program itself has no cultures, so the system is asked directly.</summary>
static partial class SystemLanguage
{
    const int LongestName = 85;

    static readonly Dictionary<string, string> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["ar"] = "Arabic", ["cs"] = "Czech", ["da"] = "Danish", ["de"] = "German", ["el"] = "Greek", ["en"] = "English",
        ["es"] = "Spanish", ["fi"] = "Finnish", ["fr"] = "French", ["he"] = "Hebrew", ["hu"] = "Hungarian", ["id"] = "Indonesian",
        ["it"] = "Italian", ["ja"] = "Japanese", ["ko"] = "Korean", ["nl"] = "Dutch", ["no"] = "Norwegian", ["pl"] = "Polish",
        ["pt"] = "Portuguese", ["ro"] = "Romanian", ["ru"] = "Russian", ["sv"] = "Swedish", ["th"] = "Thai", ["tr"] = "Turkish",
        ["uk"] = "Ukrainian", ["vi"] = "Vietnamese", ["zh"] = "ChineseSimplified",
    };

    /// <summary>Its English name, such as "German"; English where the system does not say.</summary>
    public static string Read() => NameOf(OperatingSystem.IsWindows() ? OfWindows() : OfEnvironment());

    /// <summary>The name for a locale such as "de_AT.UTF-8" or "zh-Hant-TW".</summary>
    internal static string NameOf(string locale)
    {
        var parts = locale.Split('.', '@')[0].Split('_', '-');
        if (parts[0] == "zh" && parts.Any(part => part is "TW" or "HK" or "MO" or "Hant"))
            return "ChineseTraditional";
        return names.GetValueOrDefault(parts[0], "English");
    }

    static string OfEnvironment()
    {
        foreach (var variable in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } value)
                return value;
        return "";
    }

    static unsafe string OfWindows()
    {
        var name = stackalloc char[LongestName];
        return LCIDToLocaleName(GetUserDefaultUILanguage(), name, LongestName, flags: 0) > 0 ? new string(name) : "";
    }

    /// <summary>That of the menus. Dates and numbers may follow another one.</summary>
    [LibraryImport("kernel32")]
    private static partial ushort GetUserDefaultUILanguage();

    [LibraryImport("kernel32")]
    private static unsafe partial int LCIDToLocaleName(uint locale, char* name, int length, uint flags);
}
