using System.Diagnostics;
using Raylib_cs;

namespace Willowmend.Desktop.Sound;

/// <summary>The computer's sound device. Short clips are unpacked once and played through aliases; long and looping ones are streamed.</summary>
sealed class Speaker : ISoundOutput, IDisposable
{
    const float LongestWhole = 3;

    /// <summary>Unpacked clips take many times the room, so those that were not played for so long make place.</summary>
    static readonly TimeSpan keepTime = TimeSpan.FromMinutes(1);

    static readonly TimeSpan longestWelcome = TimeSpan.FromSeconds(5), longestFarewell = TimeSpan.FromSeconds(1);

    readonly Dictionary<SoundClip, Unpacked> unpacked = [];
    readonly List<AliasVoice> aliases = [];
    readonly StreamFeeder feeder = new();

    Speaker() { }

    /// <summary>Opens the device, or answers null when there is none.</summary>
    public static Speaker? Open()
    {
        LinuxSound.Prepare();
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        WaitFor(Raylib.InitAudioDevice, longestWelcome);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (Raylib.IsAudioDeviceReady())
            return new();
        Log.Info("No sound device was found; the game stays silent.");
        return null;
    }

    public ISoundVoice Play(SoundClip clip, bool loop, float volume, float pitch)
    {
        if (loop || clip.Seconds > LongestWhole)
            return new StreamVoice(clip, loop, volume, pitch, feeder);

        aliases.RemoveAll(alias => alias.FreeIfOver());
        if (!unpacked.TryGetValue(clip, out var known))
            known = unpacked[clip] = new(Unpack(clip));
        known.LastPlayed = Stopwatch.GetTimestamp();
        var voice = new AliasVoice(known.Sound, clip.Seconds, volume, pitch);
        aliases.Add(voice);
        Tidy();
        return voice;
    }

    public void Dispose()
    {
        feeder.Dispose();
        foreach (var alias in aliases)
            alias.Stop();
        aliases.RemoveAll(alias => alias.FreeIfOver());
        foreach (var known in unpacked.Values)
            Raylib.UnloadSound(known.Sound);
        WaitFor(Raylib.CloseAudioDevice, longestFarewell);
    }

    /// <summary>Leaves the device alone after a while: one whose sound server is frozen or gone never answers, and the program must go on all the same.</summary>
    static void WaitFor(ThreadStart device, TimeSpan patience)
    {
        var call = new Thread(device) { IsBackground = true };
        call.Start();
        call.Join(patience);
    }

    void Tidy()
    {
        foreach (var (clip, known) in unpacked)
        {
            if (Stopwatch.GetElapsedTime(known.LastPlayed) < keepTime || aliases.Exists(alias => alias.Plays(known.Sound)))
                continue;
            unpacked.Remove(clip);
            Raylib.UnloadSound(known.Sound);
        }
    }

    static unsafe Raylib_cs.Sound Unpack(SoundClip clip)
    {
        var samples = ClipReader.ReadAll(clip);
        fixed (short* data = samples)
            return Raylib.LoadSoundFromWave(new()
            {
                SampleCount = (uint)clip.Length,
                SampleRate = (uint)clip.SampleRate,
                SampleSize = 16,
                Channels = (uint)clip.Channels,
                Data = data,
            });
    }

    sealed class Unpacked(Raylib_cs.Sound sound)
    {
        public Raylib_cs.Sound Sound => sound;
        public long LastPlayed { get; set; }
    }
}
