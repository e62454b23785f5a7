/*
 * Builds one moving picture of a film from its XML element and draws it for a given moment. The
 * constructor checks the element, reads its ways and paints the sprite once. Draw then only looks
 * up values for the time it gets, so frames may be drawn in any order.
 */
using SkiaSharp;
using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Video;

/// <summary>A picture and its ways through the film.</summary>
sealed class Actor
{
    static readonly string[] ways = ["x", "y", "scale", "turn", "alpha"];

    readonly Dictionary<string, Way> moves = [];
    /// <summary>
    /// Stays null when the element was refused; the caller must stop on errors before Draw, which
    /// relies on an image.
    /// </summary>
    readonly SKImage? image;

    internal Actor(Declaration actor, Painter painter, JobOutput output)
    {
        if (actor.Element.Name != "Actor" || actor.Element.Element("Sprite") is not { } sprite)
        {
            actor.Error("A film consists of <Actor> elements with a <Sprite> in each.");
            return;
        }
        actor.CheckNames(ways);
        foreach (var name in ways)
        {
            if (actor.Text(name) is not { } text)
                continue;
            if (Way.Read(text) is { } way)
                moves[name] = way;
            else
                actor.Error($"{name}: \"{text}\" should be a number or times with values, such as \"0:-100 2.5:40\".");
        }
        var bitmap = painter.Paint(new Declaration(actor.File, sprite, output));
        image = SKImage.FromPixelCopy(new SKImageInfo(bitmap.Width, bitmap.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), bitmap.Pixels);
    }

    internal void Draw(SKCanvas canvas, float time)
    {
        var scale = At("scale", 1) / Painter.Scale;
        // Clamped because a way may leave 0 to 1, which would not fit a byte; 0.5 gives 127.
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * Math.Clamp(At("alpha", 1), 0, 1))) };
        canvas.Save();
        // Ways count y upwards and turns anticlockwise, the canvas the other way round, hence the
        // minus signs. Moving comes before scaling, so scale leaves x and y alone.
        canvas.Translate(At("x", 0), -At("y", 0));
        canvas.RotateDegrees(-At("turn", 0));
        canvas.Scale(scale);
        canvas.DrawImage(image, -image!.Width / 2f, -image.Height / 2f, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        canvas.Restore();

        float At(string name, float otherwise) => moves.TryGetValue(name, out var way) ? way.At(time) : otherwise;
    }
}
