namespace Willowmend.ContentBuilder.Fonts.Faces;

/// <summary>Measures how far each pixel of a glyph's grid is from its edge. Keeps its memory for the next glyph.</summary>
sealed class DistanceField
{
    const int Tile = 8;
    static readonly float tileRadius = (Tile - 1) / 2f * MathF.Sqrt(2);

    readonly EdgeList near = new();
    readonly List<float> crossings = [];
    float[] distances = new float[256];

    /// <summary>Draws a glyph whose outline is given in pixels, y downwards.</summary>
    internal GlyphField Draw(GlyphOutline outline, int pixelsPerEm)
    {
        var room = FontFace.Outside * pixelsPerEm;
        var (left, top) = ((int)MathF.Floor(outline.Left - room), (int)MathF.Floor(outline.Top - room));
        var (width, height) = ((int)MathF.Ceiling(outline.Right + room) - left, (int)MathF.Ceiling(outline.Bottom + room) - top);
        var ems = new float[width * height];
        for (var tileTop = 0; tileTop < height; tileTop += Tile)
            for (var tileLeft = 0; tileLeft < width; tileLeft += Tile)
            {
                near.TakeNear(outline.Edges, left + tileLeft + Tile / 2f, top + tileTop + Tile / 2f, tileRadius, ref distances);
                for (var y = tileTop; y < Math.Min(height, tileTop + Tile); y++)
                    for (var x = tileLeft; x < Math.Min(width, tileLeft + Tile); x++)
                        ems[y * width + x] = near.DistanceTo(left + x + 0.5f, top + y + 0.5f) / pixelsPerEm;
            }
        var field = new byte[width * height];
        for (var y = 0; y < height; y++)
        {
            outline.FindCrossings(top + y + 0.5f, crossings);
            var passed = 0;
            for (var x = 0; x < width; x++)
            {
                while (passed < crossings.Count && crossings[passed] <= left + x + 0.5f)
                    passed++;
                var distance = ems[y * width + x];
                field[y * width + x] = GlyphField.Encode(passed % 2 == 1 ? distance : -distance);
            }
        }
        return new(left, -top, width, height, field);
    }
}
