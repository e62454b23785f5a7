namespace Quelmar;

/// <summary>Knows the player's language and the text of every key in it. A key without a text shows itself.</summary>
public partial class LocalizationManager : Singleton<LocalizationManager>
{
    const string KeyMark = "&key";
    const string FirstLocale = "en";

    /// <summary>Where the percent sign stands, as the framework numbers it.</summary>
    const int PercentLast = 1, PercentFirst = 2;

    static readonly Dictionary<string, string> languages = new(StringComparer.OrdinalIgnoreCase)
    {
        ["English"] = "en", ["German"] = "de", ["French"] = "fr", ["Japanese"] = "jp", ["Chinese"] = "zh", ["ChineseSimplified"] = "zh",
        ["Korean"] = "kr", ["Spanish"] = "es", ["Portuguese"] = "pt", ["Russian"] = "ru", ["Turkish"] = "tr",
    };

    /// <summary>How languages write numbers, if not as English does: what parts the thousands, and what the fraction.</summary>
    static readonly Dictionary<string, NumberFormatInfo> numbers = new()
    {
        ["de"] = Numbers(".", ",", "\u00a0%"), ["es"] = Numbers(".", ",", "\u00a0%"), ["pt"] = Numbers(".", ","),
        ["fr"] = Numbers("\u00a0", ",", "\u00a0%"), ["ru"] = Numbers("\u00a0", ",", "\u00a0%"),
        ["tr"] = Numbers(".", ",", percentPattern: PercentFirst),
    };
    static readonly NumberFormatInfo english = Numbers(",", ".");

    string current_locale = FirstLocale;
    bool isForceShowKey;

    /// <summary>The locales that the game speaks.</summary>
    public static IReadOnlyList<string> supportedLocale { get; } = ["en", "de", "fr", "jp", "zh", "kr", "es", "pt", "ru", "tr"];

    /// <summary>Called after the language or its texts have changed.</summary>
    public Listeners Changed { get; } = new();

    public string GetCurrentLocale() => current_locale;

    /// <summary>How the player's language writes numbers.</summary>
    public NumberFormatInfo NumberFormat => numbers.GetValueOrDefault(current_locale, english);

    /// <summary>Takes the saved language, or the system's if there is none or the game does not speak it.</summary>
    public void MatchLanguage()
    {
        if (!supportedLocale.Contains(Saved.Common.Locale))
            Saved.Common.Locale = Saved.Common.OrigLocale = GetSystemLanguage();
        SetCurrentLocale(Saved.Common.Locale);
    }

    public string GetSystemLanguage() => languages.GetValueOrDefault(DeviceHelper.GetLanguage(), FirstLocale);

    /// <summary>Changes the language of all texts at once and remembers it. False for the current one or one that the game does not speak.</summary>
    public bool SetCurrentLocale(string locale)
    {
        if (locale == current_locale || !supportedLocale.Contains(locale))
            return false;
        current_locale = locale;
        Saved.Common.Locale = locale;
        Changed.Call();
        EventDispatcher.Instance.DispatchEvent(EventEnum.LANGUAGE_CHNAGE);
        return true;
    }

    /// <summary>The text of a key; a key that has none is logged and shown as it is.</summary>
    public string GetLocalizedString(string key) => GetLocalizedString(key, current_locale);

    /// <summary>The text of a key in any language that the game speaks.</summary>
    public string GetLocalizedString(string key, string givenLocale)
    {
        if (!TryGet(key, givenLocale, out var text))
            Log.Error("GetLocalString error, key = " + key + ", locale = " + givenLocale);
        return text;
    }

    public bool TryGetLocalizedString(string key, out string result) => TryGet(key, current_locale, out result);

    /// <summary>From now on every text shows its key.</summary>
    public void ForceShowKey()
    {
        isForceShowKey = true;
        Changed.Call();
    }

    /// <summary>The text of a key with values in the places of {0}, {1} and so on.</summary>
    public string GetLocalizedStringWithFormats(string key, params object?[] values)
    {
        var text = GetLocalizedString(key);
        return text == "" || text == key ? text : FormatCSharp(text, values);
    }

    /// <summary>Fills a text; one that cannot be filled comes back as it is.</summary>
    public static string FormatCSharp(string s, params object?[] values)
    {
        try
        {
            return string.Format(Instance.NumberFormat, s, values);
        }
        catch (FormatException)
        {
            Log.Error("FormatCSharp string error : " + s);
            return s;
        }
    }

    /// <summary>The font whose signs are drawn as this language writes them.</summary>
    public Font GetLocaleFont()
    {
        var path = LocaleFontPath();
        return Runtime.Current.Assets.Has<Font>(path) ? Runtime.Current.Assets.Load<Font>(path)! : Font.Usual;
    }

    /// <summary>A text style as it suits the letters of this language, such as "OnGreen"; null when there is none of this name.</summary>
    public TextStyle? GetLocaleMaterial(string suffix)
    {
        var path = $"{LocaleFontPath()} {suffix}";
        return Runtime.Current.Assets.Has<TextStyle>(path) ? Runtime.Current.Assets.Load<TextStyle>(path) : null;
    }

    bool TryGet(string key, string locale, out string result)
    {
        result = KeyOf(key);
        return result == "" || isForceShowKey || LocaleConfigManager.Instance.TryGetLocalString(result, locale, out result);
    }

    string LocaleFontPath() => $"{LocaleFontFolder(current_locale)}/{LocaleFontName(current_locale)}";

    static string LocaleFontFolder(string locale) => $"Export/Fonts/{Suffix(locale)}";
    static string LocaleFontName(string locale) => $"LocaleFont_{Suffix(locale)} SDF";
    static string Suffix(string locale) => char.ToUpperInvariant(locale[0]) + locale[1..];

    static NumberFormatInfo Numbers(string thousands, string fraction, string percent = "%", int percentPattern = PercentLast) => new()
    {
        NumberGroupSeparator = thousands, NumberDecimalSeparator = fraction,
        PercentGroupSeparator = thousands, PercentDecimalSeparator = fraction, PercentSymbol = percent, PercentPositivePattern = percentPattern,
    };

    static string KeyOf(string key)
    {
        var name = key.Trim();
        return name.StartsWith(KeyMark, StringComparison.Ordinal) ? name[Math.Min(name.Length, KeyMark.Length + 1)..] : name;
    }
}
