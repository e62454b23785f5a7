namespace Willowmend.Desktop.Tests;

public sealed class MemoryWatchTests : RuntimeTest
{
    sealed class Hoard : Component
    {
        public int Asked { get; private set; }

        protected override void MemoryLow() => Asked++;
    }

    [Fact]
    public void The_game_is_asked_for_memory_each_time_that_it_runs_short()
    {
        var (hoard, watch) = (new SceneObject("Hoard").Add<Hoard>(), new MemoryWatch());

        Assert.Equal([0, 1, 1, 1, 2], ((long[])[80, 90, 95, 50, 90]).Select(used =>
        {
            watch.Tell(Runtime, used, most: 90);
            return hoard.Asked;
        }));
    }
}
