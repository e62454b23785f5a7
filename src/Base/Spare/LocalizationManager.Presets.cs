namespace Quelmar;

/// <summary>This part knows the spacings of the languages. They lie beside the fonts, in a file "TextSettings" for each language that has some.</summary>
public partial class LocalizationManager
{
    static readonly PerRuntime<Dictionary<string, TextStyleParam>> presets = new(static () => ReadPresets());

    /// <summary>The spacings of a text style in the player's language, such as "OnGreen"; none when nobody set them.</summary>
    public TextStyleParam GetLocaleParam(string suffix)
    {
        if (presets.Value.TryGetValue($"{LocaleFontName(current_locale)} {suffix}", out var preset))
            return preset;
        Log.Info($"{current_locale} ### GetSettingParam Error ### {suffix}");
        return new();
    }

    static Dictionary<string, TextStyleParam> ReadPresets()
    {
        var read = new Dictionary<string, TextStyleParam>();
        foreach (var path in supportedLocale.Select(static locale => $"{LocaleFontFolder(locale)}/TextSettings").Where(Runtime.Current.Assets.Has<TextFile>))
            foreach (var preset in Json.Read<TextStyleSettings>(Runtime.Current.Assets.Load<TextFile>(path)!.Text).List)
                read[preset.Name] = preset;
        return read;
    }
}
