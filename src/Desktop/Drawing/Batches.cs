using System.Numerics;
using System.Runtime.InteropServices;

namespace Willowmend.Desktop.Drawing;

/// <summary>
/// Brings together what can be drawn in one call. A run moves back to an earlier one of its kind if nothing that was drawn
/// between them lies below it, so that a hundred buttons with their texts take two calls.
/// </summary>
sealed class Batches
{
    const int Columns = 24;
    const int Rows = 42;
    const int LookBack = 32;

    /// <summary>A run of so many quads covers most of the view anyway.</summary>
    const int LargeRun = 500;

    readonly List<DrawRun> batches = [];
    readonly List<int> batchOfRun = [];
    readonly List<int> next = [];
    readonly int[] highest = new int[Columns * Rows];
    Vertex[] sorted = [];

    /// <summary>What to draw, in order; the quads are those that <see cref="Build"/> answered.</summary>
    public ReadOnlySpan<DrawRun> Runs => CollectionsMarshal.AsSpan(batches);

    /// <summary>Answers the corners of all quads in the order in which they are to be drawn.</summary>
    public ReadOnlySpan<Vertex> Build(DrawList list)
    {
        batches.Clear();
        batchOfRun.Clear();
        Array.Fill(highest, -1);
        var runs = list.Runs;
        foreach (ref readonly var run in runs)
            batchOfRun.Add(Place(run, list));
        return batches.Count == runs.Length ? list.Vertices : Sort(runs, list.Vertices);
    }

    /// <summary>Finds the run's batch and counts its quads there.</summary>
    int Place(in DrawRun run, DrawList list)
    {
        var (left, bottom, right, top) = Cells(run, list);
        var below = -1;
        for (var row = bottom; row <= top; row++)
            for (var column = left; column <= right; column++)
                below = Math.Max(below, highest[row * Columns + column]);
        var index = batches.Count - 1;
        var last = Math.Max(Math.Max(below, 0), batches.Count - LookBack);
        while (index >= last && !IsAlike(batches[index], run))
            index--;
        if (index < last)
        {
            index = batches.Count;
            batches.Add(run with { Quads = 0 });
        }
        batches[index] = batches[index] with { Quads = batches[index].Quads + run.Quads };
        for (var row = bottom; row <= top; row++)
            for (var column = left; column <= right; column++)
                highest[row * Columns + column] = Math.Max(highest[row * Columns + column], index);
        return index;
    }

    static bool IsAlike(in DrawRun one, in DrawRun other) =>
        ReferenceEquals(one.Texture, other.Texture) && ReferenceEquals(one.Material, other.Material)
        && one.IsSolid == other.IsSolid && one.Clip == other.Clip;

    /// <summary>The cells of a coarse grid over the view that the run's quads may touch; all of them where the view is not a plain one.</summary>
    static (int Left, int Bottom, int Right, int Top) Cells(in DrawRun run, DrawList list)
    {
        if (list.View is not { } view || run.IsSolid || run.Quads > LargeRun)
            return (0, 0, Columns - 1, Rows - 1);
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var vertex in list.Vertices.Slice(run.FirstQuad * 4, run.Quads * 4))
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        var cell = new Vector2(view.Z - view.X, view.W - view.Y) / new Vector2(Columns, Rows);
        return (Cell(min.X - view.X, cell.X, Columns), Cell(min.Y - view.Y, cell.Y, Rows), Cell(max.X - view.X, cell.X, Columns), Cell(max.Y - view.Y, cell.Y, Rows));

        static int Cell(float place, float size, int count) => (int)Math.Clamp(place / size, 0, count - 1);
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
            var batch = batchOfRun[i];
            vertices.Slice(runs[i].FirstQuad * 4, runs[i].Quads * 4).CopyTo(sorted.AsSpan(next[batch] * 4));
            next[batch] += runs[i].Quads;
        }
        return sorted.AsSpan(0, first * 4);
    }
}
