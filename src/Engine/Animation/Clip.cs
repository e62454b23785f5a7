using System.Numerics;

namespace Willowmend.Engine;

/// <summary>A named animation: what happens to an object and the parts below it over some seconds.</summary>
public sealed class Clip(string name, float length)
{
    public string Name { get; } = name;

    /// <summary>Seconds from the first to the last moment.</summary>
    public float Length { get; } = length;

    /// <summary>Begins anew at its end.</summary>
    public bool Loops { get; init; }

    /// <summary>The clip that follows by itself, or null to keep the last pose.</summary>
    public string? Next { get; init; }

    /// <summary>Clips on different layers play side by side.</summary>
    public int Layer { get; init; }

    public IReadOnlyList<Track> Tracks { get; init; } = [];

    /// <summary>In order of their time.</summary>
    public IReadOnlyList<ClipCall> Calls { get; init; } = [];

    public override string ToString() => Name;
}

/// <summary>A function that a clip calls, by name, on the components of the animated object.</summary>
public readonly record struct ClipCall(float Time, string Function);

/// <summary>What a track changes.</summary>
public enum TrackKind
{
    /// <summary>Moves away from where the part rests, in canvas units: x, y, z.</summary>
    Move,
    /// <summary>Turns away from how the part rests, in degrees: x, y, z.</summary>
    Turn,
    /// <summary>Parts of the resting scale: x, y, z.</summary>
    Scale,
    /// <summary>Parts of the resting colour: red, green, blue.</summary>
    Tint,
    /// <summary>A part of the resting opacity, of all that lies below too.</summary>
    Fade,
    /// <summary>Switches the part on (above 0) or off.</summary>
    Show,
    /// <summary>Shows other sprites, by their places in the track's list.</summary>
    Sprite,
    /// <summary>Has the part's puppet play clips of its own, by their places in the track's list.</summary>
    Act,
}

/// <summary>How one thing about one part changes over time.</summary>
/// <param name="part">The path of the part below the animated object; empty for the object itself.</param>
/// <param name="keys">At least one, in order of their time.</param>
public sealed class Track(string part, TrackKind kind, params Key[] keys)
{
    public string Part { get; } = part;
    public TrackKind Kind { get; } = kind;
    public IReadOnlyList<Key> Keys => keys;

    /// <summary>What a track of the kind <see cref="TrackKind.Sprite"/> shows.</summary>
    public IReadOnlyList<Sprite> Sprites { get; init; } = [];

    /// <summary>What a track of the kind <see cref="TrackKind.Act"/> has played.</summary>
    public IReadOnlyList<string> Acts { get; init; } = [];

    /// <summary>The value at a time; before the first key and after the last one theirs.</summary>
    public Vector4 At(float time) => keys.At(time, jumps: Kind >= TrackKind.Show);
}
