/*
 * Shows the built atlases to the eye: Write reads the table of atlases from the built content,
 * loads each one listed there and saves a PNG of its sprites. Draw works in two passes, because
 * the sheet's height is known only once all sprites have their places in rows. SizeOf chooses the
 * box a sprite gets, and DrawSlices fills it from the atlas page without stretching the borders.
 * The content has to be built before, as it is read from build/content.
 */
using System.Text.Json;
using SkiaSharp;

namespace Willowmend.ContentBuilder.Art;

/// <summary>Draws all sprites of every built atlas with their names, one PNG file an atlas, to be looked at.</summary>
static class ContactSheet
{
    const int Width = 1200;
    const int Gap = 12;
    const int NameHeight = 16;

    internal static void Write(string repository, string folder)
    {
        using var letters = ArtStep.NumberFont(new Packages(repository));
        var library = new AssetLibrary();
        BuiltContent.AddTo(library, Path.Combine(repository, "build", "content"));
        using var table = JsonDocument.Parse(library.Load<TextFile>("Settings/AtlasConfigController")!.Text);
        foreach (var row in table.RootElement.GetProperty("AtlasPathNodeList").EnumerateArray())
        {
            var atlas = library.Load<SpriteAtlas>(row.GetProperty("HdPath").GetString()!)!;
            var file = Path.Combine(folder, atlas.Name + ".png");
            // Taken from the whole path, so that a slash in the atlas's name leads to a folder
            // that exists.
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            using var picture = Draw(atlas, letters);
            using var png = picture.Encode(SKEncodedImageFormat.Png, 90);
            File.WriteAllBytes(file, png.ToArray());
            Console.WriteLine($"{file}: {atlas.Sprites.Count} sprites");
        }
    }

    static SKImage Draw(SpriteAtlas atlas, SKTypeface letters)
    {
        var places = new List<(Sprite Sprite, SKRect Box)>();
        float x = Gap, y = Gap, rowHeight = 0;
        foreach (var sprite in atlas.Sprites)
        {
            var (width, height) = SizeOf(sprite);
            // A row ends where a sprite would pass 1188, the width less one gap. The next begins
            // below the row's tallest sprite, its names and a gap.
            if (x + width > Width - Gap)
                (x, y, rowHeight) = (Gap, y + rowHeight + NameHeight + Gap, 0);
            places.Add((sprite, SKRect.Create(x, y, width, height)));
            // At least 70 is taken, to leave room for the name: a sprite of 40 at 12 puts the next
            // one at 94.
            x += MathF.Max(width, 70) + Gap;
            rowHeight = MathF.Max(rowHeight, height);
        }

        using var surface = SKSurface.Create(new SKImageInfo(Width, (int)(y + rowHeight) + NameHeight + Gap, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Clear(new SKColor(0xA8, 0xB8, 0xA0));
        using var font = new SKFont(letters, 10);
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        // Sprites on the same page share one image, which has to live until the last of them is
        // drawn.
        var pages = new Dictionary<Texture, SKImage>();
        foreach (var (sprite, box) in places)
        {
            if (!pages.TryGetValue(sprite.Texture, out var page))
                pages[sprite.Texture] = page = ToImage(sprite.Texture);
            DrawSlices(canvas, page, sprite, box);
            canvas.DrawText(sprite.Name, box.Left, box.Bottom + 11, SKTextAlign.Left, font, ink);
        }
        foreach (var page in pages.Values)
            page.Dispose();
        // The snapshot outlives the surface; Write disposes it.
        return surface.Snapshot();
    }

    /// <summary>What can be stretched is shown stretched.</summary>
    static (float Width, float Height) SizeOf(Sprite sprite)
    {
        if (!sprite.Border.IsZero)
            return (sprite.Size.X + (sprite.Border.Left > 0 ? 60 : 0), sprite.Size.Y + (sprite.Border.Top > 0 ? 20 : 0));
        // Shrinks to the 1176 between the gaps but never enlarges: 2352 x 100 becomes 1176 x 50.
        var scale = MathF.Min(1, (Width - 2 * Gap) / sprite.Size.X);
        return (sprite.Size.X * scale, sprite.Size.Y * scale);
    }

    static void DrawSlices(SKCanvas canvas, SKImage page, Sprite sprite, SKRect box)
    {
        var (pixels, border) = (sprite.Pixels, sprite.Border);
        // Pixels of the page for one canvas unit. With 200 pixels for 100 units it is 2, so a left
        // border of 10 is read from 20 pixels and drawn 10 wide.
        var scale = pixels.Size.X / sprite.Size.X;
        float[] fromX = [pixels.Min.X, pixels.Min.X + border.Left * scale, pixels.Max.X - border.Right * scale, pixels.Max.X];
        float[] fromY = [pixels.Min.Y, pixels.Min.Y + border.Top * scale, pixels.Max.Y - border.Bottom * scale, pixels.Max.Y];
        float[] toX = [box.Left, box.Left + border.Left, box.Right - border.Right, box.Right];
        float[] toY = [box.Top, box.Top + border.Top, box.Bottom - border.Bottom, box.Bottom];
        // Empty slices are skipped, so a sprite without borders is drawn by its middle slice
        // alone.
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (toX[column] < toX[column + 1] && toY[row] < toY[row + 1])
                    canvas.DrawImage(page, new SKRect(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]),
                        new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    static SKImage ToImage(Texture texture) =>
        SKImage.FromPixelCopy(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), texture.Pixels!);
}
