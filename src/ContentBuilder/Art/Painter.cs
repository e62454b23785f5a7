/*
 * Turns a sprite's declaration into a bitmap. Paint draws the <Under> elements, then the sprite
 * itself, then the rest, each through DrawLayer, which places the layer, gets its effects from
 * PaintFor and draws a number, an SVG drawing or a photo. Drawing happens in canvas units around
 * the sprite's middle, at four pixels a unit, and is halved at the end. Mistakes in a declaration
 * are reported and painting goes on with a substitute, while a damaged picture file throws. KeyOf
 * tells from the same inputs whether two paintings would differ.
 */
using System.Numerics;
using SkiaSharp;
using Svg.Skia;

namespace Willowmend.ContentBuilder.Art;

/// <summary>Draws one sprite from its declaration: a picture, and whatever is laid under and over it.</summary>
sealed class Painter(PictureFiles pictures, Theme theme, Lazy<SKTypeface> numberFont, JobOutput output)
{
    /// <summary>Pixels of a canvas unit in full size.</summary>
    internal const int Scale = 2;

    /// <summary>How much finer than that things are drawn before they are made smaller.</summary>
    const int Finer = 2;

    /// <summary>The longest side of a sprite in canvas units.</summary>
    const int Largest = 2000;

    /// <summary>The theme's colour for numbers that are written on pictures.</summary>
    const string NumberColor = "text";

    static readonly string[] layerAttributes =
        ["picture", "size", "look", "hue", "tint", "alpha", "turn", "flip", "colors", "number", "at", "fit", "glow", "shadow", "inside"];

    /// <summary>
    /// Border, pivot, body and page are accepted on a sprite but not used for painting it.
    /// </summary>
    internal static readonly string[] SpriteAttributes = [.. layerAttributes, "name", "border", "pivot", "body", "page"];

    /// <summary>All that the sprite's looks depend on.</summary>
    internal string KeyOf(Declaration sprite)
    {
        // Counts the pictures of the sprite and of all elements in it; those that are not found
        // drop out.
        var files = sprite.Element.DescendantsAndSelf().Select(element => pictures.Find(new(sprite.File, element, output))).OfType<SourceFile>().ToList();
        // The root's attributes belong here because a sprite falls back on them. The text of
        // drawings is included so that colours named only there are seen as well.
        var words = string.Join('\n', [.. sprite.Element.Document!.Root!.Attributes(), sprite.Element, .. files.Where(PictureFiles.IsDrawing).Select(file => file.ReadText())]);
        // The number colour is added by hand, since DrawNumber uses it without any declaration
        // naming it.
        return string.Join('\n', [words, .. theme.ColorsIn($"{words} {NumberColor}"), .. files.Select(file => file.Hash)]);
    }

    /// <summary>The sprite's size in whole canvas units: what the declaration says, or the drawing's own.</summary>
    Vector2 SizeOf(Declaration sprite)
    {
        // A photo without a size gets 80 x 80, whatever its own measures are.
        var size = sprite.Text("size") != null ? sprite.Point("size", default)
            : pictures.Find(sprite) is { } file && PictureFiles.IsDrawing(file) ? Open(sprite, file).Size
            : new(80);
        // Rounded up to whole units, so 0.4 becomes 1 and the bitmap never has an empty side. The
        // pattern also turns away what is not a number.
        if (size.X is > 0 and <= Largest && size.Y is > 0 and <= Largest)
            return new(MathF.Ceiling(size.X), MathF.Ceiling(size.Y));
        sprite.Error($"The sprite's size of {size.X} x {size.Y} is not between 1 and {Largest}.");
        return new(80);
    }

    internal Bitmap Paint(Declaration sprite)
    {
        sprite.CheckNames(SpriteAttributes);
        var size = SizeOf(sprite);
        // A sprite of 80 units is drawn 320 pixels wide and leaves 160 wide.
        using var bitmap = new SKBitmap(new SKImageInfo((int)size.X * Scale * Finer, (int)size.Y * Scale * Finer, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(Scale * Finer);
        // From here on zero is the middle of the sprite, which all the drawing methods rely on.
        canvas.Translate(size.X / 2, size.Y / 2);
        var added = sprite.Element.Elements().Select(element => new Declaration(sprite.File, element, output)).ToList();
        foreach (var layer in added.Where(layer => layer.Element.Name == "Under"))
            DrawAdded(canvas, layer, size);
        DrawLayer(canvas, sprite, size);
        foreach (var layer in added.Where(layer => layer.Element.Name != "Under"))
            DrawAdded(canvas, layer, size);
        canvas.Flush();
        return Bitmap.From(bitmap, Finer);
    }

    /// <summary>
    /// Any element but &lt;Under&gt; comes here after the sprite, so one with a wrong name is
    /// reported and then drawn like &lt;Over&gt;. Without a size of its own, a layer gets the
    /// sprite's.
    /// </summary>
    void DrawAdded(SKCanvas canvas, Declaration layer, Vector2 size)
    {
        if (layer.Element.Name != "Under" && layer.Element.Name != "Over")
            layer.Error($"<{layer.Element.Name}> is neither <Under> nor <Over>.");
        layer.CheckNames(layerAttributes);
        DrawLayer(canvas, layer, layer.Point("size", size));
    }

    void DrawLayer(SKCanvas canvas, Declaration layer, Vector2 size)
    {
        var at = layer.Point("at", default);
        var fit = layer.Number("fit", 1);
        canvas.Save();
        // Skia's y grows downwards and its angles clockwise; the minus signs make "at" count
        // upwards and "turn" anticlockwise. The picture is flipped and fitted first, then turned,
        // then moved, so neither "flip" nor "fit" changes where "at" leads.
        canvas.Translate(at.X, -at.Y);
        canvas.RotateDegrees(-layer.Number("turn", 0));
        canvas.Scale(layer.Flag("flip") ? -fit : fit, fit);
        using var paint = PaintFor(layer);
        // Collects the layer apart, so that alpha, filters and blending work on it as a whole: a
        // half-clear number does not show its edge through its fill.
        canvas.SaveLayer(paint);
        if (layer.Text("number") is { } number)
            DrawNumber(canvas, number, size.Y);
        else if (pictures.Find(layer) is not { } file)
            layer.Error($"There is no picture \"{pictures.NameOf(layer)}\".{pictures.Hint(layer)}");
        else if (PictureFiles.IsDrawing(file))
            DrawDrawing(canvas, Open(layer, file), size);
        else
            DrawPhoto(canvas, file, size);
        // The first call lays the collected layer down with its paint, the second takes back the
        // move, turn and scale.
        canvas.Restore();
        canvas.Restore();
    }

    SKPaint PaintFor(Declaration layer)
    {
        // Only the alpha of this white counts; 0.5 becomes 127.
        var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * Math.Clamp(layer.Number("alpha", 1), 0, 1))) };
        // Draws only where something is already painted, so it depends on the order of layers.
        if (layer.Flag("inside"))
            paint.BlendMode = SKBlendMode.SrcATop;
        if (layer.Text("look") is { } look)
        {
            paint.ColorFilter = Looks.Find(look);
            if (paint.ColorFilter == null)
                layer.Error($"There is no look \"{look}\".{Names.Hint(look, Looks.Names)}");
        }
        if (layer.Text("hue") != null)
            Filter(Looks.TurnHue(layer.Number("hue", 0)));
        if (layer.Text("tint") is { } color)
            Filter(Looks.Multiply(CheckColor(layer, color)));
        if (layer.Text("glow") is { } light)
        {
            var glow = ToSkia(CheckColor(layer, light));
            // The narrow glow is made first and the wide one around the result, which makes it
            // denser near the edge. With a glow, "shadow" has no effect.
            paint.ImageFilter = SKImageFilter.CreateDropShadow(0, 0, 4, 4, glow, SKImageFilter.CreateDropShadow(0, 0, 2, 2, glow));
        }
        else if (layer.Flag("shadow"))
            paint.ImageFilter = SKImageFilter.CreateDropShadow(0, 1.8f, 1.2f, 1.2f, new SKColor(0x3A, 0x20, 0x10, 0x58));
        return paint;

        // The new filter works on the result of those before, hence look, then hue, then tint.
        void Filter(SKColorFilter next) => paint.ColorFilter = paint.ColorFilter == null ? next : SKColorFilter.CreateCompose(next, paint.ColorFilter);
    }

    Color CheckColor(Declaration layer, string name)
    {
        if (!theme.TryRead(name, out var color))
            layer.Error($"There is no colour \"{name}\".{Names.Hint(name, theme.Names)}");
        return color;
    }

    /// <summary>
    /// The layer's height is the size of the letters; its width is not used.
    /// </summary>
    void DrawNumber(SKCanvas canvas, string text, float height)
    {
        using var font = new SKFont(numberFont.Value, height) { Edging = SKFontEdging.Antialias };
        using var fill = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var edge = new SKPaint
        {
            Color = theme.TryRead(NumberColor, out var color) ? ToSkia(color) : SKColors.Black,
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeWidth = height * 0.22f,
        };
        // The baseline lies below the middle to centre the digits: 28.8 for a height of 80. The
        // edge goes first, because half of its 17.6 lies within the digits and the fill has to
        // cover it.
        canvas.DrawText(text, 0, height * 0.36f, SKTextAlign.Center, font, edge);
        canvas.DrawText(text, 0, height * 0.36f, SKTextAlign.Center, font, fill);
    }

    static void DrawDrawing(SKCanvas canvas, Drawing drawing, Vector2 size)
    {
        // The smaller scale fits the whole drawing in and keeps its proportions. The changes to
        // the canvas last until DrawLayer restores it.
        var scale = MathF.Min(size.X / drawing.Size.X, size.Y / drawing.Size.Y);
        canvas.Scale(scale);
        canvas.Translate(-drawing.Size.X / 2, -drawing.Size.Y / 2);
        canvas.DrawPicture(drawing.Picture);
    }

    static void DrawPhoto(SKCanvas canvas, SourceFile file, Vector2 size)
    {
        using var image = SKImage.FromEncodedData(file.ReadBytes()) ?? throw new ContentException(new(file.Path, 1, "The picture is damaged."));
        // A photo of 200 x 100 in 80 x 80 gets 0.4 and is drawn 80 x 40.
        var scale = MathF.Min(size.X / image.Width, size.Y / image.Height);
        var (halfWidth, halfHeight) = (image.Width * scale / 2, image.Height * scale / 2);
        canvas.DrawImage(image, new SKRect(-halfWidth, -halfHeight, halfWidth, halfHeight), new SKSamplingOptions(SKCubicResampler.Mitchell));
    }

    Drawing Open(Declaration layer, SourceFile file)
    {
        var own = layer.Pairs("colors");
        // Only checks the names, so that a wrong one is reported at the layer; Fill gets the words
        // themselves.
        foreach (var color in own.Values)
            CheckColor(layer, color);
        var text = theme.Fill(file.ReadText(), own, (line, message) => output.Error(file, line, message));
        var svg = new SKSvg();
        SKPicture? picture;
        // Passed on with the drawing's path and line, so that the message leads to the faulty
        // spot.
        try { picture = svg.FromSvg(text); }
        catch (System.Xml.XmlException error) { throw new ContentException(new(file.Path, error.LineNumber, error.Message)); }
        return picture == null ? throw new ContentException(new(file.Path, 1, "The drawing is damaged."))
            : new(picture, new(picture.CullRect.Width, picture.CullRect.Height));
    }

    /// <summary>
    /// Expects parts from 0 to 1 and cuts off fractions: 0.5 gives 127.
    /// </summary>
    static SKColor ToSkia(Color color) => new((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), (byte)(color.A * 255));

    readonly record struct Drawing(SKPicture Picture, Vector2 Size);
}
