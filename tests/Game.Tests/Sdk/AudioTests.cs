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
    public void Only_lasting_music_survives_a_new_scene()
    {
        var lasting = Sounds.PlayMusic(tune, loop: true, persist: true);
        var sound = Sounds.PlaySound(tune);
        Runtime.Frame();
        Runtime.Scene.Replace();
        Assert.Null(Sounds.GetSoundAudio(sound));
        Assert.NotNull(Sounds.GetMusicAudio(lasting));
    }
}
