using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Willowmend.Desktop.Drawing;

/// <summary>
/// Brings together what can be drawn in one call. A run moves back to an earlier one of its kind if nothing that was drawn
/// between them lies below it, so that a hundred buttons with their texts take two calls. Solid things do not mind the
/// order among themselves.
/// </summary>
/// <param name="patience">How many earlier runs are looked at to find one that a run can join. Past that it starts a batch of its own.</param>
sealed class Batches(int patience = Batches.UsualPatience)
{
    public const int UsualPatience = 2000;

    const int None = -1;

    /// <summary>A run's box in two forms, so that one comparison tells whether two boxes overlap; and the run before it in its batch.</summary>
    record struct Placed(Vector4 Low, Vector4 High, bool IsSolid, int Batch, int Before);

    readonly List<DrawRun> batches = [];
    readonly List<Placed> placed = [];
    readonly List<int> lastOfBatch = [];
    readonly List<int> next = [];
    Vertex[] sorted = [];
    MeshPlace[] places = [];

    /// <summary>What to draw, in order; the quads are those that <see cref="Build"/> answered, the solid things stand at <see cref="Places"/>.</summary>
    public ReadOnlySpan<DrawRun> Runs => CollectionsMarshal.AsSpan(batches);

    public ReadOnlySpan<MeshPlace> Places => places;

    /// <summary>Answers the corners of all quads in the order in which they are to be drawn.</summary>
    public ReadOnlySpan<Vertex> Build(DrawList list)
    {
        batches.Clear();
        placed.Clear();
        lastOfBatch.Clear();
        var runs = list.Runs;
        foreach (ref readonly var run in runs)
            Place(run, list);
        CountUp();
        if (places.Length < list.Places.Length)
            places = new MeshPlace[list.Places.Length * 3 / 2];
        for (var i = 0; i < runs.Length; i++)
            if (runs[i].Mesh != null)
                Copy(runs[i], placed[i].Batch, list.Places, places, 1);
        if (batches.Count == runs.Length)
            return list.Vertices;
        if (sorted.Length < list.Vertices.Length)
            sorted = new Vertex[list.Vertices.Length * 3 / 2];
        for (var i = 0; i < runs.Length; i++)
            if (runs[i].Mesh == null)
                Copy(runs[i], placed[i].Batch, list.Vertices, sorted, 4);
        return sorted.AsSpan(0, list.Vertices.Length);
    }

    void Place(in DrawRun run, DrawList list)
    {
        var (low, high) = BoxOf(run, list);
        var index = FindBatch(run, low, high);
        if (index == None)
        {
            index = batches.Count;
            batches.Add(run with { Count = 0 });
            lastOfBatch.Add(None);
        }
        batches[index] = batches[index] with { Count = batches[index].Count + run.Count };
        placed.Add(new(low, high, run.Mesh != null, index, lastOfBatch[index]));
        lastOfBatch[index] = placed.Count - 1;
    }

    /// <summary>Looks back from the last batch until one is alike or lies below the run.</summary>
    int FindBatch(in DrawRun run, Vector4 low, Vector4 high)
    {
        var left = patience;
        var all = CollectionsMarshal.AsSpan(placed);
        for (var index = batches.Count - 1; index >= 0; index--)
        {
            if (IsAlike(batches[index], run))
                return index;
            for (var other = lastOfBatch[index]; other != None; other = all[other].Before)
                if (left-- == 0
                    || !(run.Mesh != null && all[other].IsSolid) && Vector128.LessThanAll(low.AsVector128(), all[other].High.AsVector128()) && Vector128.LessThanAll(all[other].Low.AsVector128(), high.AsVector128()))
                    return None;
        }
        return None;
    }

    static bool IsAlike(in DrawRun one, in DrawRun other) =>
        ReferenceEquals(one.Texture, other.Texture) && ReferenceEquals(one.Material, other.Material)
        && ReferenceEquals(one.Mesh, other.Mesh)
        && one.Part == other.Part
        && one.Clip == other.Clip
        && one.Shape == other.Shape;

    /// <summary>The lower left and the upper right corner around the run's quads, in the first two numbers of each; everything where the view is not a plain one.</summary>
    static (Vector4 Low, Vector4 High) BoxOf(in DrawRun run, DrawList list)
    {
        if (list.View == null || run.Mesh != null)
            return (new(float.MinValue, float.MinValue, 0, 0), new(float.MaxValue, float.MaxValue, 1, 1));
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var vertex in list.Vertices.Slice(run.First * 4, run.Count * 4))
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        return (new(min.X, min.Y, 0, 0), new(max.X, max.Y, 1, 1));
    }

    /// <summary>Tells each batch where its quads or solid things begin.</summary>
    void CountUp()
    {
        next.Clear();
        var (quads, solids) = (0, 0);
        foreach (ref var batch in CollectionsMarshal.AsSpan(batches))
        {
            ref var first = ref batch.Mesh == null ? ref quads : ref solids;
            next.Add(first);
            batch = batch with { First = first };
            first += batch.Count;
        }
    }

    /// <summary>Copies what a run draws behind what its batch holds already.</summary>
    void Copy<T>(in DrawRun run, int batch, ReadOnlySpan<T> from, Span<T> to, int each)
    {
        from.Slice(run.First * each, run.Count * each).CopyTo(to[(next[batch] * each)..]);
        next[batch] += run.Count;
    }
}
