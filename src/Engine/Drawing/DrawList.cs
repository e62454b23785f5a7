using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Willowmend.Engine;

/// <summary>
/// One corner of a quad. <see cref="Outline"/> and <see cref="Style"/> are 0 for pictures; text keeps its outline
/// colour (red in the lowest byte) and the numbers of its style there.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public Vector4 Color;
    public uint Outline;
    public uint Style;
}

/// <summary>
/// Where a solid thing stands. X, Y and Z make the world's coordinates out of the mesh's; Part is the picture's part of the
/// texture: left, top, width and height from 0 to 1. A rim is the same body, larger by so much.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public record struct MeshPlace
{
    public Vector4 X;
    public Vector4 Y;
    public Vector4 Z;
    public Vector4 Color;
    public Vector4 Part;
    public float Rim;

    public Vector3 At(Vector3 point)
    {
        var from = new Vector4(point, 1);
        return new(Vector4.Dot(from, X), Vector4.Dot(from, Y), Vector4.Dot(from, Z));
    }
}

/// <summary>What is shown of a solid thing.</summary>
public enum SolidPart
{
    Body,
    /// <summary>Its far half alone, seen from inside and larger than the body, around which it stands out.</summary>
    Rim,
    /// <summary>The shadows that fall on it.</summary>
    Floor,
    /// <summary>The shadow that it throws.</summary>
    Unseen,
}

/// <summary>
/// A picture whose alpha cuts off what is drawn. Place leads from layout units in the world to the texture: x and y are
/// multiplied by its first two numbers and moved by the others.
/// </summary>
public readonly record struct ClipShape(Texture Texture, Vector4 Place);

/// <summary>
/// A run of quads that share everything but their corners, or of solid things of one mesh that share everything but their
/// places; then First and Count speak of <see cref="DrawList.Places"/>.
/// Clip is in the world, lower left and upper right.
/// </summary>
public readonly record struct DrawRun(int First, int Count, Texture? Texture, Material? Material, Vector4? Clip, Mesh? Mesh = null, SolidPart Part = SolidPart.Body, ClipShape? Shape = null);

/// <summary>
/// Quads that one thing wrote in a drawing, all with the same texture and no material; the number of the drawing is 0 if it
/// wrote anything else. It is whole if nothing was left out because nobody would see it.
/// </summary>
readonly record struct Piece(int Drawing, int First, int Quads, Texture? Texture, bool IsWhole);

/// <summary>
/// All that one camera draws, from back to front: quads of four corners (lower left, upper left, upper right, lower
/// right) in the world. Whoever draws asks for room and writes; nothing is allocated once the list is warm.
/// </summary>
public sealed class DrawList
{
    internal static readonly Vector4 Everywhere = new(float.NegativeInfinity, float.NegativeInfinity, float.PositiveInfinity, float.PositiveInfinity);
    internal static readonly Vector4 Nowhere = -Everywhere;

    Vertex[] vertices = new Vertex[4 * 256];
    readonly List<DrawRun> runs = [];
    readonly List<Material> materials = [];
    Texture? texture;
    Material? material;
    Vector4? clip;
    ClipShape? shape;
    Vector4? view;
    Vector4 viewLimits = Limits(null);
    MeshPlace[] places = [];
    int placeCount;
    int quads;
    int runStart;
    int pieceStart;
    int placesBefore;
    bool isPieceWhole;
    int materialVersions;

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, quads * 4);
    public int Quads => quads;

    /// <summary>Where the solid things stand.</summary>
    public ReadOnlySpan<MeshPlace> Places => places.AsSpan(0, placeCount);

    public ReadOnlySpan<DrawRun> Runs
    {
        get
        {
            EndRun();
            return CollectionsMarshal.AsSpan(runs);
        }
    }

    /// <summary>Only what lies inside is drawn from now on; null draws everything.</summary>
    public Vector4? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;
            EndRun();
            clip = value;
        }
    }

    /// <summary>What is drawn from now on is cut to this shape, too; null leaves it whole.</summary>
    public ClipShape? Shape
    {
        get => shape;
        set
        {
            if (shape == value)
                return;
            EndRun();
            shape = value;
        }
    }

    /// <summary>Cuts what is drawn from now on as a scope does. Most cut nothing.</summary>
    internal void Enter(in Scope scope)
    {
        if (clip.HasValue || shape.HasValue || scope.Clip.HasValue || scope.Shape.HasValue)
            (Clip, Shape) = (scope.Clip, scope.Shape);
    }

    /// <summary>What those who write in world coordinates multiply their alpha with: the fading of the groups around them.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>What the camera can see at most: lower left and upper right in the world; null when it cannot be told.</summary>
    public Vector4? View
    {
        get => view;
        set => (view, viewLimits) = (value, Limits(value));
    }

    /// <summary>The number of the drawing that writes the list, or wrote it.</summary>
    internal int Drawing { get; set; } = -1;

    /// <summary>What the thing that writes now fills at most, as far as it has asked whether that is shown.</summary>
    internal Vector4 Reach { get; set; }

    /// <summary>Says that another thing writes from now on.</summary>
    internal void BeginPiece()
    {
        Reach = Nowhere;
        (pieceStart, placesBefore, isPieceWhole) = (quads, placeCount, true);
    }

    /// <summary>Answers what the thing wrote, if it can be repeated.</summary>
    internal Piece EndPiece() =>
        placeCount == placesBefore && (quads == pieceStart || runStart <= pieceStart && material == null)
            ? new(Drawing, pieceStart, quads - pieceStart, texture, isPieceWhole) : default;

    /// <summary>Writes once more what an unchanged thing wrote in the drawing before; false if it has to write itself.</summary>
    internal bool Repeat(ref Piece piece, DrawList before)
    {
        if (piece.Drawing != before.Drawing || !piece.IsWhole && view != before.view)
            return false;
        var first = quads;
        if (piece.Quads > 0)
            before.vertices.AsSpan(piece.First * 4, piece.Quads * 4).CopyTo(Add(piece.Quads, piece.Texture));
        piece = piece with { Drawing = Drawing, First = first };
        return true;
    }

    public void Clear()
    {
        runs.Clear();
        materials.Clear();
        quads = 0;
        runStart = 0;
        texture = null;
        material = null;
        clip = null;
        shape = null;
        placeCount = 0;
        (Alpha, View) = (1, null);
    }

    /// <summary>False for a box in the world that lies wholly outside the view or the clip, and need not be written.</summary>
    public bool Shows(Vector3 min, Vector3 max)
    {
        var box = new Vector4(min.X, min.Y, max.X, max.Y);
        Reach = new(Vector2.Min(Reach.AsVector2(), box.AsVector2()), MathF.Max(Reach.Z, box.Z), MathF.Max(Reach.W, box.W));
        var isShown = IsInView(box) && Meets(Limits(clip), box);
        isPieceWhole &= isShown;
        return isShown;
    }

    /// <summary>False for what the camera does not see wherever it is cut off.</summary>
    internal bool IsInView(Vector4 box) => Meets(viewLimits, box);

    /// <summary>Ends the list; true when another one that has ended looks the same.</summary>
    internal bool IsLike(DrawList other)
    {
        materialVersions = 0;
        foreach (var each in materials)
            materialVersions += each.Version;
        return materialVersions == other.materialVersions
            && View.HasValue == other.View.HasValue
            && Bytes(Vertices).SequenceEqual(Bytes(other.Vertices))
            && Bytes(Places).SequenceEqual(Bytes(other.Places))
            && Runs.SequenceEqual(other.Runs);

        static ReadOnlySpan<byte> Bytes<T>(ReadOnlySpan<T> of) where T : struct => MemoryMarshal.AsBytes(of);
    }

    /// <summary>What the sides of a box must stay below to meet a frame, the last two of them turned round: so one comparison tells.</summary>
    static Vector4 Limits(Vector4? frame) => frame is { } inside ? new(inside.Z, inside.W, -inside.X, -inside.Y) : new(float.PositiveInfinity);

    static bool Meets(Vector4 limits, Vector4 box) => Vector128.LessThanAll((box * new Vector4(1, 1, -1, -1)).AsVector128(), limits.AsVector128());

    /// <summary>Makes room for quads of one texture and material and answers where to write their corners, four a quad.</summary>
    public Span<Vertex> Add(int count, Texture? ofTexture, Material? ofMaterial = null)
    {
        LearnReach();
        var shared = Shared(ofMaterial);
        if (!ReferenceEquals(ofTexture, texture) || !ReferenceEquals(shared, material))
        {
            EndRun();
            (texture, material) = (ofTexture, shared);
        }
        var start = quads * 4;
        quads += count;
        if (quads * 4 > vertices.Length)
            Array.Resize(ref vertices, Math.Max(quads * 4, vertices.Length * 2));
        return vertices.AsSpan(start, count * 4);
    }

    /// <summary>Adds a solid thing, which hides what lies behind it.</summary>
    public void Add(Mesh mesh, Texture? ofTexture, Material? ofMaterial, in MeshPlace place, SolidPart part = SolidPart.Body)
    {
        LearnReach();
        EndRun();
        if (placeCount == places.Length)
            Array.Resize(ref places, Math.Max(64, placeCount * 2));
        places[placeCount] = place;
        var run = new DrawRun(placeCount++, 1, ofTexture, Shared(ofMaterial), clip, mesh, part, shape);
        if (runs.Count > 0 && runs[^1] is var last && last with { First = run.First, Count = 1 } == run)
            runs[^1] = last with { Count = last.Count + 1 };
        else
            runs.Add(run);
    }

    /// <summary>Who writes without having asked may be anywhere.</summary>
    void LearnReach()
    {
        if (Reach == Nowhere)
            Reach = Everywhere;
    }

    /// <summary>The first material of this list that looks like this one, so that runs are told apart by their looks alone.</summary>
    Material? Shared(Material? like)
    {
        if (like == null || ReferenceEquals(like, material))
            return like;
        foreach (var known in materials)
            if (Material.AreAlike(known, like))
                return known;
        materials.Add(like);
        return like;
    }

    void EndRun()
    {
        if (quads == runStart)
            return;
        runs.Add(new(runStart, quads - runStart, texture, material, clip, Shape: shape));
        runStart = quads;
    }
}
