/*
 * Checks when routines, waits, timers, tasks and posted actions go on, relative to frames. Most
 * tests start something on an Owner component or a RoutineHost, run a set number of frames and
 * compare the story that the steps have written. Time moves with the frames, at 60 to a second, so
 * the expected frame numbers are exact. Where other threads take part, the tests check that the
 * work comes back to the main loop.
 */
using System.Collections;

namespace Willowmend.Engine.Tests.Routines;

public sealed class RoutineTests : RuntimeTest
{
    readonly List<string> story = [];
    readonly Owner owner;

    public RoutineTests() => owner = new SceneObject("owner").Add<Owner>();

    [Fact]
    public void The_first_step_runs_inside_the_start_call_and_nested_steps_join_in()
    {
        IEnumerator Outer()
        {
            story.Add("outer");
            yield return Inner();
            story.Add("back");
        }

        IEnumerator Inner()
        {
            story.Add("inner");
            yield return null;
            story.Add("inner ends");
        }

        owner.StartRoutine(Outer());
        // No frame has run yet: StartRoutine itself went through Outer into Inner, up to the first
        // real wait.
        Assert.Equal(["outer", "inner"], story);
        Runtime.Frame();
        // One frame is enough for both, since the outer routine goes on in the same frame in which
        // the inner one ends.
        Assert.Equal(["outer", "inner", "inner ends", "back"], story);
    }

    [Fact]
    public void Each_wait_ends_when_it_should()
    {
        var open = false;
        var ends = new Dictionary<string, int>();
        IEnumerator Waiting(string name, Wait wait)
        {
            yield return wait;
            ends[name] = Time.Frame;
        }

        // At half speed one scaled second takes 120 frames, while a real second still takes 60.
        Runtime.Clocks.Scale = 0.5f;
        owner.StartRoutine(Waiting("frame", Wait.NextFrame));
        owner.StartRoutine(Waiting("zero", Wait.Seconds(0)));
        owner.StartRoutine(Waiting("three", Wait.Frames(3)));
        owner.StartRoutine(Waiting("second", Wait.Seconds(1)));
        owner.StartRoutine(Waiting("real", Wait.RealSeconds(1)));
        owner.StartRoutine(Waiting("until", Wait.Until(() => open)));
        Frames(9);
        // Set after frame 9, so the condition is first found true in frame 10.
        open = true;
        Frames(120);

        // A wait of zero seconds still lasts until the next frame.
        Assert.Equal(new() { ["frame"] = 1, ["zero"] = 1, ["three"] = 3, ["until"] = 10, ["real"] = 60, ["second"] = 120 }, ends);
    }

    [Fact]
    public void A_frames_end_comes_after_drawing_and_never_twice_in_one_frame()
    {
        IEnumerator Twice()
        {
            yield return Wait.FrameEnd;
            story.Add($"first end of {Time.Frame}");
            yield return Wait.FrameEnd;
            story.Add($"second end of {Time.Frame}");
        }

        // Starts the routine from within frame 1, so its first wait ends in that same frame. The
        // second wait begins at the end of frame 1 and must last until the end of frame 2 instead
        // of being met at once.
        Runtime.EveryFrame.Add(_ => { if (Time.Frame == 1) owner.StartRoutine(Twice()); });
        Frames(3);
        Assert.Equal(["first end of 1", "second end of 2"], story);
    }

    [Fact]
    public void Whoever_waits_goes_on_when_the_other_ends_fails_or_is_stopped()
    {
        IEnumerator Endless() { while (true) yield return null; }
        IEnumerator Failing() { yield return null; throw new InvalidOperationException("on purpose"); }
        IEnumerator Empty() { yield break; }
        IEnumerator After(string name, Routine other) { yield return other; story.Add(name); }

        var host = new RoutineHost("others");
        var stopped = host.Start(Endless());
        owner.StartRoutine(After("stopped", stopped));
        owner.StartRoutine(After("failed", host.Start(Failing())));
        // Empty has ended before After gets to wait for it, so this one writes its name without a
        // frame going by.
        owner.StartRoutine(After("ended", host.Start(Empty())));
        Assert.Equal(["ended"], story);
        Runtime.Frame();
        Assert.Equal(["ended", "failed"], story);
        // Endless would never end by itself; stopping it has to release the routine that waits for
        // it.
        host.StopAll();
        Runtime.Frame();
        Assert.Equal(["ended", "failed", "stopped"], story);
        Assert.Contains("on purpose", Assert.Single(Complaints));
        Complaints.Clear();
    }

    [Fact]
    public void Hiding_the_object_ends_its_routines_and_runs_their_last_words()
    {
        IEnumerator Guarded()
        {
            try { yield return Wait.Seconds(5); story.Add("never"); }
            finally { story.Add("cleaned up"); }
        }

        var routine = owner.StartRoutine(Guarded());
        // Hiding ends the routine for good, and showing the object again does not bring it back.
        // The iterator's finally block must still run, as it would if the iterator were disposed
        // of.
        owner.Object.ActiveSelf = false;
        owner.Object.ActiveSelf = true;
        // More than the 300 frames that the wait of five seconds would have taken.
        Frames(400);
        Assert.False(routine.IsRunning);
        Assert.Equal(["cleaned up"], story);
    }

    [Fact]
    public void A_routine_that_stops_all_of_its_host_finishes_its_step()
    {
        IEnumerator Last()
        {
            yield return null;
            // The running step cannot be cut off in the middle, so it goes on to its next yield,
            // and only then does the routine end.
            owner.StopAllRoutines();
            story.Add("still here");
            yield return null;
            story.Add("never");
        }

        var routine = owner.StartRoutine(Last());
        routine.WhenEnded(() => story.Add("ended"));
        Frames(3);
        Assert.Equal(["still here", "ended"], story);
    }

    [Fact]
    public void Tasks_continue_on_the_main_loop_after_waits_and_other_threads()
    {
        var thread = Environment.CurrentManagedThreadId;
        async Task Work()
        {
            await Wait.Seconds(0.1);
            story.Add($"waited {thread == Environment.CurrentManagedThreadId}");
            await Task.Run(() => Thread.Sleep(5));
            story.Add($"worked {thread == Environment.CurrentManagedThreadId}");
        }

        Task? work = null;
        // Posted, so that Work begins inside the main loop and its awaits can find their way back
        // there.
        Runtime.MainLoop.Post(() => work = Work());
        // Task.Run takes real time, which frames alone do not wait for, hence the short sleep. The
        // limit of 1000 keeps a lost continuation from hanging the test.
        for (var i = 0; i < 1000 && work is not { IsCompleted: true }; i++)
        {
            Runtime.Frame();
            Thread.Sleep(1);
        }
        Assert.Equal(["waited True", "worked True"], story);
    }

    [Fact]
    public void Timers_run_on_while_hidden_replace_their_namesakes_and_end_with_their_owner()
    {
        var (old, now, once) = (0, 0, 0);
        owner.Repeat("tick", 0, 1, () => old++);
        // Takes the place of the first "tick" before a frame has run, so the old one never counts.
        // The new one fires at 0.5, 1.5, 2.5, 3.5 and 4.5 seconds, five times within 300 frames.
        owner.Repeat("tick", 0.5f, 1, () => now++);
        owner.After(2, () => once++);
        owner.Object.ActiveSelf = false;
        Frames(300);
        Assert.Equal((0, 5, 1), (old, now, once));
        // Hiding did not stop the timers, but destroying the owner does: two more seconds add
        // nothing.
        owner.Object.Destroy();
        Frames(120);
        Assert.Equal(5, now);
    }

    [Fact]
    public void Posts_from_many_threads_all_arrive_in_order()
    {
        var seen = new List<(int Thread, int Number)>();
        Parallel.For(0, 8, thread =>
        {
            for (var i = 0; i < 500; i++)
            {
                // A for loop has one variable for all its rounds, so the posted action needs a
                // copy of its own.
                var number = i;
                // The list needs no lock, since the actions that add to it run on the main loop,
                // one after another.
                Runtime.MainLoop.Post(() => seen.Add((thread, number)));
            }
        });
        Runtime.Frame();
        Assert.Equal(4000, seen.Count);
        // The threads may mix with each other, but the posts of each single one must keep their
        // order.
        foreach (var ofOne in seen.GroupBy(entry => entry.Thread))
            Assert.Equal(Enumerable.Range(0, 500), ofOne.Select(entry => entry.Number));
    }

    [Fact]
    public void A_timer_that_starts_another_one_without_delay_lets_the_frame_end()
    {
        var calls = 0;
        // A timer started by a timer waits for the next frame even with no delay, so three frames
        // make three calls. The limit of 100 lets a failure show as a wrong count and not as an
        // endless loop.
        void Again() { if (++calls < 100) owner.After(0, Again); }
        owner.After(0, Again);
        Frames(3);
        Assert.Equal(3, calls);
    }

    [Fact]
    public void Things_that_have_ended_already_are_passed_in_one_step_however_many_there_are()
    {
        var passed = 0;
        IEnumerator Many()
        {
            // What Play returns here has ended already, so no yield costs a frame. Going one call
            // deeper for each of the 100,000 would overflow the stack, so they have to be passed
            // in a loop.
            for (; passed < 100_000; passed++)
                yield return owner.Object.GetOrAdd<Animator>().Play("missing");
        }
        owner.StartRoutine(Many());
        Assert.Equal(100_000, passed);
    }

    sealed class Owner : Component;
}
