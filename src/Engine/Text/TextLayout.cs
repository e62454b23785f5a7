using System.Numerics;
using System.Runtime.InteropServices;

namespace Willowmend.Engine;

/// <summary>
/// Breaks a text into lines and gives each sign its place. One layout serves one label for good: laying out again
/// reuses its memory.
/// </summary>
/// <param name="findPicture">Looks up the pictures that the text names.</param>
public sealed class TextLayout(Func<string, Sprite?>? findPicture = null)
{
    const float Slack = 0.001f;
    const float UnderlineHeight = -0.14f;
    const float StrikeHeight = 0.27f;
    const int SizeSteps = 8;

    /// <summary>How much of their size letters keep at least so that no word is torn apart, and the steps on the way.</summary>
    const float LeastForWords = 0.82f, WordStep = 0.03f;

    record struct Line(int First, int End, float Width, float Scale, bool EndsParagraph, bool IsCut, Vector2 At);

    readonly TextMarkup markup = new(findPicture ?? (_ => null));
    readonly LineChoice choice = new();
    readonly List<Line> lines = [];
    readonly List<PlacedSign> signs = [];
    readonly List<PlacedLink> links = [];
    TextOptions options;
    bool hasCutWords;

    /// <summary>What there is to draw.</summary>
    public ReadOnlySpan<PlacedSign> Signs => CollectionsMarshal.AsSpan(signs);

    public IReadOnlyList<PlacedLink> Links => links;
    public bool HasLinks => markup.Links.Count > 0;
    public int Lines => lines.Count;

    /// <summary>The font size after shrinking.</summary>
    public float Size { get; private set; }

    /// <summary>The room that the text takes.</summary>
    public Vector2 Extent => new Vector2(Width, Height) * Size;

    /// <summary>Reads a text. <see cref="Fit"/> and <see cref="Place"/> may follow any number of times.</summary>
    public void Read(ReadOnlySpan<char> text, in TextOptions with)
    {
        options = with;
        markup.Read(text, with);
    }

    /// <summary>Breaks the lines, and shrinks the text where it may, so that it fits into the room.</summary>
    public void Fit(Vector2 room)
    {
        Size = options.Size;
        if (!Fits(room) && options.LeastSize > 0 && options.LeastSize < options.Size)
            Shrink(room);
        if (options.Wraps
            && lines.Count > 1
            && !hasCutWords
            && Height * Size <= room.Y + Slack
            && float.IsFinite(room.X))
            Arrange(room);
    }

    /// <summary>Gives the fitted text its places in a box.</summary>
    public void Place(Box box)
    {
        signs.Clear();
        signs.EnsureCapacity(markup.Pieces.Length);
        links.Clear();
        if (options.IsCut)
            Cut(box.Size);
        var y = box.Min.Y + Height * Size + (box.Size.Y - Height * Size) * options.Align.Y;
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            y -= ((i > 0 ? SpacingAfter(lines[i - 1]) : 0) + options.Font.Ascent * line.Scale) * Size;
            var x = box.Min.X + (box.Size.X - line.Width * Size) * options.Align.X;
            lines[i] = line with { At = new(x, y) };
            Place(line, new(x, y));
            y -= options.Font.Descent * line.Scale * Size;
        }
    }

    /// <summary>The address of the link at a point, or null.</summary>
    public string? LinkAt(Vector2 point)
    {
        foreach (var link in links)
            if (link.Box.Contains(point))
                return link.Target;
        return null;
    }

    /// <summary>Where a caret stands before the sign at this index of the text: its lower end and its height.</summary>
    public (Vector2 At, float Height) CaretAt(int index)
    {
        var i = lines.Count - 1;
        while (i > 0 && StartOf(lines[i]) > index)
            i--;
        var line = lines[i];
        var x = line.At.X;
        foreach (ref readonly var piece in markup.Pieces[line.First..line.End])
            if (piece.Start < index)
                x += piece.Advance * Size;
        return (new(x, line.At.Y - options.Font.Descent * line.Scale * Size), (options.Font.Ascent + options.Font.Descent) * line.Scale * Size);
    }

    /// <summary>The index of the text whose caret is nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        var i = 0;
        while (i + 1 < lines.Count && point.Y < lines[i].At.Y - options.Font.Descent * lines[i].Scale * Size)
            i++;
        var line = lines[i];
        var x = line.At.X;
        foreach (ref readonly var piece in markup.Pieces[line.First..line.End])
        {
            if (point.X < x + piece.Advance * Size / 2)
                return piece.Start;
            x += piece.Advance * Size;
        }
        return line.End < markup.Pieces.Length ? markup.Pieces[line.EndsParagraph ? line.End : Math.Max(line.First, line.End - 1)].Start : markup.Length;
    }

    int StartOf(in Line line) => line.First < markup.Pieces.Length ? markup.Pieces[line.First].Start : markup.Length;

    float Width
    {
        get
        {
            var widest = 0f;
            foreach (var line in lines)
                widest = Math.Max(widest, line.Width);
            return widest;
        }
    }

    float Height
    {
        get
        {
            var sum = 0f;
            for (var i = 0; i < lines.Count; i++)
                sum += (options.Font.Ascent + options.Font.Descent) * lines[i].Scale + (i + 1 < lines.Count ? SpacingAfter(lines[i]) : 0);
            return sum;
        }
    }

    float SpacingAfter(in Line line) => (options.LineSpacing + (line.EndsParagraph ? options.ParagraphSpacing : 0)) / 100;

    void Shrink(Vector2 room)
    {
        var (low, high) = (options.LeastSize, options.Size);
        for (var step = 0; step < SizeSteps; step++)
        {
            Size = (low + high) / 2;
            if (Fits(room))
                low = Size;
            else
                high = Size;
        }
        Size = low;
        Fits(room);
    }

    /// <summary>
    /// Ends the lines well, and centred ones so that they are about equally long. Rather than tear a word apart it takes
    /// letters that are a little smaller, or one more line where lines are centred.
    /// </summary>
    void Arrange(Vector2 room)
    {
        var isEven = options.Align.X == 0.5f;
        var (most, size) = (lines.Count + (isEven ? 1 : 0), Size);
        var least = options.LeastSize > 0 ? Math.Max(options.LeastSize, size * LeastForWords) : size;
        for (; Size >= least; Size -= size * WordStep)
            if (Choose(room.X / Size, isEven, mayAdd: true) && lines.Count <= most && Height * Size <= room.Y + Slack)
                return;
        Size = size;
        Choose(room.X / Size, isEven, mayAdd: false);
    }

    /// <summary>Breaks the lines where they look best together. False if a word is torn apart.</summary>
    bool Choose(float limit, bool isEven, bool mayAdd)
    {
        lines.Clear();
        var pieces = markup.Pieces;
        var keepsWords = true;
        for (int first = 0, end; first <= pieces.Length; first = end + 1)
        {
            for (end = first; end < pieces.Length && !pieces[end].Is(TextMarks.EndsLine);)
                end++;
            choice.Choose(pieces, first, end, limit + Slack, isEven, mayAdd);
            while (first < end && choice.EndOf(first) is var next && next < end)
            {
                AddLine(first, next, endsParagraph: false);
                keepsWords &= pieces[next].EndBefore != LineEnd.InsideWord;
                first = next;
            }
            AddLine(first, end, endsParagraph: end < pieces.Length);
        }
        return keepsWords;
    }

    bool Fits(Vector2 room)
    {
        Break(options.Wraps ? room.X / Size : float.PositiveInfinity);
        return !hasCutWords && Width * Size <= room.X + Slack && Height * Size <= room.Y + Slack;
    }

    /// <summary>Ends each line at the last place where it may end before the limit, or within a word that is longer.</summary>
    void Break(float limit)
    {
        lines.Clear();
        hasCutWords = false;
        var pieces = markup.Pieces;
        int first = 0, mayEnd = -1;
        var width = 0f;
        for (var i = 0; i < pieces.Length; i++)
        {
            ref readonly var piece = ref pieces[i];
            if (piece.Is(TextMarks.EndsLine))
            {
                AddLine(first, i, endsParagraph: true);
                (first, mayEnd, width) = (i + 1, -1, 0);
                continue;
            }
            if (i > first && piece.EndBefore != LineEnd.Never)
                mayEnd = i;
            if (!piece.Is(TextMarks.Blank) && i > first && width + piece.Advance > limit + Slack)
            {
                if (mayEnd < 0)
                    (mayEnd, hasCutWords) = (i, true);
                AddLine(first, mayEnd, endsParagraph: false);
                i = mayEnd - 1;
                (first, mayEnd, width) = (mayEnd, -1, 0);
                continue;
            }
            width += piece.Advance;
        }
        AddLine(first, pieces.Length, endsParagraph: false);
    }

    void AddLine(int first, int end, bool endsParagraph)
    {
        float width = 0, solid = 0, scale = 0;
        foreach (ref readonly var piece in markup.Pieces[first..end])
        {
            width += piece.Advance;
            if (!piece.Is(TextMarks.Blank))
                solid = width;
            scale = Math.Max(scale, piece.Scale);
        }
        lines.Add(new(first, end, solid, scale > 0 ? scale : 1, endsParagraph, false, default));
    }

    /// <summary>Drops the lines that find no room and ends what sticks out with three dots.</summary>
    void Cut(Vector2 room)
    {
        var count = lines.Count;
        while (lines.Count > 1 && Height * Size > room.Y + Slack)
            lines.RemoveAt(lines.Count - 1);
        for (var i = 0; i < lines.Count; i++)
            if (lines[i].Width * Size > room.X + Slack || i == lines.Count - 1 && lines.Count < count)
                lines[i] = Shortened(lines[i], room.X / Size);
    }

    Line Shortened(Line line, float limit)
    {
        var pieces = markup.Pieces;
        var dots = options.Font[SignRules.Ellipsis].Advance * line.Scale;
        var width = 0f;
        for (var i = line.First; i < line.End; i++)
            width += pieces[i].Advance;
        var end = line.End;
        while (end > line.First && (width + dots > limit + Slack || pieces[end - 1].Is(TextMarks.Blank)))
            width -= pieces[--end].Advance;
        return line with { End = end, Width = width + dots, IsCut = true };
    }

    void Place(Line line, Vector2 at)
    {
        var pieces = markup.Pieces;
        var start = at;
        for (var i = line.First; i < line.End; i++)
        {
            ref readonly var piece = ref pieces[i];
            if (piece.Picture != null || piece.Glyph is { IsEmpty: false })
                signs.Add(new()
                {
                    Glyph = piece.Glyph, Picture = piece.Picture, At = at + new Vector2(piece.Shift * Size, 0),
                    Size = piece.Scale * Size, Length = piece.Picture != null ? piece.Advance * Size : 0,
                    Color = piece.Color, IsSlanted = piece.Is(TextMarks.Slanted),
                });
            at.X += piece.Advance * Size;
        }
        if (line.IsCut)
            PlaceDots(line, at);
        PlaceLines(line, start, TextMarks.Underlined, UnderlineHeight);
        PlaceLines(line, start, TextMarks.Struck, StrikeHeight);
        PlaceLinks(line, start);
    }

    void PlaceDots(in Line line, Vector2 at)
    {
        var last = line.End > line.First ? markup.Pieces[line.End - 1] : new() { Scale = line.Scale };
        signs.Add(new() { Glyph = options.Font[SignRules.Ellipsis], At = at, Size = last.Scale * Size, Color = last.Color });
    }

    /// <summary>Draws one line for each run of pieces that have the mark and look alike.</summary>
    void PlaceLines(in Line line, Vector2 at, TextMarks mark, float height)
    {
        var pieces = markup.Pieces;
        for (var i = line.First; i < line.End;)
        {
            ref readonly var first = ref pieces[i];
            var length = 0f;
            do
                length += pieces[i++].Advance * Size;
            while (i < line.End
                && pieces[i].Is(mark) == first.Is(mark)
                && pieces[i].Color == first.Color
                && pieces[i].Scale == first.Scale);
            if (first.Is(mark))
                signs.Add(new()
                {
                    Glyph = options.Font[SignShapes.Line], At = at + new Vector2(0, height * first.Scale * Size),
                    Size = first.Scale * Size, Length = length, Color = first.Color,
                });
            at.X += length;
        }
    }

    void PlaceLinks(in Line line, Vector2 at)
    {
        if (markup.Links.Count == 0)
            return;
        var pieces = markup.Pieces;
        var (low, high) = (options.Font.Descent * line.Scale * Size, options.Font.Ascent * line.Scale * Size);
        for (var i = line.First; i < line.End;)
        {
            var link = pieces[i].Link;
            var length = 0f;
            do
                length += pieces[i++].Advance * Size;
            while (i < line.End && pieces[i].Link == link);
            if (link != TextMarkup.NoLink)
                links.Add(new(new(at - new Vector2(0, low), new(length, low + high)), markup.Links[link]));
            at.X += length;
        }
    }
}
