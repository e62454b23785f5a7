namespace Willowmend.Desktop.Tests;

public sealed class MemoryWatchTests : RuntimeTest
{
    sealed class Hoard : Component
    {
        public int Asked { get; private set; }

        protected override void MemoryLow() => Asked++;
    }

    [Fact]
    public void The_game_is_asked_for_memory_when_it_runs_short_but_not_again_and_again()
    {
        var (hoard, watch) = (new SceneObject("Hoard").Add<Hoard>(), new MemoryWatch());

        Assert.Equal([0, 1, 1, 1, 1, 1], AskedAt(80, 90, 95, 50, 90, 50));
        Runtime.Frame(61);
        Assert.Equal([2, 2], AskedAt(90, 95));

        List<int> AskedAt(params long[] used) => [.. used.Select(now =>
        {
            watch.Tell(Runtime, now, most: 90);
            return hoard.Asked;
        })];
    }
}
