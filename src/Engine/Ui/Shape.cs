using System.Numerics;

namespace Willowmend.Engine;

/// <summary>The quads of one graphic in its object's own space, kept until the graphic changes.</summary>
public sealed class Shape
{
    internal struct Part
    {
        internal Texture? Texture;
        internal Material? Material;
        internal int Quads;
    }

    Vertex[] vertices = [];
    Part[] parts = [];
    int quads;
    int partCount;

    public int Quads => quads;
    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, quads * 4);

    internal ReadOnlySpan<Part> Parts => parts.AsSpan(0, partCount);
    internal Vector2 Min { get; private set; }
    internal Vector2 Max { get; private set; }

    /// <summary>Makes room for quads and answers where to write their corners: lower left, upper left, upper right, lower right.</summary>
    public Span<Vertex> Add(int count, Texture? texture, Material? material = null)
    {
        if (partCount == 0 || parts[partCount - 1].Texture != texture || parts[partCount - 1].Material != material)
        {
            if (partCount == parts.Length)
                Array.Resize(ref parts, partCount + 1);
            parts[partCount++] = new Part { Texture = texture, Material = material };
        }
        parts[partCount - 1].Quads += count;
        var start = quads * 4;
        quads += count;
        if (quads * 4 > vertices.Length)
            Array.Resize(ref vertices, quads == 1 ? 4 : Math.Max(quads * 4, vertices.Length * 2));
        return vertices.AsSpan(start, count * 4);
    }

    /// <summary>Adds an upright white quad and answers its corners. Texture coordinates name the same corners as the positions: lower left and upper right.</summary>
    public Span<Vertex> AddQuad(Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Texture? texture, Material? material = null)
    {
        var corners = Add(1, texture, material);
        corners[0] = Corner(min.X, min.Y, uvMin.X, uvMin.Y);
        corners[1] = Corner(min.X, max.Y, uvMin.X, uvMax.Y);
        corners[2] = Corner(max.X, max.Y, uvMax.X, uvMax.Y);
        corners[3] = Corner(max.X, min.Y, uvMax.X, uvMin.Y);
        return corners;

        static Vertex Corner(float x, float y, float u, float v) =>
            new() { Position = new(x, y, 0), Uv = new(u, v), Color = Vector4.One };
    }

    /// <summary>The corners of the quads that were added after so many.</summary>
    internal Span<Vertex> From(int quad) => vertices.AsSpan(quad * 4, (quads - quad) * 4);

    internal void Clear() => (quads, partCount) = (0, 0);

    /// <summary>Makes room at once for quads that will be added one by one.</summary>
    internal void Expect(int count)
    {
        if ((quads + count) * 4 > vertices.Length)
            Array.Resize(ref vertices, (quads + count) * 4);
    }

    /// <summary>Writes the quads into a list at their place in the world, unless nobody would see them.</summary>
    internal void Draw(DrawList list, in Place place, Vector4 tint, Material? material)
    {
        if (quads == 0 || tint.W <= 0)
            return;
        var half = (Max - Min) / 2;
        var bounds = Bounds.Around(place.At(Min + half), place.Right * half.X, place.Up * half.Y);
        if (!list.Shows(bounds.Min, bounds.Max))
            return;
        var from = Vertices;
        foreach (ref readonly var part in Parts)
        {
            var to = list.Add(part.Quads, part.Texture, part.Material ?? material);
            for (var i = 0; i < to.Length; i++)
            {
                ref readonly var corner = ref from[i];
                to[i] = new Vertex
                {
                    Position = place.Origin + place.Right * corner.Position.X + place.Up * corner.Position.Y,
                    Uv = corner.Uv,
                    Color = corner.Color * tint,
                    Outline = corner.Outline,
                    Style = corner.Style,
                };
            }
            from = from[to.Length..];
        }
    }

    internal void Measure()
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var vertex in Vertices)
        {
            var at = new Vector2(vertex.Position.X, vertex.Position.Y);
            min = Vector2.Min(min, at);
            max = Vector2.Max(max, at);
        }
        (Min, Max) = (min, max);
    }
}
