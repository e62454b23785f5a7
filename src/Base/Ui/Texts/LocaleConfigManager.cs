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

    readonly TextSet content = new("Configs/LocaleConfig/locale_"), builtIn = new("Export/Configs/LocaleConfig/locale_loading_", "locale_");

    public bool IsInit => content.IsOpen;

    /// <summary>Opens the texts of the content; those that were read already stay unless all are forgotten first.</summary>
    public void InitConfigs(bool isClear)
    {
        if (isClear)
            content.Forget();
        Open(content);
    }

    /// <summary>Opens the texts that are built in, for the time before any content is there.</summary>
    public void LoadBakLocale() => Open(builtIn);

    /// <summary>The text of a key with other texts in the places of %{key}. Without one the key itself, and false.</summary>
    public bool TryGetLocalString(string key, string locale, out string result) => TryGet(key, locale, out result, 0);

    bool TryGet(string key, string locale, out string result, int depth)
    {
        var found = In(ReplaceLocalConfigManager.Instance.GetLocaleConfigs()) ?? content.Find(locale, key) ?? builtIn.Find(locale, key);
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

    static void Open(TextSet texts)
    {
        texts.IsOpen = true;
        LocalizationManager.Instance.Changed.Call();
    }

    [GeneratedRegex(@"%\{(.+?)\}")]
    private static partial Regex Placeholder();

    /// <summary>The texts of one place. Those of a language are read when somebody first asks for one, and again only when their file is another.</summary>
    /// <param name="remoteKey">With the language behind it, names the remote value that takes the file's place.</param>
    sealed class TextSet(string path, string? remoteKey = null)
    {
        readonly Dictionary<string, (TextFile? File, Dictionary<string, string> Texts)> read = [];
        readonly HashSet<string> current = [];

        public bool IsOpen { get; set; }

        public void Forget() => current.Clear();

        public string? Find(string locale, string key) => All(locale)?.GetValueOrDefault(key);

        public Dictionary<string, string>? All(string locale)
        {
            if (!IsOpen)
                return null;
            if (current.Add(locale))
                Refresh(locale);
            return read[locale].Texts;
        }

        void Refresh(string locale)
        {
            var file = Runtime.Current.Assets.Has<TextFile>(path + locale) ? Runtime.Current.Assets.Load<TextFile>(path + locale, keep: false) : null;
            if (read.TryGetValue(locale, out var known) && known.File == file)
                return;
            var own = file?.Text ?? "[]";
            var remote = remoteKey == null ? null : ChangeableConfig.Instance.AddChangeableConfig(remoteKey + locale, own);
            read[locale] = (file, (remote == null || remote == own ? null : ReadTexts(remote, remoteKey + locale)) ?? ReadTexts(own, path + locale) ?? []);
        }

        static Dictionary<string, string>? ReadTexts(string text, string name)
        {
            try
            {
                var texts = new Dictionary<string, string>();
                foreach (var row in Json.Read<List<LocaleItemConfig>>(text))
                    texts[row.Key] = row.Value;
                return texts;
            }
            catch (FormatException error)
            {
                Log.Error($"The texts {name} are damaged; others take their place. {error.Message}");
                return null;
            }
        }
    }
}
