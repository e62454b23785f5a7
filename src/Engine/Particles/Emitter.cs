using System.Numerics;

namespace Willowmend.Engine;

/// <summary>A range from which each particle draws a value of its own.</summary>
public readonly record struct Spread(float Least, float Most)
{
    public static implicit operator Spread(float only) => new(only, only);
}

/// <summary>Where particles begin.</summary>
public enum EmitterShape
{
    Point,
    /// <summary>Anywhere in an ellipse of this half width and half height; particles that fly off do so from its middle.</summary>
    Disc,
    /// <summary>On the edge of that ellipse.</summary>
    Ring,
    /// <summary>Anywhere in a rectangle of this half width and half height.</summary>
    Box,
}

/// <summary>
/// One source of particles of an effect, all in data. Lengths are canvas units, angles degrees counter-clockwise from the
/// right, times seconds; what changes "over life" is told in parts of a particle's life.
/// </summary>
public sealed class Emitter
{
    const int Samples = 32;

    static readonly Key[] steady = [new(0, Vector4.One)];

    Vector4[] colors = [Vector4.One];
    Vector4[] sizes = [Vector4.One];

    /// <summary>Each particle takes one of them.</summary>
    public required IReadOnlyList<Sprite> Sprites { get; init; }

    /// <summary>Seconds until the first particle.</summary>
    public float Delay { get; init; }

    /// <summary>Particles that come at once.</summary>
    public int Burst { get; init; }

    /// <summary>Particles a second, for as long as the effect emits.</summary>
    public float Rate { get; init; }

    /// <summary>Particles for every 100 units that the effect moves.</summary>
    public float Trail { get; init; }

    /// <summary>How long it emits at its rate, and after which time it begins anew if the effect loops.</summary>
    public float Lasts { get; init; } = 1;

    public EmitterShape Shape { get; init; }
    public Vector2 Extent { get; init; }

    public Spread Life { get; init; } = 1;
    public Spread Speed { get; init; }

    /// <summary>Where particles fly to; with a shape, null is away from its middle.</summary>
    public Spread? Direction { get; init; }

    /// <summary>How fast a particle gains speed downwards, in units a second each second.</summary>
    public float Gravity { get; init; }

    /// <summary>The part of its speed that a particle loses in a second, roughly.</summary>
    public float Drag { get; init; }

    /// <summary>The width of a particle; its height follows from the sprite.</summary>
    public Spread Size { get; init; } = 20;
    public Spread Angle { get; init; }
    public Spread Spin { get; init; }

    /// <summary>Turns a particle where it flies.</summary>
    public bool FollowsWay { get; init; }

    /// <summary>Tumbles this many times a second, as paper does in the air.</summary>
    public Spread Tumble { get; init; }

    /// <summary>Each particle takes one of them.</summary>
    public IReadOnlyList<Color> Tints { get; init; } = [Color.White];

    /// <summary>Adds light to what lies behind instead of covering it.</summary>
    public bool IsLight { get; init; }

    /// <summary>Particles stay behind when the effect moves.</summary>
    public bool StaysBehind { get; init; }

    public Key[] ColorOverLife
    {
        get;
        init => colors = Sample(field = value);
    } = steady;

    public Key[] SizeOverLife
    {
        get;
        init => sizes = Sample(field = value);
    } = steady;

    internal Vector4 ColorAt(float part) => At(colors, part);
    internal Vector4 SizeAt(float part) => At(sizes, part);

    static Vector4[] Sample(Key[] keys)
    {
        var samples = new Vector4[Samples + 1];
        for (var i = 0; i <= Samples; i++)
            samples[i] = keys.At((float)i / Samples);
        return samples;
    }

    static Vector4 At(Vector4[] samples, float part)
    {
        var place = Math.Clamp(part, 0, 1) * (samples.Length - 1);
        var index = (int)place;
        return index + 1 < samples.Length ? Vector4.Lerp(samples[index], samples[index + 1], place - index) : samples[^1];
    }
}
