namespace Quelmar.Config;

/// <summary>Texts that count before all others, so that a patch can mend one without new content.</summary>
public class ReplaceLocalConfigManager : Singleton<ReplaceLocalConfigManager>
{
    readonly Dictionary<string, Dictionary<string, string>> localeConfigs = [];

    /// <summary>The texts by language and key.</summary>
    public Dictionary<string, Dictionary<string, string>> GetLocaleConfigs() => localeConfigs;

    /// <summary>Takes over what rows say; a language for which a row says nothing keeps its text.</summary>
    public void AddedI18nConfigs(IEnumerable<AddedI18nConfig> addedI18nConfigs)
    {
        foreach (var row in addedI18nConfigs)
            foreach (var locale in LocalizationManager.supportedLocale)
                if (row.GetI18nString(locale) is not "" and var text)
                    (localeConfigs.TryGetValue(locale, out var texts) ? texts : localeConfigs[locale] = [])[row.Key] = text;
        LocalizationManager.Instance.Changed.Call();
    }
}
