namespace Willowmend.Engine;

/// <summary>
/// One playing of a clip. It ends when the clip's length has passed, also for one that loops, and at once where there is
/// nothing to play. Another clip on its layer, or switching the object off, cuts it short.
/// </summary>
public sealed class Playback : Motion
{
    internal Playback(Clip? clip) => Clip = clip;

    /// <summary>The clip, or null if there was none to play.</summary>
    public Clip? Clip { get; }

    /// <summary>Seconds that the clip takes, or null if there was none to play.</summary>
    public float? Length => Clip?.Length;

    internal void End(bool complete) => base.End(complete);

    public override string ToString() => $"the clip {Clip}";
}
