using System.Runtime.InteropServices;
using Raylib_cs;

namespace Willowmend.Desktop.Drawing;

/// <summary>Room for quads on the graphics card.</summary>
sealed unsafe class QuadBuffer : IDisposable
{
    /// <summary>As many as 16-bit corner numbers reach.</summary>
    public const int Most = ushort.MaxValue / 4;

    readonly uint layout = Rlgl.LoadVertexArray();
    readonly uint vertices;
    readonly uint corners;

    public QuadBuffer(int capacity)
    {
        Capacity = capacity;
        Rlgl.EnableVertexArray(layout);
        vertices = Rlgl.LoadVertexBuffer(null, capacity * 4 * sizeof(Vertex), true);
        Floats(0, 3, nameof(Vertex.Position));
        Floats(1, 2, nameof(Vertex.Uv));
        Floats(2, 4, nameof(Vertex.Color));
        Bytes(3, nameof(Vertex.Outline));
        Bytes(4, nameof(Vertex.Style));
        corners = LoadCorners(capacity);
        Rlgl.DisableVertexArray();
    }

    public int Capacity { get; }

    /// <summary>Replaces what the buffer held.</summary>
    public void Fill(ReadOnlySpan<Vertex> with)
    {
        fixed (Vertex* start = with)
            Rlgl.UpdateVertexBuffer(vertices, start, with.Length * sizeof(Vertex), 0);
    }

    public void Draw(int firstQuad, int quads)
    {
        Rlgl.EnableVertexArray(layout);
        Rlgl.DrawVertexArrayElements(firstQuad * 6, quads * 6, null);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(layout);
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexBuffer(corners);
    }

    static void Floats(uint index, int count, string field) => Attribute(index, count, Rlgl.FLOAT, false, field);
    static void Bytes(uint index, string field) => Attribute(index, 4, Rlgl.UNSIGNED_BYTE, true, field);

    static void Attribute(uint index, int count, int type, bool toOne, string field)
    {
        Rlgl.SetVertexAttribute(index, count, type, toOne, sizeof(Vertex), (int)Marshal.OffsetOf<Vertex>(field));
        Rlgl.EnableVertexAttribute(index);
    }

    /// <summary>Two triangles a quad.</summary>
    static uint LoadCorners(int quads)
    {
        var numbers = new ushort[quads * 6];
        for (var quad = 0; quad < quads; quad++)
        {
            ReadOnlySpan<int> order = [0, 2, 1, 0, 3, 2];
            for (var i = 0; i < 6; i++)
                numbers[quad * 6 + i] = (ushort)(quad * 4 + order[i]);
        }
        fixed (ushort* start = numbers)
            return Rlgl.LoadVertexBufferElement(start, numbers.Length * sizeof(ushort), false);
    }
}
