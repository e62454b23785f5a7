using System.Numerics;
using SkiaSharp;
using Svg.Skia;
using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Village;

/// <summary>Draws the land once and cuts it into tiles, each with a texture of its own, so that only those in sight take memory.</summary>
sealed class Ground(SourceFile drawing, JobOutput output)
{
    internal const int Columns = 4, Rows = 6;

    /// <summary>Tiles overlap by this many pixels, so that no gap shows between them.</summary>
    const int Seam = 1;

    internal static Vector2 TileSize => (Plan.Size + new Vector2(0, Plan.Below)) / new Vector2(Columns, Rows);

    /// <summary>The folder of the tiles' textures.</summary>
    internal const string Folder = $"{Plan.Folder}/Textures/Ground";

    internal static string NameOf(int column, int row) => $"{row}{column}";

    internal void Build()
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(drawing.ReadText()) ?? throw new ContentException(new(drawing.Path, 1, "The drawing is damaged."));
        var size = TileSize;
        Parallel.For(0, Columns * Rows, index =>
        {
            var (column, row) = (index % Columns, index / Columns);
            using var bitmap = new SKBitmap(new SKImageInfo((int)size.X + 2 * Seam, (int)size.Y + 2 * Seam, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(bitmap);
            canvas.Translate(Seam - column * size.X, Seam - (Rows - 1 - row) * size.Y);
            lock (picture)
                canvas.DrawPicture(picture);
            canvas.Flush();
            Hand($"{Folder}/{NameOf(column, row)}", Bitmap.From(bitmap, 1));
        });
    }

    void Hand(string path, Bitmap tile)
    {
        lock (output)
            output.Add(path, new Texture(path, tile.Width, tile.Height, tile.Pixels));
    }
}
