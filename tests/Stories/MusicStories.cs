using Player = ZorvanSDK.Audio.AudioManager;

namespace Willowmend.Stories;

public sealed class MusicStories
{
    [Fact]
    public void Each_place_has_its_music_and_its_tunes_take_turns()
    {
        using var game = Story.AtTheDoor();
        var heard = new Ear();
        game.Runtime.Mixer.Output = heard;
        Hears("bgm_evening");
        game.EnterVillage();
        Hears("bgm_washing_line");

        // Who only looks at the board keeps the village's tune.
        game.EnterBoard();
        game.Wait(10);
        Assert.Equal("bgm_washing_line", heard.Last);
        game.Wait(10);
        Hears("bgm_merge");

        GoHome();
        game.Wait(20);
        Hears("bgm_errands");
        game.Wait(100);
        Hears("bgm_map1");

        game.EnterBoard();
        game.Wait(20);
        Hears("bgm_rain");

        game.Runtime.Clocks.DeviceShift += TimeSpan.FromHours(8);
        GoHome();
        game.Wait(20);
        Hears("bgm_evening");

        void Hears(string tune) => game.WaitFor(() => heard.Last == tune, tune);

        void GoHome()
        {
            game.Press("MergeMain/Root/BottomGroup/BackBtn");
            game.WaitFor(() => SceneFsm.mInstance.IsHome, "the village");
        }
    }

    /// <summary>The window is minimised during the film, or the film begins in the pause between two tunes. The player leaves in the middle, or sees the end.</summary>
    [Theory]
    [InlineData("opening", true)]
    [InlineData("opening", false)]
    [InlineData("earning", false)]
    [InlineData("earning in a pause", false)]
    public void A_film_is_heard_alone_and_the_music_goes_on_after_it(string film, bool isTornDown)
    {
        using var game = film == "opening" ? Story.AtTheDoor(withServer: true) : Story.AtHome(withServer: true);
        game.WaitFor(Player.AnyMusicPlaying, "music");
        if (film == "opening")
        {
            Saved.Home.Guide.GuideFinished.Clear();
            game.EnterVillage();
        }
        else
        {
            game.WaitFor(AdSubSystem.Instance.IsRVReady, "a film to be there");
            if (film == "earning in a pause")
                game.WaitFor(static () => !Player.AnyMusicPlaying(), "the pause between two tunes");
            AdSubSystem.Instance.PlayRV(ADConstDefine.RV_GET_ENERGY, null, outer_reward: true);
        }
        game.WaitFor(IsShown, "the film");
        game.Wait(1);
        game.Runtime.Pause(true);
        game.Wait(1);
        game.Runtime.Pause(false);
        for (var second = 0; second < 6; second++)
        {
            game.Wait(1);
            Assert.Equal((true, false), (IsShown(), Player.AnyMusicPlaying()));
        }

        if (isTornDown)
            SceneFsm.mInstance.BackToLogin();
        game.WaitFor(Player.AnyMusicPlaying, "the music to go on");

        bool IsShown() => game.See(film == "opening" ? "UICGVideo" : "RewardedVideo") != null;
    }

    /// <summary>Hears the music alone.</summary>
    sealed class Ear : ISoundOutput
    {
        readonly SilentOutput silence = new();

        public string Last { get; private set; } = "";

        ISoundVoice ISoundOutput.Play(SoundClip clip, bool loop, float volume, float pitch)
        {
            if (clip.Name.Contains("BGM"))
                Last = Path.GetFileName(clip.Name);
            return ((ISoundOutput)silence).Play(clip, loop, volume, pitch);
        }
    }
}
