/*
 * Tries a layout at full size, then at ever smaller scales, and allocates the page only once one
 * fits. Places come back in the order of the textures passed in, so callers match them by index.
 * The list must not be empty, as taking its widest entry would throw.
 */
namespace Decoration;

/// <summary>Lays textures in rows on one page.</summary>
static class TexturePacker
{
    const int Gap = 2;
    const int MostHalvings = 4;

    /// <summary>The page, and where each texture lies on it in pixels from the upper left; null when they do not fit, not even much smaller.</summary>
    internal static (Texture Page, Box[] Places)? Pack(string name, IReadOnlyList<Texture> textures, int longest)
    {
        // Divides sides by 1, 2, 4, 8 and at last 16, the same for all textures.
        for (var shrink = 1; shrink <= 1 << MostHalvings; shrink *= 2)
            if (Place(textures, shrink, longest, out var size) is { } places)
            {
                var page = new Texture(name, (int)size.X, (int)size.Y, new byte[(int)size.X * (int)size.Y * 4]);
                for (var i = 0; i < textures.Count; i++)
                    Copy(textures[i], page, places[i], shrink);
                return (page, places);
            }
        return null;
    }

    static Box[]? Place(IReadOnlyList<Texture> textures, int shrink, int longest, out Vector2 size)
    {
        var places = new Box[textures.Count];
        var sizes = textures.Select(texture => new Vector2(Math.Max(1, texture.Width / shrink), Math.Max(1, texture.Height / shrink))).ToList();
        // Aims at a roughly square page: four textures of 100 by 100 give 204 * 1.1 = 224, so two
        // fit in a row.
        var width = Math.Max(sizes.Max(static one => one.X), MathF.Sqrt(sizes.Sum(static one => (one.X + Gap) * (one.Y + Gap))) * 1.1f);
        var (at, row) = (Vector2.Zero, 0f);
        size = default;
        // Tallest first, so the first texture of a row sets its height.
        foreach (var index in Enumerable.Range(0, textures.Count).OrderByDescending(index => sizes[index].Y))
        {
            if (at.X + sizes[index].X > width)
                (at, row) = (new(0, at.Y + row + Gap), 0);
            places[index] = new(at, sizes[index]);
            row = Math.Max(row, sizes[index].Y);
            at.X += sizes[index].X + Gap;
            size = Vector2.Max(size, places[index].Max);
        }
        return Math.Max(size.X, size.Y) <= longest ? places : null;
    }

    static void Copy(Texture texture, Texture page, Box place, int shrink)
    {
        var (from, to) = (texture.Read(), page.Pixels!);
        // Takes one pixel of each block without averaging: at shrink 2, (3, 1) comes from (6, 2).
        for (var y = 0; y < (int)place.Size.Y; y++)
            for (var x = 0; x < (int)place.Size.X; x++)
                from.AsSpan((y * shrink * texture.Width + x * shrink) * 4, 4).CopyTo(to.AsSpan((((int)place.Min.Y + y) * page.Width + (int)place.Min.X + x) * 4));
    }
}
