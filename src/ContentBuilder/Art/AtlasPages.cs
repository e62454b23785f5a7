namespace Willowmend.ContentBuilder.Art;

/// <summary>Finds room for pictures on as few pages as it can: always the lowest place where the next one fits.</summary>
/// <param name="longest">The longest side of a page in pixels, unless a picture is longer.</param>
public sealed class AtlasPages(int longest = AtlasPages.MaxSize)
{
    public const int MaxSize = 2048;

    /// <summary>Pixels around every picture that repeat its edge: room enough for two halvings.</summary>
    public const int Margin = 4;

    readonly List<Bitmap> pages = [];

    public IReadOnlyList<Bitmap> Pages => pages;

    /// <summary>Lays out all pictures and answers the page and upper left corner of each.</summary>
    public (int Page, int X, int Y)[] Place(IReadOnlyList<Bitmap> pictures)
    {
        var places = new (int Page, int X, int Y)[pictures.Count];
        var left = Enumerable.Range(0, pictures.Count)
            .OrderByDescending(index => pictures[index].Height).ThenByDescending(index => pictures[index].Width).ThenBy(index => index).ToList();
        var width = WidthFor(pictures);
        while (left.Count > 0)
        {
            var skyline = new int[width / Margin];
            var rest = new List<int>();
            var height = 0;
            foreach (var index in left)
            {
                if (Fit(skyline, pictures[index]) is not { } place)
                {
                    rest.Add(index);
                    continue;
                }
                places[index] = (pages.Count, place.X + Margin, place.Y + Margin);
                height = Math.Max(height, place.Y + Whole(pictures[index].Height));
            }
            var page = new Bitmap(width, height, new byte[width * height * 4]);
            foreach (var index in left.Except(rest))
                Copy(pictures[index], page, places[index].X, places[index].Y);
            pages.Add(page);
            left = rest;
        }
        return places;
    }

    /// <summary>Room that a length takes with its margins, rounded up so that halved pages keep whole pixels.</summary>
    static int Whole(int length) => (length + 2 * Margin + Margin - 1) / Margin * Margin;

    int WidthFor(IReadOnlyList<Bitmap> pictures)
    {
        var area = pictures.Sum(picture => (double)Whole(picture.Width) * Whole(picture.Height));
        var widest = pictures.Max(picture => Whole(picture.Width));
        var width = 64;
        while (width < longest && (width < widest || width * (double)width < area))
            width *= 2;
        return Math.Max(width, widest);
    }

    (int X, int Y)? Fit(int[] skyline, Bitmap picture)
    {
        var columns = Whole(picture.Width) / Margin;
        var height = Whole(picture.Height);
        (int Column, int Top)? best = null;
        for (var column = 0; column + columns <= skyline.Length; column++)
        {
            var top = 0;
            for (var i = column; i < column + columns && top < (best?.Top ?? int.MaxValue); i++)
                top = Math.Max(top, skyline[i]);
            if (top < (best?.Top ?? int.MaxValue))
                best = (column, top);
        }
        if (best is not { } place || place.Top > 0 && place.Top + height > longest)
            return null;
        skyline.AsSpan(place.Column, columns).Fill(place.Top + height);
        return (place.Column * Margin, place.Top);
    }

    static void Copy(Bitmap picture, Bitmap page, int left, int top)
    {
        for (var y = -Margin; y < picture.Height + Margin; y++)
        {
            var row = picture.Pixels.AsSpan(Math.Clamp(y, 0, picture.Height - 1) * picture.Width * 4, picture.Width * 4);
            var to = ((top + y) * page.Width + left) * 4;
            row.CopyTo(page.Pixels.AsSpan(to));
            for (var x = 1; x <= Margin; x++)
            {
                row[..4].CopyTo(page.Pixels.AsSpan(to - x * 4));
                row[^4..].CopyTo(page.Pixels.AsSpan(to + row.Length + (x - 1) * 4));
            }
        }
    }
}
