namespace Willowmend.ContentBuilder.Sounds;

/// <summary>What makes an instrument's tone.</summary>
public enum Timbre
{
    /// <summary>A plucked string: guitar, harp, bass.</summary>
    String,
    /// <summary>A wooden bar under a soft mallet.</summary>
    Wood,
    /// <summary>A plucked metal tongue: thumb piano, music box.</summary>
    Tine,
    /// <summary>A small bell.</summary>
    Bell,
    /// <summary>A blown pipe: flute, ocarina.</summary>
    Pipe,
    /// <summary>Many soft voices at once.</summary>
    Pad,
    /// <summary>One sine wave.</summary>
    Pure,
    /// <summary>Rushing air around the note's pitch.</summary>
    Noise,
}

/// <summary>How an instrument sounds. Seconds, factors from 0 to 1, and decibels.</summary>
public sealed record Instrument(string Name, Timbre Timbre)
{
    /// <summary>Seconds in which a note dies away by itself; 0 holds it until its end.</summary>
    public double Decay { get; init; }
    public double Attack { get; init; }
    /// <summary>Seconds in which a note fades after its end; 0 lets struck notes ring on.</summary>
    public double Release { get; init; }
    public double Bright { get; init; } = 0.5;
    /// <summary>The noise of finger, mallet or breath.</summary>
    public double Touch { get; init; }
    /// <summary>Depth of the vibrato in half tones.</summary>
    public double Vibrato { get; init; }
    /// <summary>From -1, left, to 1, right.</summary>
    public double Pan { get; init; }
    public double Level { get; init; }
    /// <summary>How much goes into the room's reverberation.</summary>
    public double Room { get; init; }
    public double Echo { get; init; }
    /// <summary>Seconds between the notes of a chord.</summary>
    public double Strum { get; init; }
    /// <summary>The pitch of a plain hit, "x".</summary>
    public double Pitch { get; init; } = 60;
}

/// <summary>One note: when and how long in seconds, its pitch in half tones at start and end, and its strength around 1.</summary>
public readonly record struct Note(
    Instrument Instrument, double Start, double Length, double Pitch, double EndPitch, double Strength);

/// <summary>All that one clip consists of, ready to be rendered.</summary>
public sealed record Score(string Path, IReadOnlyList<Note> Notes)
{
    /// <summary>Length of a tune that starts anew without a seam; 0 for a sound that ends.</summary>
    public double LoopSeconds { get; init; }
    /// <summary>Seconds in which the room's reverberation dies away.</summary>
    public double RoomSeconds { get; init; } = 0.8;
    public double EchoSeconds { get; init; } = 0.2;
    /// <summary>How much of an echo comes back once more.</summary>
    public double EchoAgain { get; init; } = 0.35;
    /// <summary>Louder or softer than other clips, in decibels.</summary>
    public double Level { get; init; }
}
