using System.Numerics;

namespace Willowmend.ContentBuilder.Art;

/// <summary>Traces the shape of a picture that can be touched.</summary>
public static class Outline
{
    const byte Visible = 64;

    /// <summary>
    /// A polygon down the left side of what is visible and up its right side, in canvas units around the pivot. Holes and
    /// gaps count as touched, as a finger expects. Empty when the picture fills its rectangle anyway.
    /// </summary>
    public static Vector2[] Trace(Bitmap picture, Vector2 size, Vector2 pivot, float tolerance = 1.5f)
    {
        var left = new List<Vector2>();
        var right = new List<Vector2>();
        for (var y = 0; y < picture.Height; y++)
        {
            int first = 0, last = picture.Width - 1;
            while (first <= last && picture.AlphaAt(first, y) < Visible)
                first++;
            while (last > first && picture.AlphaAt(last, y) < Visible)
                last--;
            if (first > last)
                continue;
            if (left.Count == 0)
                Add(first, last, y);
            Add(first, last, y + 1);
        }
        if (left.Count == 0)
            return [];
        var outline = Polyline.Simplify(left, _ => tolerance);
        outline.AddRange(Enumerable.Reverse(Polyline.Simplify(right, _ => tolerance)));
        return IsWhole(outline, size, pivot, tolerance) ? [] : [.. outline];

        void Add(int first, int last, int y)
        {
            left.Add(ToUnits(first, y));
            right.Add(ToUnits(last + 1, y));
        }

        Vector2 ToUnits(int x, int y) =>
            new Vector2((float)x / picture.Width, 1 - (float)y / picture.Height) * size - pivot * size;
    }

    static bool IsWhole(List<Vector2> outline, Vector2 size, Vector2 pivot, float tolerance) =>
        outline.TrueForAll(point =>
        {
            var corner = point / size + pivot;
            return Near(corner.X * size.X, size.X) && Near(corner.Y * size.Y, size.Y);

            bool Near(float value, float whole) => value <= tolerance || value >= whole - tolerance;
        });
}
