using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;
using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Motion;

/// <summary>A part of a figure as it was drawn, and where its middle lies in the drawing.</summary>
sealed record DrawnPart(string Name, Bitmap Picture, Vector2 Middle);

/// <summary>An SVG drawing of a whole figure, whose named groups are cut out as parts.</summary>
sealed class FigureDrawing
{
    /// <summary>Pixels of a unit of the drawing, which is a canvas unit.</summary>
    internal const int Scale = 2;

    /// <summary>How much finer than that parts are drawn before they are made smaller.</summary>
    const int Finer = 2;

    static readonly XName group = XName.Get("g", "http://www.w3.org/2000/svg");

    readonly SourceFile file;
    readonly XElement root;

    internal FigureDrawing(SourceFile file)
    {
        (this.file, root) = (file, file.ReadXml());
        Parts = [.. root.Elements(group).Select(element => element.Attribute("id")?.Value ?? throw Wrong(element, "Each group needs an \"id\"."))];
    }

    /// <summary>The names of all parts, from back to front.</summary>
    internal IReadOnlyList<string> Parts { get; }

    internal List<DrawnPart> Draw() => [.. root.Elements(group).AsParallel().AsOrdered().Select(Draw)];

    DrawnPart Draw(XElement element)
    {
        var alone = new XElement(root.Name, root.Attributes(), root.Elements().Where(other => other.Name != group || other == element));
        // What the whole drawing hides, such as closed eyes, is a part like all others.
        alone.Element(group)!.SetAttributeValue("display", null);
        using var svg = new SKSvg();
        var picture = svg.FromSvg(alone.ToString()) ?? throw Wrong(element, "The group cannot be drawn.");
        using var whole = Paint(picture, new(0, 0, (int)picture.CullRect.Width, (int)picture.CullRect.Height), 1);
        var box = BoxOf(whole) ?? throw Wrong(element, "The group shows nothing.");
        // A clear rim keeps the edges smooth when the part is turned.
        box.Inflate(1, 1);
        using var fine = Paint(picture, box, Scale * Finer);
        var bitmap = Bitmap.From(fine, Finer);
        bitmap.BleedColors();
        return new(element.Attribute("id")!.Value, bitmap, new(box.MidX, box.MidY));
    }

    static SKBitmap Paint(SKPicture picture, SKRectI box, int scale)
    {
        var bitmap = new SKBitmap(new SKImageInfo(box.Width * scale, box.Height * scale, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(scale);
        canvas.Translate(-box.Left, -box.Top);
        canvas.DrawPicture(picture);
        canvas.Flush();
        return bitmap;
    }

    /// <summary>The smallest box that holds all that is visible.</summary>
    static SKRectI? BoxOf(SKBitmap bitmap)
    {
        var pixels = bitmap.GetPixelSpan();
        var (left, top, right, bottom) = (bitmap.Width, bitmap.Height, 0, 0);
        for (var y = 0; y < bitmap.Height; y++)
            for (var x = 0; x < bitmap.Width; x++)
                if (pixels[y * bitmap.RowBytes + x * 4 + 3] > 0)
                {
                    left = Math.Min(left, x);
                    top = Math.Min(top, y);
                    right = Math.Max(right, x + 1);
                    bottom = Math.Max(bottom, y + 1);
                }
        return right > left ? new(left, top, right, bottom) : null;
    }

    ContentException Wrong(XElement element, string message) => new(new(file.Path, element.Line(), message));
}
