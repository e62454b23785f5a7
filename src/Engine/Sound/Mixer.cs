using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Knows all sources that play: keeps their time, their groups' volumes and the pause of everything.</summary>
public sealed class Mixer(Clocks clocks)
{
    readonly List<SoundSource> playing = [];
    readonly Dictionary<string, float> groups = [];
    double heardUntil;
    bool isPaused, wasPaused;

    /// <summary>Where the sound goes. Silent until the desktop has found a sound device.</summary>
    public ISoundOutput Output { get; set; } = new SilentOutput();

    /// <summary>How many sources play or are paused.</summary>
    public int Count => playing.Count;

    /// <summary>Volume of everything.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Who hears: sources with a far distance grow fainter on their way to it. Without an ear distance does not count.</summary>
    public SceneObject? Ear { get; set; }

    /// <summary>Holds all sources where they are, and lets them go on. Sources that were paused one by one stay paused.</summary>
    public bool IsPaused
    {
        get => isPaused;
        set
        {
            if (isPaused == value)
                return;
            isPaused = value;
            wasPaused = true;
            foreach (var source in playing)
                source.Hold(value);
        }
    }

    /// <summary>Volume of all sources of a group, such as "music"; 1 unless it was set.</summary>
    public float VolumeOf(string group) => groups.GetValueOrDefault(group, 1);

    public void SetVolume(string group, float volume) => groups[group] = volume;

    internal void Add(SoundSource source)
    {
        if (!playing.Contains(source))
            playing.Add(source);
    }

    internal void Remove(SoundSource source) => playing.Remove(source);

    /// <summary>How much of a source reaches the ear: all of it up to the near distance, nothing from the far one on.</summary>
    internal float Reach(SoundSource source)
    {
        if (source.Far <= 0 || !Ear.Exists())
            return 1;
        var distance = Vector3.Distance(Ear!.Position, source.Object.Position);
        return 1 - Math.Clamp((distance - source.Near) / Math.Max(source.Far - source.Near, 0.001f), 0, 1);
    }

    internal void Advance()
    {
        var seconds = clocks.RealSeconds - heardUntil;
        heardUntil = clocks.RealSeconds;
        // The first frame after a pause covers all of it, and nothing was heard meanwhile.
        if (isPaused || wasPaused)
        {
            wasPaused = isPaused;
            return;
        }
        for (var i = playing.Count - 1; i >= 0; i--)
            playing[i].Advance(seconds);
    }
}
