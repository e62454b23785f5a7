using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Willowmend.Desktop.Drawing;

/// <summary>
/// Brings together what can be drawn in one call. A run moves back to an earlier one of its kind if nothing that was drawn
/// between them lies below it, so that a hundred buttons with their texts take two calls.
/// </summary>
sealed class Batches
{
    /// <summary>So many runs may be looked at for one; past that it starts a batch of its own.</summary>
    const int Patience = 2000;

    const int None = -1;

    /// <summary>A run's box in two forms, so that one comparison tells whether two boxes overlap; and the run before it in its batch.</summary>
    record struct Placed(Vector4 Low, Vector4 High, int Batch, int Before);

    readonly List<DrawRun> batches = [];
    readonly List<Placed> placed = [];
    readonly List<int> lastOfBatch = [];
    readonly List<int> next = [];
    Vertex[] sorted = [];

    /// <summary>What to draw, in order; the quads are those that <see cref="Build"/> answered.</summary>
    public ReadOnlySpan<DrawRun> Runs => CollectionsMarshal.AsSpan(batches);

    /// <summary>Answers the corners of all quads in the order in which they are to be drawn.</summary>
    public ReadOnlySpan<Vertex> Build(DrawList list)
    {
        batches.Clear();
        placed.Clear();
        lastOfBatch.Clear();
        var runs = list.Runs;
        foreach (ref readonly var run in runs)
            Place(run, list);
        return batches.Count == runs.Length ? list.Vertices : Sort(runs, list.Vertices);
    }

    void Place(in DrawRun run, DrawList list)
    {
        var (low, high) = BoxOf(run, list);
        var index = FindBatch(run, low, high);
        if (index == None)
        {
            index = batches.Count;
            batches.Add(run with { Quads = 0 });
            lastOfBatch.Add(None);
        }
        batches[index] = batches[index] with { Quads = batches[index].Quads + run.Quads };
        placed.Add(new(low, high, index, lastOfBatch[index]));
        lastOfBatch[index] = placed.Count - 1;
    }

    /// <summary>Looks back from the last batch until one is alike or lies below the run.</summary>
    int FindBatch(in DrawRun run, Vector4 low, Vector4 high)
    {
        var left = Patience;
        var all = CollectionsMarshal.AsSpan(placed);
        for (var index = batches.Count - 1; index >= 0; index--)
        {
            if (IsAlike(batches[index], run))
                return index;
            for (var other = lastOfBatch[index]; other != None; other = all[other].Before)
                if (left-- == 0 || Vector128.LessThanAll(low.AsVector128(), all[other].High.AsVector128()) && Vector128.LessThanAll(all[other].Low.AsVector128(), high.AsVector128()))
                    return None;
        }
        return None;
    }

    static bool IsAlike(in DrawRun one, in DrawRun other) =>
        ReferenceEquals(one.Texture, other.Texture) && ReferenceEquals(one.Material, other.Material)
        && one.IsSolid == other.IsSolid && one.Clip == other.Clip;

    /// <summary>The lower left and the upper right corner around the run's quads, in the first two numbers of each; everything where the view is not a plain one.</summary>
    static (Vector4 Low, Vector4 High) BoxOf(in DrawRun run, DrawList list)
    {
        if (list.View == null || run.IsSolid)
            return (new(float.MinValue, float.MinValue, 0, 0), new(float.MaxValue, float.MaxValue, 1, 1));
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var vertex in list.Vertices.Slice(run.FirstQuad * 4, run.Quads * 4))
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        return (new(min.X, min.Y, 0, 0), new(max.X, max.Y, 1, 1));
    }

    ReadOnlySpan<Vertex> Sort(ReadOnlySpan<DrawRun> runs, ReadOnlySpan<Vertex> vertices)
    {
        if (sorted.Length < vertices.Length)
            sorted = new Vertex[vertices.Length * 3 / 2];
        next.Clear();
        var first = 0;
        foreach (ref var batch in CollectionsMarshal.AsSpan(batches))
        {
            next.Add(first);
            batch = batch with { FirstQuad = first };
            first += batch.Quads;
        }
        for (var i = 0; i < runs.Length; i++)
        {
            var batch = placed[i].Batch;
            vertices.Slice(runs[i].FirstQuad * 4, runs[i].Quads * 4).CopyTo(sorted.AsSpan(next[batch] * 4));
            next[batch] += runs[i].Quads;
        }
        return sorted.AsSpan(0, first * 4);
    }
}
