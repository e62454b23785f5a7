namespace Quelmar.Config;

/// <summary>A key and its text in every language, as patches bring them.</summary>
public class AddedI18nConfig
{
    public string Key = "", En = "", De = "", Fr = "", Kr = "", Jp = "", Pt = "", Es = "", It = "", Id = "", Ru = "", Vi = "", Tr = "", Th = "", Nl = "",
        Zh = "", Zht = "", Ms = "", Ar = "", Hi = "";

    /// <summary>The text in a language; the English one for a language that has none here.</summary>
    public string GetI18nString(string? locale) => locale switch
    {
        "de" => De,
        "fr" => Fr,
        "kr" => Kr,
        "jp" => Jp,
        "pt" => Pt,
        "es" => Es,
        "it" => It,
        "id" => Id,
        "ru" => Ru,
        "vi" => Vi,
        "tr" => Tr,
        "th" => Th,
        "nl" => Nl,
        "zh" => Zh,
        "zht" => Zht,
        "ms" => Ms,
        "ar" => Ar,
        "hi" => Hi,
        _ => En,
    };
}
