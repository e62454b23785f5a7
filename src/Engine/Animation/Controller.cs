namespace Willowmend.Engine;

/// <summary>A set of clips that one object can play. Many objects may share it.</summary>
public sealed class Controller
{
    readonly Clip[] clips;
    readonly Dictionary<string, Clip> byName = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<Clip, int[]> partsOf = [];

    /// <param name="clips">The first one plays whenever the object appears.</param>
    public Controller(params IEnumerable<Clip> clips)
    {
        this.clips = [.. clips];
        foreach (var clip in this.clips)
            if (!byName.TryAdd(clip.Name, clip))
                throw new ArgumentException($"Two clips are called \"{clip.Name}\".");
        Parts = [.. this.clips.SelectMany(clip => clip.Tracks).Select(track => track.Part).Distinct()];
        foreach (var clip in this.clips)
            partsOf[clip] = [.. clip.Tracks.Select(track => Array.IndexOf(Parts, track.Part))];
    }

    public IReadOnlyList<Clip> Clips => clips;

    /// <summary>The paths of all parts that some clip moves.</summary>
    internal string[] Parts { get; }

    /// <summary>For each track of a clip, which of the <see cref="Parts"/> it moves.</summary>
    internal int[] PartsOf(Clip clip) => partsOf[clip];

    /// <summary>The clip of this name, whatever its letter case, or null.</summary>
    public Clip? Find(string name) => byName.GetValueOrDefault(name);
}
