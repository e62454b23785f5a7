using ZorvanSDK.Audio;
using Sounds = ZorvanSDK.Audio.AudioManager;

namespace Willowmend.Game.Tests.Sdk;

public sealed class AudioTests : RuntimeTest
{
    readonly SoundClip tune = Silence.Of(30);
    readonly SoundClip click = Silence.Of(0.2f);

    [Fact]
    public void New_music_fades_the_old_out_and_sounds_end_by_themselves()
    {
        var first = Sounds.PlayMusic(tune, loop: true);
        Frames(70);
        var second = Sounds.PlayMusic(tune, loop: true);
        Frames(30);
        Assert.True(Sounds.GetMusicAudio(first)!.playing && Sounds.GetMusicAudio(second)!.playing);
        Frames(40);
        Assert.Null(Sounds.GetMusicAudio(first));
        var sound = Sounds.PlaySound(click);
        Assert.Equal((0, 1, 2), (first, second, sound));
        Frames(20);
        Assert.Null(Sounds.GetSoundAudio(sound));
    }

    [Fact]
    public void The_players_switches_are_obeyed_and_remembered()
    {
        Sounds.PlayMusic(tune, loop: true);
        SettingManager.Instance.MusicClose = true;
        SettingManager.Instance.SoundClose = true;
        var waiting = Sounds.PlayMusic(tune, loop: true);
        Frames(90);
        Assert.Equal((-1, true, false), (Sounds.PlaySound(click), Sounds.GetMusicAudio(waiting)!.paused, Sounds.AnyMusicPlaying()));

        Sounds.PauseAllMusic();
        Sounds.ResumeAllMusic();
        Assert.False(Sounds.AnyMusicPlaying());
        SettingManager.Instance.MusicClose = false;
        Assert.True(Sounds.GetMusicAudio(waiting)!.playing);
        Assert.Equal(1, Runtime.Preferences.GetInt("SettingManager_kSoundClose"));
    }

    [Fact]
    public void All_that_plays_is_found_by_its_clip_faded_and_held_together()
    {
        Sounds.PlayMusic(tune, loop: true);
        var music = Sounds.GetAudio(tune)!;
        var sound = Sounds.GetSoundAudio(Sounds.PlaySound(click, loop: true))!;
        Assert.Equal((Audio.AudioType.Music, sound, null), (music.audioType, Sounds.GetAudio(click), Sounds.GetMusicAudio(click)));
        Sounds.PauseAll();
        Assert.True(music.paused && sound.paused);
        Sounds.ResumeAll();
        Assert.True(music.playing && sound.playing);

        // A fade that still runs does not bring back what is stopped.
        sound.SetVolume(0.1f, 0.5f);
        Frames(5);
        Sounds.StopAll(0.5f);
        Frames(20);
        Assert.Equal((null, music), (Sounds.GetAudio(click), Sounds.GetAudio(tune)));
        Frames(20);
        Assert.Null(Sounds.GetAudio(tune));
    }

    [Fact]
    public void A_sound_with_a_place_in_the_world_is_fainter_from_afar()
    {
        new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>().IsMain = true;
        var thing = new SceneObject("thing");
        var (voice, heard) = (new Voice(), new List<float>());
        Runtime.Mixer.Output = voice;
        Sounds.PlaySound(tune, sourceTransform: thing);
        foreach (var x in (ReadOnlySpan<float>)[0, 17.32f, 40])
        {
            thing.LocalPosition = new(x, 0, 0);
            Frames(1);
            heard.Add(MathF.Round(voice.Volume, 1));
        }
        Assert.Equal([1, 0.5f, 0], heard);
    }

    [Fact]
    public void A_sound_is_heard_from_its_first_moment_on_and_from_afar_not_even_then()
    {
        new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>().IsMain = true;
        var voice = new Voice();
        Runtime.Mixer.Output = voice;
        Sounds.PlaySound(click, volume: 0.5f);
        Sounds.PlaySound(click, sourceTransform: new SceneObject("thing") { LocalPosition = new(40, 0, 0) });
        Assert.Equal([0.5f, 0], voice.Begun);
    }

    [Fact]
    public void Only_lasting_music_survives_a_new_scene()
    {
        var lasting = Sounds.PlayMusic(tune, loop: true, persist: true);
        var sound = Sounds.PlaySound(tune);
        Runtime.Frame();
        Runtime.Scene.Replace();
        Assert.Null(Sounds.GetSoundAudio(sound));
        Assert.NotNull(Sounds.GetMusicAudio(lasting));
    }

    sealed class Voice : ISoundOutput, ISoundVoice
    {
        public float Volume { get; private set; }

        /// <summary>How loud each began.</summary>
        public List<float> Begun { get; } = [];

        public ISoundVoice Play(SoundClip clip, bool loop, float volume, float pitch)
        {
            Begun.Add(Volume = volume);
            return this;
        }

        public void Set(float volume, float pitch) => Volume = volume;
        public void Pause(bool paused) { }
        public void Stop() { }
    }
}
