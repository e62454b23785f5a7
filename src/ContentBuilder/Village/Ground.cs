using System.Numerics;
using SkiaSharp;
using Svg.Skia;
using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Village;

/// <summary>Draws the land once and cuts it into tiles, each with a texture of its own, so that only those in sight take memory.</summary>
sealed class Ground(SourceFile drawing, JobOutput output)
{
    internal const int Columns = 4, Rows = 6;

    /// <summary>Tiles overlap by this many units, so that no gap shows between them.</summary>
    const int Seam = 1;

    /// <summary>A screen that takes things in half size shows three pixels of the ground for four of its units.</summary>
    const float SmallScale = 0.75f;

    internal static Vector2 TileSize => (Plan.Size + new Vector2(0, Plan.Below)) / new Vector2(Columns, Rows);

    /// <summary>The folder of the tiles' textures.</summary>
    internal const string Folder = $"{Plan.Folder}/Textures/Ground";

    internal static string NameOf(int column, int row) => $"{row}{column}";

    internal void Build()
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(drawing.ReadText()) ?? throw new ContentException(new(drawing.Path, 1, "The drawing is damaged."));
        Parallel.For(0, Columns * Rows, index =>
        {
            var (column, row) = (index % Columns, index / Columns);
            Draw(picture, column, row, "Hd", 1);
            Draw(picture, column, row, "Sd", SmallScale);
        });
    }

    /// <summary>Draws one tile, from its lower left corner on.</summary>
    void Draw(SKPicture picture, int column, int row, string folder, float scale)
    {
        var size = new SKSizeI((int)MathF.Ceiling((TileSize.X + 2 * Seam) * scale), (int)MathF.Ceiling((TileSize.Y + 2 * Seam) * scale));
        using var bitmap = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(scale);
        canvas.Translate(Seam - column * TileSize.X, size.Height / scale - Seam - (Rows - row) * TileSize.Y);
        lock (picture)
            canvas.DrawPicture(picture);
        canvas.Flush();
        var (path, tile) = ($"{Folder}/{folder}/{NameOf(column, row)}", Bitmap.From(bitmap, 1));
        lock (output)
            output.Add(path, new Texture(path, tile.Width, tile.Height, tile.Pixels));
    }
}
