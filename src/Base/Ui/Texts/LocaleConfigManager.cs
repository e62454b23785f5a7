using System.Text.RegularExpressions;

namespace Quelmar.Config;

public class LocaleItemConfig
{
    public string Key = "";
    public string Value = "";
}

/// <summary>The texts of all languages: those that came with the content, over those that are built into the program. Patches come before both.</summary>
public partial class LocaleConfigManager : Singleton<LocaleConfigManager>
{
    const int DeepestNesting = 8;

    readonly Dictionary<string, Dictionary<string, string>> localeConfigs = [];
    readonly Dictionary<string, Dictionary<string, string>> bakLocaleConfigs = [];

    public bool IsInit => localeConfigs.Count > 0;

    /// <summary>Reads the texts of the content; those that are there already stay unless all are forgotten first.</summary>
    public void InitConfigs(bool isClear)
    {
        if (isClear)
            localeConfigs.Clear();
        Load(localeConfigs, "Configs/LocaleConfig/locale_");
    }

    /// <summary>Reads the texts that are built in, for the time before any content is there.</summary>
    public void LoadBakLocale() => Load(bakLocaleConfigs, "Export/Configs/LocaleConfig/locale_loading_");

    /// <summary>The text of a key with other texts in the places of %{key}. Without one the key itself, and false.</summary>
    public bool TryGetLocalString(string key, string locale, out string result) => TryGet(key, locale, out result, 0);

    bool TryGet(string key, string locale, out string result, int depth)
    {
        var found = In(ReplaceLocalConfigManager.Instance.GetLocaleConfigs()) ?? In(localeConfigs) ?? In(bakLocaleConfigs);
        result = found == null || depth == DeepestNesting || !found.Contains("%{")
            ? found ?? key
            : Placeholder().Replace(found, match => Nested(match.Groups[1].Value));
        return found != null;

        string? In(Dictionary<string, Dictionary<string, string>> texts) => texts.GetValueOrDefault(locale)?.GetValueOrDefault(key);

        string Nested(string inner)
        {
            TryGet(inner, locale, out var text, depth + 1);
            return text;
        }
    }

    static void Load(Dictionary<string, Dictionary<string, string>> into, string path)
    {
        foreach (var locale in LocalizationManager.supportedLocale)
            if (!into.ContainsKey(locale) && Runtime.Current.Assets.Has<TextFile>(path + locale))
                try
                {
                    into[locale] = Read(Runtime.Current.Assets.Load<TextFile>(path + locale)!.Text);
                }
                catch (FormatException error)
                {
                    DebugUtil.LogError("The texts {0} are damaged; others take their place. {1}", path + locale, error.Message);
                }
        LocalizationManager.Instance.Changed.Call();
    }

    static Dictionary<string, string> Read(string json)
    {
        var texts = new Dictionary<string, string>();
        foreach (var row in Json.Read<List<LocaleItemConfig>>(json))
            texts[row.Key] = row.Value;
        return texts;
    }

    [GeneratedRegex(@"%\{(.+?)\}")]
    private static partial Regex Placeholder();
}
