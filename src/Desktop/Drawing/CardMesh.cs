/*
 * Keeps a mesh on the graphics card and draws it at many places with one instanced call. The
 * constructor turns the corners, four to a quad, into shared vertices and a list of triangles with
 * the front quads first. That mesh holds on to the result, so the work is done once. Each draw
 * rewrites the buffer of places, which grows on demand, and the vertex array ties all buffers
 * together. Freeing only queues the unloading in the leftovers.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Mesh = Willowmend.Engine.Mesh;

namespace Willowmend.Desktop.Drawing;

/// <summary>A mesh's part on the graphics card: its corners, sent once, and room for the places where it is shown.</summary>
sealed unsafe class CardMesh : IDisposable
{
    /// <summary>
    /// Attributes 0 to 3 describe a corner, so those of a place begin at 4 and run to 9.
    /// </summary>
    const int FirstOfPlace = 4;

    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    record struct Corner
    {
        public Vector3 Position;
        public Vector3 Facing;
        public Vector2 Uv;
        public uint Body;
    }

    readonly Leftovers leftovers = Leftovers.Current;
    readonly uint layout = Rlgl.LoadVertexArray();
    readonly uint corners;
    readonly uint numbers;
    readonly int count, frontCount;
    uint places;
    int capacity;

    CardMesh(Mesh mesh)
    {
        // Neighbouring quads share their corners, so that the card works each out once.
        var known = new Dictionary<Corner, ushort>();
        var (front, back) = (new List<ushort>(), new List<ushort>());
        var quad = new ushort[4];
        for (var i = 0; i < mesh.Corners.Length; i++)
        {
            var corner = CornerOf(mesh.Corners[i]);
            // A new corner is numbered by the count before it is added, so numbers follow the
            // order of the keys that are sent below.
            if (!known.TryGetValue(corner, out quad[i % 4]))
                known[corner] = quad[i % 4] = (ushort)known.Count;
            if (i % 4 != 3)
                continue;
            var order = IsFront(mesh.Corners.Slice(i - 3, 4)) ? front : back;
            // Corners 0, 1, 2, 3 become the triangles 0, 2, 1 and 0, 3, 2; a quad that repeats its
            // third corner as its fourth is a triangle and needs only the first.
            order.AddRange([quad[0], quad[2], quad[1]]);
            if (quad[3] != quad[2])
                order.AddRange([quad[0], quad[3], quad[2]]);
        }
        (count, frontCount) = (front.Count + back.Count, front.Count);
        Rlgl.EnableVertexArray(layout);
        fixed (Corner* start = known.Keys.ToArray())
            corners = Rlgl.LoadVertexBuffer(start, known.Count * sizeof(Corner), false);
        // An attribute refers to the buffer bound last, so these calls must come before another
        // vertex buffer is loaded.
        Attribute<Corner>(0, 3, Rlgl.FLOAT, nameof(Corner.Position));
        Attribute<Corner>(1, 3, Rlgl.FLOAT, nameof(Corner.Facing));
        Attribute<Corner>(2, 2, Rlgl.FLOAT, nameof(Corner.Uv));
        Attribute<Corner>(3, 4, Rlgl.UNSIGNED_BYTE, nameof(Corner.Body));
        fixed (ushort* start = (ushort[])[.. front, .. back])
            numbers = Rlgl.LoadVertexBufferElement(start, count * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    ~CardMesh() => Free();

    public static CardMesh Of(Mesh mesh) => (CardMesh)(mesh.Card ??= new CardMesh(mesh));

    /// <summary>Draws the mesh once for each place.</summary>
    /// <param name="at">The places.</param>
    /// <param name="isFlat">Draws no more than its front, which covers all of its outline.</param>
    public void Draw(ReadOnlySpan<MeshPlace> at, bool isFlat = false)
    {
        // Bound before making room, since the new attributes are recorded in the bound vertex
        // array.
        Rlgl.EnableVertexArray(layout);
        if (at.Length > capacity)
            MakeRoom(at.Length);
        fixed (MeshPlace* start = at)
            Rlgl.UpdateVertexBuffer(places, start, at.Length * sizeof(MeshPlace), 0);
        Rlgl.DrawVertexArrayElementsInstanced(0, isFlat ? frontCount : count, null, at.Length);
    }

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    static bool IsFront(ReadOnlySpan<MeshCorner> quad)
    {
        foreach (ref readonly var corner in quad)
            if (corner.Facing.Z > 0)
                return false;
        return true;
    }

    static Corner CornerOf(in MeshCorner corner)
    {
        // Adding a half makes the cast round: 0.5 becomes 128, and 1 stays 255.
        var body = Vector4.Clamp(corner.Body.Vector, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return new()
        {
            Position = corner.Position,
            Facing = corner.Facing,
            Uv = corner.Uv,
            Body = (uint)body.X | (uint)body.Y << 8 | (uint)body.Z << 16 | (uint)body.W << 24,
        };
    }

    static void Attribute<T>(uint index, int size, int type, string field) where T : unmanaged
    {
        // Bytes are normalized, so 255 reaches the shader as 1; floats pass unchanged.
        Rlgl.SetVertexAttribute(index, size, type, type != Rlgl.FLOAT, sizeof(T), (int)Marshal.OffsetOf<T>(field));
        Rlgl.EnableVertexAttribute(index);
    }

    void MakeRoom(int wanted)
    {
        if (places != 0)
            Rlgl.UnloadVertexBuffer(places);
        // Room for 100 places becomes 150, so slow growth does not reallocate at each draw. Old
        // contents need no copy, as Draw writes all places afterwards.
        capacity = Math.Max(16, wanted * 3 / 2);
        places = Rlgl.LoadVertexBuffer(null, capacity * sizeof(MeshPlace), true);
        ReadOnlySpan<(string Field, int Size)> fields =
            [(nameof(MeshPlace.X), 4), (nameof(MeshPlace.Y), 4), (nameof(MeshPlace.Z), 4), (nameof(MeshPlace.Color), 4), (nameof(MeshPlace.Part), 4), (nameof(MeshPlace.Rim), 1)];
        for (var i = 0; i < fields.Length; i++)
        {
            Attribute<MeshPlace>((uint)(FirstOfPlace + i), fields[i].Size, Rlgl.FLOAT, fields[i].Field);
            // Moves on once per drawn mesh instead of once per corner.
            Rlgl.SetVertexAttributeDivisor((uint)(FirstOfPlace + i), 1);
        }
    }

    void Free()
    {
        // Copies keep the queued action from holding this object, which may be in its finalizer.
        var (layout, corners, numbers, places) = (this.layout, this.corners, this.numbers, this.places);
        leftovers.Add(() =>
        {
            Rlgl.UnloadVertexArray(layout);
            Rlgl.UnloadVertexBuffer(corners);
            Rlgl.UnloadVertexBuffer(numbers);
            Rlgl.UnloadVertexBuffer(places);
        });
    }
}
