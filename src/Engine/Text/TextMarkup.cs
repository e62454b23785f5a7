/*
 * Reads a text once from front to back and turns it into pieces that have a look and a width but
 * no place yet. Read resets the state, then takes a tag or a sign at a time: an understood tag
 * changes the counters, stacks, cell or link, and later pieces are stamped with these. Signs, line
 * breaks and pictures become pieces through the Add methods, which also rate how well a line may
 * end before them. Pieces, Links and Length hold the outcome until the next Read overwrites it.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Willowmend.Engine;

/// <summary>
/// Turns a text into pieces and obeys its tags: color, size, b, i, u, s, mspace, link or a, sprite and br. What is no
/// such tag is shown as it stands.
/// </summary>
sealed class TextMarkup(Func<string, Sprite?> findPicture)
{
    internal const int NoLink = -1;
    const float PictureHeight = 1.15f;

    /// <summary>Tags that ask for more than this many times the text's size are no tags.</summary>
    const float LargestLength = 100;

    static readonly Dictionary<string, Color> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = Color.Black, ["white"] = Color.White, ["grey"] = new(0.5f, 0.5f, 0.5f), ["red"] = Color.Parse("#F2453D"),
        ["green"] = Color.Parse("#5CC436"), ["blue"] = Color.Parse("#3FA9EE"), ["orange"] = Color.Parse("#FF9F3A"),
        ["yellow"] = Color.Parse("#FFD23F"), ["purple"] = Color.Parse("#9B5DE5"), ["brown"] = Color.Parse("#5B3A29"),
    };

    readonly List<TextPiece> pieces = [];
    readonly List<string> links = [];
    /// <summary>
    /// The innermost open tag is on top, so closing it brings back the colour around it. The scales
    /// work alike and do not multiply.
    /// </summary>
    readonly Stack<Color> colors = new();
    readonly Stack<float> scales = new();
    TextOptions options;
    /// <summary>
    /// Depths rather than flags: after two opened b tags and one closed, the text is still bold.
    /// </summary>
    int bold, slanted, underlined, struck;
    /// <summary>
    /// The width that mspace gives to a sign, in parts of the text's size; 0 leaves glyphs their
    /// own advance.
    /// </summary>
    float cell;
    int link;
    /// <summary>
    /// Code points of the latest two signs; 0 in last means that a line has just begun. Read need
    /// not reset beforeLast, as EndBefore stops at that 0 and Follow then moves it over.
    /// </summary>
    int beforeLast, last;

    /// <summary>How well a line ends after the last sign that was no blank, as far as marks tell.</summary>
    LineEnd ended;

    /// <summary>Whether it is Japanese, which has words that should stay whole.</summary>
    bool hasKana;
    int at;

    /// <summary>
    /// A view into the list's own memory, so take it again after pieces were added.
    /// </summary>
    internal Span<TextPiece> Pieces => CollectionsMarshal.AsSpan(pieces);
    internal IReadOnlyList<string> Links => links;

    /// <summary>The length of the text that was read.</summary>
    internal int Length => at;

    internal void Read(ReadOnlySpan<char> text, in TextOptions with)
    {
        options = with;
        pieces.Clear();
        // A step of the loop uses up at least one char and adds at most one piece, so this is room
        // enough.
        pieces.EnsureCapacity(text.Length);
        links.Clear();
        colors.Clear();
        scales.Clear();
        bold = 0;
        slanted = 0;
        underlined = 0;
        struck = 0;
        cell = 0;
        link = NoLink;
        last = 0;
        ended = LineEnd.Never;
        // Settled for the whole text beforehand, so that signs ahead of the first kana follow the
        // same rule.
        hasKana = text.IndexOfAnyInRange('ぁ', 'ヿ') >= 0;
        for (at = 0; at < text.Length;)
        {
            var rest = text[at..];
            if (rest[0] == '<' && options.IsRich && TryTag(rest, out var length))
            {
                at += length;
                continue;
            }
            // A lone surrogate comes out as U+FFFD with one char used, so the loop still moves on.
            Rune.DecodeFromUtf16(rest, out var rune, out var used);
            Add(rune.Value == '\r' ? '\n' : rune.Value);
            at += rest.StartsWith("\r\n") ? 2 : used;
        }
    }

    float Scale => scales.Count > 0 ? scales.Peek() : 1;

    void Add(int sign)
    {
        if (sign == '\n')
        {
            Add(new TextPiece { Marks = TextMarks.EndsLine });
            last = 0;
            return;
        }
        // It gets no piece, but the break rules still see it as the neighbour of the next sign.
        if (SignRules.IsInvisible(sign))
        {
            Follow(sign);
            return;
        }
        var glyph = (bold > 0 ? options.Font.Bold : options.Font)[sign];
        var isBlank = SignRules.IsBreakingBlank(sign);
        // Spacings are in hundredths: 10 adds 0.1, which then grows with the scale like the glyph
        // itself.
        var advance = (glyph.Advance + options.CharacterSpacing / 100 + (SignRules.IsBlank(sign) ? options.WordSpacing / 100 : 0)) * Scale;
        // Kerning belongs to a pair, so it is added to the earlier piece once the later glyph is
        // known. Line breaks and pictures have no glyph and end the pair, as does a change of
        // scale.
        if (cell == 0
            && pieces.Count > 0
            && Pieces[^1] is { Glyph: { } before }
            && Pieces[^1].Scale == Scale)
            Pieces[^1].Advance += before.Kern(glyph) * Scale;
        // In a cell the glyph is centred: a cell of 0.8 and a scaled advance of 0.5 give a shift
        // of 0.15.
        Add(new TextPiece
        {
            Glyph = glyph,
            Advance = cell > 0 ? cell : advance,
            Shift = cell > 0 ? (cell - glyph.Advance * Scale) / 2 : 0,
            Marks = isBlank ? TextMarks.Blank : 0,
            EndBefore = EndBefore(sign),
        });
        Follow(sign);
        // A blank keeps the rating of the sign before it, so the end of a sentence still counts
        // after the space.
        ended = isBlank ? ended : SignRules.EndAfter(sign);
    }

    LineEnd EndBefore(int sign)
    {
        if (last == 0 || !SignRules.MayBreak(last, sign))
            return LineEnd.Never;
        if (ended != LineEnd.Never)
            return ended;
        if (SignRules.EndsWord(beforeLast, last, sign))
            return LineEnd.AfterWord;
        // Reached inside a run of signs with no mark or word end between them. With kana about, or
        // after a hyphen, such a break rates lowest of those allowed.
        return hasKana || last is '-' or 0x2010 ? LineEnd.InsideWord : LineEnd.BetweenSigns;
    }

    void Follow(int sign) => (beforeLast, last) = (last, sign);

    void Add(Sprite picture)
    {
        var height = PictureHeight * Scale;
        // A picture of 64 by 32 at scale 1 becomes 1.15 high and 2.3 wide; one without height is
        // taken as square.
        var width = picture.Size.Y > 0 ? height * picture.Size.X / picture.Size.Y : height;
        // For line breaks a picture counts as a Chinese character, both towards the sign before it
        // and the one after.
        Add(new TextPiece { Picture = picture, Advance = width, EndBefore = EndBefore('中') });
        Follow('中');
        ended = LineEnd.Never;
    }

    void Add(TextPiece piece)
    {
        piece.Scale = Scale;
        piece.Color = colors.Count > 0 ? colors.Peek() : null;
        piece.Link = link;
        // Read moves on only after adding, so this is the first char of the sign, or the opening
        // bracket of a br or sprite tag.
        piece.Start = at;
        piece.Marks |= (slanted > 0 ? TextMarks.Slanted : 0) | (underlined > 0 ? TextMarks.Underlined : 0) | (struck > 0 ? TextMarks.Struck : 0);
        pieces.Add(piece);
    }

    bool TryTag(ReadOnlySpan<char> text, out int length)
    {
        var end = text.IndexOf('>');
        length = end + 1;
        // Covers a missing closing bracket, where end is -1, and an empty tag, where it is 1.
        if (end < 2)
            return false;
        var tag = text[1..end];
        return tag[0] == '/' ? TryClose(tag[1..]) : TryOpen(tag);
    }

    bool TryOpen(ReadOnlySpan<char> tag)
    {
        var split = tag.IndexOfAny('=', ' ');
        var name = split < 0 ? tag : tag[..split];
        var value = split < 0 ? default : tag[(split + 1)..].Trim();
        if (name is "a" && value.StartsWith("href="))
            value = value["href=".Length..];
        value = value.Trim('"');
        // Names are matched by exact case, and a false result makes Read show the bracket as text.
        switch (name)
        {
            case "b" when split < 0: bold++; return true;
            case "i" when split < 0: slanted++; return true;
            case "u" when split < 0: underlined++; return true;
            case "s" when split < 0: struck++; return true;
            case "br" when split < 0: Add('\n'); return true;
            case "color" when TryColor(value, out var color): colors.Push(color); return true;
            case "size" when TrySize(value, out var scale): scales.Push(scale); return true;
            // Some texts name the tag twice: <mspace=mspace=32>.
            case "mspace" when TryLength(value[(value.LastIndexOf('=') + 1)..], out var width): cell = width; return true;
            case "link" or "a" when !value.IsEmpty:
                // Pieces carry the index, so the target has to be added right after it is taken.
                link = links.Count;
                links.Add(value.ToString());
                return true;
            case "sprite" when findPicture(value.ToString()) is { } picture: Add(picture); return true;
            default: return false;
        }
    }

    bool TryClose(ReadOnlySpan<char> name)
    {
        // A closing tag without an open one is swallowed and changes nothing. Links do not nest:
        // closing one leaves no link at all.
        switch (name)
        {
            case "b": bold = Math.Max(0, bold - 1); return true;
            case "i": slanted = Math.Max(0, slanted - 1); return true;
            case "u": underlined = Math.Max(0, underlined - 1); return true;
            case "s": struck = Math.Max(0, struck - 1); return true;
            case "color": colors.TryPop(out _); return true;
            case "size": scales.TryPop(out _); return true;
            case "mspace": cell = 0; return true;
            case "link" or "a": link = NoLink; return true;
            default: return false;
        }
    }

    static bool TryColor(ReadOnlySpan<char> value, out Color color) =>
        names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(value, out color) || value.StartsWith('#') && Color.TryParse(value, out color);

    /// <summary>Reads "40", "+5", "-5", "1.5em" or "150%" as a part of the text's size.</summary>
    bool TrySize(ReadOnlySpan<char> value, out float scale)
    {
        var isChange = value.StartsWith('+') || value.StartsWith('-');
        if (!TryLength(value, out scale))
            return false;
        // A signed value is relative to the full size: at size 50, "+5" gives 1.1 and "-5" gives
        // 0.9. "-100%" would leave 0 and is refused.
        scale += isChange ? 1 : 0;
        return scale > 0;
    }

    /// <summary>Reads a length in canvas units, ems or percent as a part of the text's size.</summary>
    bool TryLength(ReadOnlySpan<char> value, out float length)
    {
        // At size 40, "20", "0.5em" and "50%" all give 0.5. With a size of 0 the division yields
        // infinity or NaN, which fails the comparison.
        var divisor = value.EndsWith('%') ? 100 : value.EndsWith("em") ? 1 : options.Size;
        return float.TryParse(value.TrimEnd("%em"), NumberStyles.Float, CultureInfo.InvariantCulture, out length) && MathF.Abs(length /= divisor) <= LargestLength;
    }
}
