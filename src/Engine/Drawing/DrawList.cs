using System.Numerics;
using System.Runtime.InteropServices;

namespace Willowmend.Engine;

/// <summary>
/// One corner of a quad. <see cref="Outline"/> and <see cref="Style"/> are 0 for pictures; text keeps its outline
/// colour (red in the lowest byte) and the numbers of its style there, solid things the way they face.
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

/// <summary>A run of quads that share everything but their corners. Clip is in the world, lower left and upper right.</summary>
public readonly record struct DrawRun(int FirstQuad, int Quads, Texture? Texture, Material? Material, Vector4? Clip, bool IsSolid);

/// <summary>
/// All that one camera draws, from back to front: quads of four corners (lower left, upper left, upper right, lower
/// right) in the world. Whoever draws asks for room and writes; nothing is allocated once the list is warm.
/// </summary>
public sealed class DrawList
{
    Vertex[] vertices = new Vertex[4 * 256];
    readonly List<DrawRun> runs = [];
    Texture? texture;
    Material? material;
    Vector4? clip;
    bool isSolid;
    int quads;
    int runStart;

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, quads * 4);
    public int Quads => quads;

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

    /// <summary>What those who write in world coordinates multiply their alpha with: the fading of the groups around them.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>What the camera can see at most: lower left and upper right in the world; null when it cannot be told.</summary>
    public Vector4? View { get; set; }

    /// <summary>Where the camera is (w = 1), or which way it lies from everywhere (w = 0).</summary>
    internal Vector4 Eye { get; set; }

    /// <summary>The way from a point to the camera, of any length.</summary>
    internal Vector3 TowardsEye(Vector3 from) => new Vector3(Eye.X, Eye.Y, Eye.Z) - from * Eye.W;

    public void Clear()
    {
        runs.Clear();
        (quads, runStart, texture, material, clip, isSolid) = (0, 0, null, null, null, false);
        (Alpha, View) = (1, null);
    }

    /// <summary>False for a box in the world that lies wholly outside the view or the clip, and need not be written.</summary>
    public bool Shows(Vector3 min, Vector3 max) => Meets(View, min, max) && Meets(clip, min, max);

    static bool Meets(Vector4? frame, Vector3 min, Vector3 max) =>
        frame is not { } box || min.X < box.Z && min.Y < box.W && max.X > box.X && max.Y > box.Y;

    /// <summary>Makes room for quads of one texture and material and answers where to write their corners, four a quad.</summary>
    public Span<Vertex> Add(int count, Texture? ofTexture, Material? ofMaterial = null) => Add(count, ofTexture, ofMaterial, solid: false);

    /// <summary>Like <see cref="Add(int, Texture?, Material?)"/>, for quads that hide what lies behind them.</summary>
    public Span<Vertex> AddSolid(int count, Texture? ofTexture, Material? ofMaterial = null) => Add(count, ofTexture, ofMaterial, solid: true);

    /// <summary>Gives back the last quads of those just added, which were not written.</summary>
    public void TakeBack(int count) => quads -= count;

    Span<Vertex> Add(int count, Texture? ofTexture, Material? ofMaterial, bool solid)
    {
        if (!ReferenceEquals(ofTexture, texture) || isSolid != solid || !Material.AreAlike(ofMaterial, material))
        {
            EndRun();
            (texture, material, isSolid) = (ofTexture, ofMaterial, solid);
        }
        var start = quads * 4;
        quads += count;
        if (quads * 4 > vertices.Length)
            Array.Resize(ref vertices, Math.Max(quads * 4, vertices.Length * 2));
        return vertices.AsSpan(start, count * 4);
    }

    void EndRun()
    {
        if (quads == runStart)
            return;
        runs.Add(new(runStart, quads - runStart, texture, material, clip, isSolid));
        runStart = quads;
    }
}
