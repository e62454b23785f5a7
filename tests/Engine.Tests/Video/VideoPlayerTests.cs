/*
 * Plays tiny films made in memory and checks the order of events, the frame shown and its pixels.
 * The constructor makes a player that writes its events into `heard`; each test gives it a clip
 * from `Film` and `Squares` and moves time on with `Runtime.Frame`. At ten frames a second a frame
 * lasts 0.1 seconds, from which the expected frame numbers follow.
 */
namespace Willowmend.Engine.Tests.Video;

public sealed class VideoPlayerTests : RuntimeTest
{
    const int Square = VideoClip.Square;

    readonly VideoPlayer player;
    readonly List<string> heard = [];

    public VideoPlayerTests()
    {
        player = new SceneObject("Screen").Add<VideoPlayer>();
        player.Prepared += () => heard.Add("prepared");
        player.PlayStarted += () => heard.Add("started");
        // Notes whether the player still counts as playing during the event; the tests expect that
        // it does and that it has stopped afterwards.
        player.EndReached += () => heard.Add(player.IsPlaying ? "ended while playing" : "ended");
        player.Failed += _ => heard.Add("failed");
    }

    [Fact]
    public void A_film_may_be_played_before_it_is_prepared_and_tells_its_course()
    {
        player.Clip = Film(Squares((0, 200), (1, 200)), Squares((1, 0)), Squares());
        player.Prepare();
        player.Play();
        Assert.True(player.IsPlaying);
        // `Prepare` and `Play` only note the wish; events and picture come with the next frame.
        Assert.Empty(heard);
        Assert.Equal(0, RedAt(0));

        Runtime.Frame();
        Assert.Equal(["prepared", "started"], heard);
        Assert.Equal((0, 200, 200), (player.Frame, RedAt(0), RedAt(1)));

        Runtime.Frame(0.1);
        // Frame 1 changes square 1 only, so square 0 must keep its 200 from frame 0.
        Assert.Equal((1, 200, 0), (player.Frame, RedAt(0), RedAt(1)));

        // 0.35 seconds in all, past the film's 3 x 0.1.
        Runtime.Frame(0.25);
        Assert.Equal(["prepared", "started", "ended while playing"], heard);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void A_film_waits_while_the_window_is_minimised()
    {
        player.Clip = Film(Squares((0, 200)), Squares(), Squares(), Squares());
        player.Play();
        Runtime.Frame();
        Runtime.Frame(0.15);
        Runtime.Pause(true);
        Runtime.Pause(false);
        // The first step after the pause must not count, or an hour would end this film of 0.4
        // seconds. Then 0.15 + 0.12 = 0.27 gives frame 2.
        Runtime.Frame(3600);
        Assert.Equal((true, 1), (player.IsPlaying, player.Frame));

        Runtime.Frame(0.12);
        Assert.Equal(2, player.Frame);
    }

    [Fact]
    public void A_missing_film_reports_an_error_and_an_end()
    {
        player.Play();
        Runtime.Frame();

        Assert.Equal(["failed", "ended while playing"], heard);
        Assert.False(player.IsPlaying);
        Assert.Single(Complaints);
        Complaints.Clear();
    }

    [Fact]
    public void A_film_damaged_in_its_middle_ends_there()
    {
        player.Clip = Film(Squares((0, 200)), [1, 0, 0, 0, 1, 2, 3], Squares());
        player.Play();
        Runtime.Frame();
        // The damage shows only when its frame is due: the film prepares and starts as usual, and
        // the complaint counts frames from 0.
        Runtime.Frame(0.1);

        Assert.Equal(["prepared", "started", "failed", "ended while playing"], heard);
        Assert.False(player.IsPlaying);
        Assert.Contains("frame 1", Assert.Single(Complaints));
        Complaints.Clear();
    }

    [Fact]
    public void A_stop_is_silent_and_another_run_starts_from_the_beginning()
    {
        player.Clip = Film(Squares((0, 200)), Squares(), Squares());
        player.Play();
        Runtime.Frame();
        Runtime.Frame(0.15);
        player.Stop();
        Runtime.Frame(1);
        Assert.Equal(["prepared", "started"], heard);

        player.Play();
        Runtime.Frame();
        Assert.Equal(0, player.Frame);
        // The second run adds two events to the first two; the stop added none.
        Assert.Equal(4, heard.Count);
    }

    /// <summary>A film two squares wide, ten frames a second.</summary>
    static VideoClip Film(params byte[][] frames) => new("test film", Square * 2, Square, 10, frames);

    /// <summary>A frame in which these squares turn to a shade of red.</summary>
    static byte[] Squares(params (int Square, byte Red)[] changed)
    {
        if (changed.Length == 0)
            return VideoFrame.Write([], []);
        var width = VideoFrame.Columns(changed.Length) * Square;
        var pixels = new byte[width * Square * 4];
        // Puts the changed squares side by side in one row of squares. The pixel's column divided
        // by `Square` picks the change, so `Columns` may not exceed their number. Only red is set,
        // the first of four bytes.
        for (var i = 0; i < pixels.Length; i += 4)
            pixels[i] = changed[i / 4 % width / Square].Red;
        return VideoFrame.Write([.. changed.Select(one => one.Square)], PictureFile.Jpeg(width, Square, pixels, 100));
    }

    /// <summary>
    /// Reads the first stored row, 8 pixels in from the square's left edge.
    /// </summary>
    int RedAt(int square) => player.Target.Pixels![(square * Square + 8) * 4];
}
