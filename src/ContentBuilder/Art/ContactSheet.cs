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
        Directory.CreateDirectory(folder);
        using var table = JsonDocument.Parse(library.Load<TextFile>("Settings/AtlasConfigController")!.Text);
        foreach (var row in table.RootElement.GetProperty("AtlasPathNodeList").EnumerateArray())
        {
            var atlas = library.Load<SpriteAtlas>(row.GetProperty("HdPath").GetString()!)!;
            var file = Path.Combine(folder, atlas.Name + ".png");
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
            var scale = MathF.Min(1, (Width - 2 * Gap) / sprite.Size.X);
            var (width, height) = (sprite.Size.X * scale, sprite.Size.Y * scale);
            if (x + width > Width - Gap)
                (x, y, rowHeight) = (Gap, y + rowHeight + NameHeight + Gap, 0);
            places.Add((sprite, SKRect.Create(x, y, width, height)));
            x += MathF.Max(width, 70) + Gap;
            rowHeight = MathF.Max(rowHeight, height);
        }

        using var surface = SKSurface.Create(new SKImageInfo(Width, (int)(y + rowHeight) + NameHeight + Gap, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Clear(new SKColor(0xA8, 0xB8, 0xA0));
        using var font = new SKFont(letters, 10);
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        var pages = new Dictionary<Texture, SKImage>();
        foreach (var (sprite, box) in places)
        {
            if (!pages.TryGetValue(sprite.Texture, out var page))
                pages[sprite.Texture] = page = ToImage(sprite.Texture);
            var pixels = SKRect.Create(sprite.Pixels.Min.X, sprite.Pixels.Min.Y, sprite.Pixels.Size.X, sprite.Pixels.Size.Y);
            canvas.DrawImage(page, pixels, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawText(sprite.Name, box.Left, box.Bottom + 11, SKTextAlign.Left, font, ink);
        }
        foreach (var page in pages.Values)
            page.Dispose();
        return surface.Snapshot();
    }

    static SKImage ToImage(Texture texture) =>
        SKImage.FromPixelCopy(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), texture.Pixels!);
}
