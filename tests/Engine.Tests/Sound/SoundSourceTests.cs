
/*
 * Checks when a SoundSource counts as playing, and what it tells the output, without making a
 * sound. The test class is itself the mixer's output: each Play that reaches it adds a Voice,
 * which writes down the orders it gets and its latest volume. Tests move time with Runtime.Frame,
 * whose argument is in seconds, and then compare the source's state with what its voice heard. The
 * clip lasts one second, so times can be added up in the head.
 */
namespace Willowmend.Engine.Tests.Sound;

public sealed class SoundSourceTests : RuntimeTest, ISoundOutput
{
    /// <summary>
    /// In the order in which the sources began to play, which is how tests tell their voices apart.
    /// </summary>
    readonly List<Voice> voices = [];
    readonly SoundSource source;

    public SoundSourceTests()
    {
        // Has to be in place before a source plays, or its voice would not be recorded here.
        Runtime.Mixer.Output = this;
        source = new SceneObject("Bell").Add<SoundSource>();
        source.Clip = Silence.Of(seconds: 1);
    }

    [Fact]
    public void A_clip_plays_until_its_length_has_passed_and_pauses_do_not_count()
    {
        source.Play();
        Assert.True(source.IsPlaying);
        Runtime.Frame(0.6);
        source.Pause();
        Assert.False(source.IsPlaying);
        // Far longer than the clip: if paused time counted, the source would be over by now.
        Runtime.Frame(5);
        source.Resume();
        Assert.True(source.IsPlaying);
        // 0.6 + 0.3 is still short of one second, and the next 0.2 goes past it.
        Runtime.Frame(0.3);
        Assert.True(source.IsPlaying);
        Runtime.Frame(0.2);

        Assert.False(source.IsPlaying);
        // The output was not cut short: it lets the clip's last moments sound.
        Assert.Equal("pause go", voices.Single().Heard);
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_stopped_or_its_object_hidden()
    {
        source.Loop = true;
        source.Play();
        Runtime.Frame(10.25);
        Assert.True(source.IsPlaying);
        // After ten whole rounds, the position is what is left of 10.25.
        Assert.Equal(0.25f, source.Position, 0.001f);

        source.Object.ActiveSelf = false;

        Assert.False(source.IsPlaying);
        // Hiding the object cuts the voice off, unlike a clip that runs out by itself.
        Assert.Equal("stop", voices.Single().Heard);
    }

    [Fact]
    public void Many_sources_share_a_clip_and_each_has_its_own_time()
    {
        var other = new SceneObject("Other").Add<SoundSource>();
        other.Clip = source.Clip;
        // Half the pitch makes the clip last two seconds, so 1.1 seconds end one source but not
        // the other.
        other.Pitch = 0.5f;
        source.Play();
        other.Play();
        Runtime.Frame(1.1);

        Assert.False(source.IsPlaying);
        Assert.True(other.IsPlaying);
    }

    [Fact]
    public void The_pause_of_everything_leaves_single_pauses_alone()
    {
        var other = new SceneObject("Other").Add<SoundSource>();
        other.Clip = source.Clip;
        source.Play();
        other.Play();
        other.Pause();

        Runtime.Mixer.IsPaused = true;
        Runtime.Frame(3);
        Runtime.Mixer.IsPaused = false;

        Assert.True(source.IsPlaying);
        // The source paused on its own hears neither a second pause nor a go, or ending the common
        // pause would wake it.
        Assert.Equal(["pause go", "pause"], voices.Select(voice => voice.Heard));
    }

    [Fact]
    public void Nothing_is_heard_while_the_window_is_minimised()
    {
        source.Play();
        Runtime.Frame(0.4);
        Runtime.Pause(true);
        Runtime.Pause(false);
        // The first frame after the return may report the whole time away, and none of it is
        // counted.
        Runtime.Frame(3600);
        Assert.Equal(0.4f, source.Position, 0.001f);

        Runtime.Frame(0.7);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Volume_is_that_of_source_group_and_mixer_and_falls_with_distance()
    {
        source.Group = "music";
        source.Play();
        source.Volume = 0.5f;
        Runtime.Mixer.SetVolume("music", 0.5f);
        Runtime.Mixer.Volume = 0.8f;
        Runtime.Frame();
        // 0.5 of the source, 0.5 of its group and 0.8 of the mixer multiply to 0.2. The voice
        // learns of it in the next frame.
        Assert.Equal(0.2f, voices[0].Volume, 0.0001f);

        Runtime.Mixer.Ear = new SceneObject("Ear") { LocalPosition = new(0, 0, 6) };
        (source.Near, source.Far) = (2, 10);
        Runtime.Frame();
        // At a distance of 6, halfway between 2 and 10, half of the 0.2 is left.
        Assert.Equal(0.1f, voices[0].Volume, 0.0001f);
    }

    [Fact]
    public void Fades_take_real_time_while_the_games_time_stands_still()
    {
        Runtime.Clocks.Scale = 0;
        // A loop does not run out by itself, so the end seen below must come from the fade.
        source.Loop = true;
        source.Play();
        source.FadeTo(0, 1).WhenDone(source.Stop);
        for (var i = 0; i < 30; i++)
            Runtime.Frame();
        Assert.Equal(0.5f, source.Volume, 0.05f);
        // Two frames more than the second needs, so that rounding cannot leave the fade
        // unfinished.
        for (var i = 0; i < 32; i++)
            Runtime.Frame();

        Assert.False(source.IsPlaying);
    }

    ISoundVoice ISoundOutput.Play(SoundClip clip, bool loop, float volume, float pitch)
    {
        // The first volume comes with the call itself, later ones through Set.
        voices.Add(new(volume));
        return voices[^1];
    }

    /// <summary>A whole clip in which nothing is heard.</summary>
    sealed class Voice(float firstVolume) : ISoundVoice
    {
        public string Heard { get; private set; } = "";
        public float Volume { get; private set; } = firstVolume;

        /// <summary>
        /// Leaves no word in Heard, so changes of volume do not disturb the tests that compare
        /// orders.
        /// </summary>
        public void Set(float volume, float pitch) => Volume = volume;
        public void Pause(bool paused) => Add(paused ? "pause" : "go");
        public void Stop() => Add("stop");

        /// <summary>
        /// Trim takes away the blank that would stand before the first word.
        /// </summary>
        void Add(string word) => Heard = $"{Heard} {word}".Trim();
    }
}
