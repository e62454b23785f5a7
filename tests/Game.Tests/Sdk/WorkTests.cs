/*
 * Checks work done on other threads, the word filter and the memory cache for files. Background
 * work hands its results back to the main thread, where they arrive as Runtime.Frame runs, so the
 * tests on threads keep making frames through WaitFor until the results are in. Failures thrown on
 * purpose end up in Complaints, which the tests count and then clear.
 */
using Framework.Async;
using ZorvanSDK.Work;

namespace Willowmend.Game.Tests.Sdk;

public sealed class WorkTests : RuntimeTest
{
    /// <summary>
    /// Gives up after 500 rounds of at least 5 ms. The frame in each round is needed, since
    /// callbacks for the main thread would otherwise never run.
    /// </summary>
    void WaitFor(Func<bool> condition)
    {
        for (var left = 500; !condition(); left--)
        {
            Assert.True(left > 0);
            Thread.Sleep(5);
            Runtime.Frame();
        }
    }

    sealed class Job(int number, List<string> done) : ZorvanSDK.Work.Task
    {
        public override Priority Priority => Priority.Normal;
        public override bool ThreadSafe => true;

        public override void Execute()
        {
            // The first job is the slowest, so later ones would overtake it if they did not wait
            // their turn.
            Thread.Sleep(number == 1 ? 20 : 0);
            if (number == 2)
                throw new InvalidOperationException("no");
        }

        /// <summary>
        /// What Execute threw is in exception by now, so the second job adds "2no" instead of
        /// dropping out.
        /// </summary>
        public override void OnFinish() => done.Add($"{number}{exception?.Message}");
    }

    [Fact]
    public void Tasks_finish_in_their_order_also_those_that_fail()
    {
        var done = new List<string>();
        for (var number = 1; number <= 3; number++)
            AsyncTaskManager.Instance.AddTask(new Job(number, done));
        WaitFor(() => done.Count == 3);
        Assert.Equal(["1", "2no", "3"], done);
    }

    [Fact]
    public void Four_pieces_of_work_run_at_once_and_a_failing_one_stops_nothing()
    {
        var (running, most, done) = (0, 0, 0);
        var gate = new Lock();
        for (var i = 0; i < 12; i++)
        {
            var fails = i == 3;
            Async.RunOnAsyncThread(() =>
            {
                lock (gate)
                    most = Math.Max(most, ++running);
                Thread.Sleep(10);
                lock (gate)
                    running--;
                // Posted before the throw, so the failing piece counts too and done reaches 12. It
                // needs no lock, because these callbacks run within the frames of the test.
                Async.RunOnMainThread(() => done++);
                if (fails)
                    throw new InvalidOperationException("no");
            });
        }
        WaitFor(() => done == 12 && Complaints.Count == 1);
        Assert.InRange(most, 1, 4);
        Complaints.Clear();

        // The rest of a frame's work runs, whatever happens to one of them.
        Async.RunOnMainThread(() => throw new InvalidOperationException("no"));
        Async.RunOnMainThread(() => done = 0);
        Runtime.Frame();
        Assert.Equal((0, 1), (done, Complaints.Count));
        Complaints.Clear();
    }

    [Theory]
    [InlineData("so BAD", "so ***")]
    [InlineData("abcd", "***d")]
    [InlineData("xab ab", "x** **")]
    [InlineData("a b", "a b")]
    [InlineData("", "")]
    public void Unwanted_words_are_found_and_covered(string text, string covered)
    {
        // Case does not matter, and the longer word wins: "abcd" becomes "***d" through "ABC", not
        // "**cd" through "ab". Words are also found inside others, but not across a space.
        MaskWord.SetWords(["bad", "ABC", "ab"]);
        Assert.Equal((text == covered, covered), (MaskWord.Check(text), MaskWord.Format(text)));
    }

    [Fact]
    public void The_file_that_was_not_used_for_longest_leaves_the_memory_first()
    {
        var cache = FileMemoryCacheManager.Instance;
        // One byte below 5 MiB, the size at which a file is refused. Ten of these fit, an eleventh
        // does not.
        var file = new byte[(5 << 20) - 1];
        for (var i = 0; i < 10; i++)
            cache.AddDataToMemoryCache($"{i}", file);
        cache.AddDataToMemoryCache("large", new byte[5 << 20]);
        Assert.Null(cache.GetDataFromMemoryCache("large"));
        // This read also makes "0" the most recently used, so "1" has to leave when "10" comes in.
        Assert.NotNull(cache.GetDataFromMemoryCache("0"));
        cache.AddDataToMemoryCache("10", file);
        Assert.Equal((true, true), (cache.GetDataFromMemoryCache("0") != null, cache.GetDataFromMemoryCache("1") == null));
        Assert.Equal(10 * file.Length, cache.CurrentMemoryCacheSize);
    }
}
