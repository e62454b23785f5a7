using System.Globalization;
using System.Text;

namespace Willowmend.Engine;

/// <summary>What a sign does at the ends of lines.</summary>
static class SignRules
{
    // Each text lists signs that belong to what stands before them, or to what follows.
    const string NeverFirst =
        "!%),.:;?]}¢°·»’”†‡•‥…‰′″›℃∶" +
        "、。〃々〉》」』】〕〗〙〛〜〞〟ーヽヾゝゞ゛゜゠・" +
        "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ" +
        "！％），．：；？］｝～｡｣､･ｰﾞﾟ｠—–";
    const string NeverLast = "([{«‘“‹„‚" + "〈《「『【〔〖〘〚〝" + "（［｛｟｢＄￡￥＃$£¥€#№";

    static readonly HashSet<int> neverFirst = [.. NeverFirst.EnumerateRunes().Select(rune => rune.Value)];
    static readonly HashSet<int> neverLast = [.. NeverLast.EnumerateRunes().Select(rune => rune.Value)];

    internal const int ZeroWidthSpace = 0x200B;
    internal const int Ellipsis = '…';

    /// <summary>True for blanks of any width, whether a line may end there or not.</summary>
    internal static bool IsBlank(int sign) => sign is ' ' or '\t' or 0xA0 or 0x202F or 0x3000 or (>= 0x2000 and <= 0x200A);

    /// <summary>True for blanks that a line may end with; they take no room there.</summary>
    internal static bool IsBreakingBlank(int sign) => IsBlank(sign) && sign is not (0xA0 or 0x202F or 0x2007);

    /// <summary>True for signs that only steer others and show nothing.</summary>
    internal static bool IsInvisible(int sign) =>
        sign is 0xAD or (>= ZeroWidthSpace and <= 0x200F) or (>= 0x2060 and <= 0x2064) or (>= 0xFE00 and <= 0xFE0F) or 0xFEFF or (>= 0 and < ' ' and not '\t');

    /// <summary>Whether a line may end between two signs that follow each other.</summary>
    internal static bool MayBreak(int before, int after)
    {
        if (IsGlue(before) || IsGlue(after) || IsBreakingBlank(after))
            return false;
        if (before == ZeroWidthSpace)
            return true;
        // "Vraiment ?" keeps its mark even where a plain blank stands before it.
        if (IsBreakingBlank(before))
            return after is not ('!' or '?' or ':' or ';');
        if (neverFirst.Contains(after) || neverLast.Contains(before))
            return false;
        return IsWide(before) || IsWide(after) || (before is '-' or 0x2010 or '—' or '–' && IsLetter(after));
    }

    /// <summary>
    /// Whether a line ends well between two signs where it may end: not within "self-made". Chinese and Japanese run their
    /// words together; there it does after a mark, or where Japanese goes on from an ending to the next word.
    /// </summary>
    internal static bool BeginsPhrase(int before, int after)
    {
        if (!IsWide(before) && !IsWide(after) || before == ZeroWidthSpace)
            return before is not ('-' or 0x2010);
        return IsEndOfClause(before) || IsHiragana(before) && !IsHiragana(after) && before is not ('お' or 'ご');
    }

    internal static bool EndsSentence(int sign) => sign is '.' or '!' or '?' or '。' or '！' or '？';

    static bool IsEndOfClause(int sign) => EndsSentence(sign) || sign is '、' or '，' or '；' or '：' or '」' or '”';

    static bool IsHiragana(int sign) => sign is >= 0x3041 and <= 0x309F;

    static bool IsGlue(int sign) => sign is 0xA0 or 0x202F or 0x2007 or 0x2011 or 0x2060 or 0xFEFF;

    /// <summary>Chinese and Japanese signs, between which lines may end. Korean ones keep together as words.</summary>
    static bool IsWide(int sign) =>
        sign is (>= 0x2E80 and <= 0x312F) or (>= 0x31A0 and <= 0x4DBF) or (>= 0x4E00 and <= 0x9FFF) or (>= 0xF900 and <= 0xFAFF)
            or (>= 0xFE30 and <= 0xFE4F) or (>= 0xFF01 and <= 0xFF9F) or (>= 0x20000 and <= 0x3FFFF);

    static bool IsLetter(int sign) => Rune.IsValid(sign) && Rune.GetUnicodeCategory(new Rune(sign)) <= UnicodeCategory.OtherLetter;
}
