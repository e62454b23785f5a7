using System.Numerics;
using Willowmend.Desktop.Drawing;

namespace Willowmend.Desktop.Tests;

public sealed class BatchesTests
{
    static readonly Texture[] textures = [new("pictures", 8, 8, null), new("letters", 8, 8, null), new("others", 8, 8, null)];

    readonly DrawList list = new();
    readonly Batches batches = new();

    [Fact]
    public void A_hundred_buttons_with_texts_take_two_calls()
    {
        for (var i = 0; i < 100; i++)
        {
            var place = new Vector2(i % 5 * 1.3f - 3, i / 5 * 0.6f - 6);
            Add(textures[0], place, 0.59f);
            Add(textures[1], place, 0.4f);
        }
        batches.Build(list);
        Assert.Equal([(0, 100), (100, 100)], batches.Runs.ToArray().Select(run => (run.First, run.Count)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void What_overlaps_keeps_its_order(int seed)
    {
        var chance = new Random(seed);
        for (var i = 0; i < 300; i++)
            Add(textures[chance.Next(3)], new(chance.NextSingle() * 7 - 3.5f, chance.NextSingle() * 13 - 6.5f), 0.2f + chance.NextSingle());
        var before = Corners(list.Vertices);
        var after = Corners(batches.Build(list));

        Assert.Equal(before.Order(), after.Order());
        Assert.True(batches.Runs.Length < list.Runs.Length);
        var places = after.Select((corner, index) => (corner, index)).ToDictionary(pair => pair.corner, pair => pair.index);
        for (var i = 0; i < before.Count; i++)
            for (var k = i + 1; k < before.Count; k++)
                if (Overlap(list.Vertices.Slice(i * 4, 4), list.Vertices.Slice(k * 4, 4)))
                    Assert.True(places[before[i]] < places[before[k]], $"quad {k} went below quad {i}");
    }

    void Add(Texture texture, Vector2 middle, float size)
    {
        // The camera of the layout, which the stage would set.
        list.View ??= new(-3.84f, -6.83f, 3.84f, 6.83f);
        var corners = list.Add(1, texture);
        ReadOnlySpan<Vector2> around = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];
        for (var i = 0; i < 4; i++)
            corners[i].Position = new(middle + around[i] * size / 2, 0);
    }

    /// <summary>The first corner's x, which tells one random quad from all others.</summary>
    static List<float> Corners(ReadOnlySpan<Vertex> vertices)
    {
        var found = new List<float>();
        for (var i = 0; i < vertices.Length; i += 4)
            found.Add(vertices[i].Position.X);
        return found;
    }

    static bool Overlap(ReadOnlySpan<Vertex> one, ReadOnlySpan<Vertex> other) =>
        one[0].Position.X < other[2].Position.X && other[0].Position.X < one[2].Position.X
        && one[0].Position.Y < other[2].Position.Y && other[0].Position.Y < one[2].Position.Y;
}
