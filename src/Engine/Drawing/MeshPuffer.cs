using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Makes a round body out of a flat picture.</summary>
static class MeshPuffer
{
    const int Side = 64;

    /// <summary>How far from its rim, in parts of the picture, the body still rises.</summary>
    const float Slope = 0.3f;

    /// <summary>The pixels of a sprite, told in parts of its size from the upper left.</summary>
    readonly record struct Picture(Sprite Sprite, byte[] Pixels)
    {
        internal Color At(Vector2 part)
        {
            var at = Sprite.Pixels.Min + Vector2.Clamp(part, Vector2.Zero, new(0.999f)) * Sprite.Pixels.Size;
            var pixel = Pixels.AsSpan(((int)at.Y * Sprite.Texture.Width + (int)at.X) * 4, 4);
            return new(pixel[0] / 255f, pixel[1] / 255f, pixel[2] / 255f, pixel[3] / 255f);
        }
    }

    /// <summary>A point of the body: its place in the picture, how far it rises there, and the way it faces on the front.</summary>
    readonly record struct Point(Vector2 Part, float Height, Vector3 Facing, Color Body = default);

    internal static Mesh Puff(Sprite sprite, float thickness, int steps)
    {
        var picture = new Picture(sprite, sprite.Texture.Read());
        var depths = Depths(picture);
        var size = sprite.Size / Sprite.UnitsPerWorldUnit;
        var points = new Point[(steps + 1) * (steps + 1)];
        for (var i = 0; i < points.Length; i++)
        {
            var point = PointAt(depths, new Vector2(i % (steps + 1), i / (steps + 1)) / steps, new Vector2(thickness) / size);
            points[i] = point with { Body = picture.At(point.Part).WithAlpha(1) };
        }
        var corners = new List<MeshCorner>();
        for (var row = 0; row < steps; row++)
            for (var column = 0; column < steps; column++)
            {
                if (IsEmpty(depths, column, row, steps))
                    continue;
                var upper = row * (steps + 1) + column;
                var lower = upper + steps + 1;
                ReadOnlySpan<int> around = [lower, upper, upper + 1, lower + 1];
                foreach (var index in around)
                    corners.Add(Corner(points[index], isFront: true));
                for (var i = 3; i >= 0; i--)
                    corners.Add(Corner(points[around[i]], isFront: false));
            }
        if (corners.Count == 0)
            throw new ArgumentException($"The sprite \"{sprite}\" is all clear, so no body can be made of it.");
        return new(sprite.Name, [.. corners]);

        MeshCorner Corner(Point point, bool isFront)
        {
            var (part, facing) = (point.Part, point.Facing);
            var position = new Vector3((part.X - 0.5f) * size.X, (0.5f - part.Y) * size.Y, -point.Height * thickness / 2);
            if (!isFront)
                (facing.Z, position.Z) = (-facing.Z, -position.Z);
            return new(position, facing, part, point.Body);
        }
    }

    /// <summary>Points beside the body are drawn to its rim, where front and back meet.</summary>
    static Point PointAt(float[] depths, Vector2 part, Vector2 steepness)
    {
        var isBeside = Depth(depths, part) < 0.75f;
        if (isBeside)
            part = NearestSolid(depths, part);
        const float Step = 1.5f / Side;
        var (right, down) = (new Vector2(Step, 0), new Vector2(0, Step));
        if (isBeside)
        {
            var outwards = new Vector2(Depth(depths, part - right) - Depth(depths, part + right), Depth(depths, part + down) - Depth(depths, part - down));
            return new(part, 0, outwards == Vector2.Zero ? -Vector3.UnitZ : new(Vector2.Normalize(outwards), 0));
        }
        var slope = new Vector2(Height(depths, part + right) - Height(depths, part - right), Height(depths, part + down) - Height(depths, part - down)) * steepness / (4 * Step);
        return new(part, Height(depths, part), Vector3.Normalize(new(-slope.X, slope.Y, -1)));
    }

    static Vector2 NearestSolid(float[] depths, Vector2 part)
    {
        var (nearest, best) = (part, float.MaxValue);
        for (var i = 0; i < depths.Length; i++)
        {
            var place = new Vector2(i % Side + 0.5f, i / Side + 0.5f) / Side;
            var distance = Vector2.DistanceSquared(place, part);
            if (depths[i] > 0 && distance < best)
                (nearest, best) = (place, distance);
        }
        return nearest;
    }

    /// <summary>From 0 at the rim to 1, along a quarter of a circle.</summary>
    static float Height(float[] depths, Vector2 part)
    {
        var rest = 1 - MathF.Min(Depth(depths, part) / (Slope * Side), 1);
        return MathF.Sqrt(1 - rest * rest);
    }

    /// <summary>How far a place lies inside the body, in pixels of the coarse copy.</summary>
    static float Depth(float[] depths, Vector2 part)
    {
        var at = Vector2.Clamp(part * Side - new Vector2(0.5f), Vector2.Zero, new(Side - 1.001f));
        var (x, y) = ((int)at.X, (int)at.Y);
        var (right, down) = (at.X - x, at.Y - y);
        return float.Lerp(
            float.Lerp(depths[y * Side + x], depths[y * Side + x + 1], right),
            float.Lerp(depths[(y + 1) * Side + x], depths[(y + 1) * Side + x + 1], right), down);
    }

    static bool IsEmpty(float[] depths, int column, int row, int steps)
    {
        for (var y = row * Side / steps; y < Math.Min(Side, (row + 1) * Side / steps + 1); y++)
            for (var x = column * Side / steps; x < Math.Min(Side, (column + 1) * Side / steps + 1); x++)
                if (depths[y * Side + x] > 0)
                    return false;
        return true;
    }

    /// <summary>How far each point of a coarse copy of the picture lies from the nearest clear one, in its pixels.</summary>
    static float[] Depths(Picture picture)
    {
        var depths = new float[Side * Side];
        for (var i = 0; i < depths.Length; i++)
            depths[i] = picture.At(new Vector2(i % Side + 0.5f, i / Side + 0.5f) / Side).A > 0.5f ? Side : 0;
        // Two passes of small steps come close enough to the true distance.
        for (var i = 0; i < depths.Length; i++)
            Near(i, -1, 0, -1, -1, 0, -1, 1, -1);
        for (var i = depths.Length - 1; i >= 0; i--)
            Near(i, 1, 0, 1, 1, 0, 1, -1, 1);
        return depths;

        void Near(int index, params ReadOnlySpan<int> steps)
        {
            for (var i = 0; i < steps.Length; i += 2)
            {
                var (x, y) = (index % Side + steps[i], index / Side + steps[i + 1]);
                var neighbour = x is < 0 or >= Side || y is < 0 or >= Side ? 0 : depths[y * Side + x];
                depths[index] = MathF.Min(depths[index], neighbour + (steps[i] != 0 && steps[i + 1] != 0 ? 1.414f : 1));
            }
        }
    }
}
