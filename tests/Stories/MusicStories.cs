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
