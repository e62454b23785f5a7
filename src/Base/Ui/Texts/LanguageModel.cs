/// <summary>All languages by their locales, each as its speakers call it.</summary>
public static class LanguageModel
{
    /// <summary>
    /// The order here is the order of the dictionary from GetCfg. A locale may stand here only
    /// once, since a second one would make building it throw.
    /// </summary>
    static readonly (string Locale, string Name)[] names =
    [
        ("en", "English"), ("fr", "Français"), ("de", "Deutsch"), ("pt", "Português"), ("es", "Español"), ("it", "Italiano"),
        ("id", "Bahasa Indonesia"), ("ru", "Русский"), ("vi", "Tiếng Việt"), ("tr", "Türkçe"), ("th", "ภาษาไทย"), ("jp", "日本語"),
        ("kr", "한국어"), ("zh", "简体中文"), ("zht", "繁體中文"), ("hi", "हिन्दी"), ("nl", "Nederlands"), ("ms", "Bahasa Melayu"),
    ];

    /// <summary>
    /// Builds new objects at each call. "fr" comes out enabled, while "it" is listed but disabled,
    /// as supportedLocale lacks it.
    /// </summary>
    public static OrderedDictionary<string, Language> GetCfg() => new(names.Select(static one =>
        KeyValuePair.Create(one.Locale, new Language(one.Locale, one.Name) { IsEnabled = LocalizationManager.supportedLocale.Contains(one.Locale) })));
}
