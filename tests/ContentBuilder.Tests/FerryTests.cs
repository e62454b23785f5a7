using Willowmend.ContentBuilder.Balance;

namespace Willowmend.ContentBuilder.Tests;

/// <summary>What the heaps of find three alike promise, seen by a simulated player who sees no more than people do.</summary>
public sealed class FerryTests
{
    static FerryTests() => Features.RegisterComponents();

    public FerryTests() => new ProcessScope().Enter();

    [Fact]
    public void Who_looks_before_he_takes_wins_the_first_levels_with_time_to_spare()
    {
        using var player = new FerryPlayer(FerryKind.All[0], seed: 1, BuiltContent.Find()!);
        Assert.All(Enumerable.Range(1, 12).Select(player.Play), end =>
        {
            Assert.True(end.IsWon, $"Level {end.Level} was lost.");
            Assert.InRange(end.TimeLeft, 0.4, 0.95);
        });
    }

    [Fact]
    public void Heaps_that_nobody_wrote_down_can_be_won()
    {
        using var player = new FerryPlayer(FerryKind.All[0], seed: 1, BuiltContent.Find()!);
        var ends = Enumerable.Range(61, 10).Select(player.Play).ToList();
        Assert.Equal([1, 2, 3], ends.Select(end => end.Difficulty).Distinct().Order());
        Assert.True(ends.Count(end => end.IsWon) >= 8, string.Join("\n", ends));
    }
}
