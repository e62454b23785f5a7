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
        "ぁぃぅぇぉっゃゅょゎゕゖんァィゥェォッャュョヮヵヶン" +
        "！％），．：；？］｝～｡｣､･ｰﾞﾟ｠—–";
    const string NeverLast = "([{«‘“‹„‚" + "〈《「『【〔〖〘〚〝" + "（［｛｟｢＄￡￥＃$£¥€#№";

    /// <summary>What verbs end in where another word is joined to them.</summary>
    const string Stems = "りきみびしけべえれちぎせめげ";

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
        return IsWide(before)
            || IsWide(after)
            || (before is '-' or 0x2010 or '—' or '–' && IsLetter(after));
    }

    /// <summary>
    /// Whether a word ends between two signs where a line may end: not within "self-made". Chinese and Japanese run their
    /// words together; there kinds of letters and particles tell, as far as they do.
    /// </summary>
    internal static bool EndsWord(int beforeLast, int last, int next)
    {
        if (IsBreakingBlank(last) || last == ZeroWidthSpace)
            return true;
        if (!IsWide(last) && !IsWide(next))
            return last is not ('-' or 0x2010);
        if (!IsHiragana(last))
            return last is '」' or '”' && !IsHiragana(next);
        if (IsHiragana(next))
            return last == 'を' || (beforeLast, last) is ('か', 'ら') or ('ま', 'で') && next is not ('い' or 'な' or 'に' or 'の' or 'は' or 'も' or 'す')
                || IsWide(beforeLast) && !IsHiragana(beforeLast) && EndsInParticle(last, next);
        // "お店" is one word, and so are "食べ物" and "組み立て".
        return last is not ('お' or 'ご')
            && !(IsHan(beforeLast) && IsHan(next) && Stems.Contains((char)last));
    }

    /// <summary>What marks tell: a sentence ends, a clause, or nothing.</summary>
    internal static LineEnd EndAfter(int sign) => sign switch
    {
        '.' or '!' or '?' or '。' or '！' or '？' => LineEnd.AfterSentence,
        ',' or ';' or ':' or '、' or '，' or '；' or '：' => LineEnd.AfterClause,
        _ => LineEnd.Never,
    };

    /// <summary>Whether a hiragana after another kind of letter is a particle that nothing adds to: "庭で / あそぶ", but "庭では".</summary>
    static bool EndsInParticle(int sign, int next) => sign switch
    {
        'は' => next is not ('じ' or 'ず'),
        'が' => next is not ('る' or 'り' or 'っ' or 'ら' or 'れ' or 'ろ'),
        'に' or 'と' => next is not ('は' or 'も' or 'の'),
        'で' => next is not ('は' or 'も' or 'す' or 'き' or 'し' or 'あ' or 'の'),
        'の' => next is not ('に' or 'で' or 'は' or 'を' or 'が' or 'も' or 'よ'),
        'も' => next is not 'の',
        _ => false,
    };

    static bool IsHiragana(int sign) => sign is >= 0x3041 and <= 0x309F;

    static bool IsHan(int sign) => sign is 0x3005 or (>= 0x4E00 and <= 0x9FFF);

    static bool IsGlue(int sign) => sign is 0xA0 or 0x202F or 0x2007 or 0x2011 or 0x2060 or 0xFEFF;

    /// <summary>Chinese and Japanese signs, between which lines may end. Korean ones keep together as words.</summary>
    static bool IsWide(int sign) =>
        sign is (>= 0x2E80 and <= 0x312F) or (>= 0x31A0 and <= 0x4DBF) or (>= 0x4E00 and <= 0x9FFF) or (>= 0xF900 and <= 0xFAFF)
            or (>= 0xFE30 and <= 0xFE4F) or (>= 0xFF01 and <= 0xFF9F) or (>= 0x20000 and <= 0x3FFFF);

    static bool IsLetter(int sign) => Rune.IsValid(sign) && Rune.GetUnicodeCategory(new Rune(sign)) <= UnicodeCategory.OtherLetter;
}
