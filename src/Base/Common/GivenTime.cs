/// <summary>
/// A time that the player was given, as the save keeps it: when it ends, and how long it was to last when some was last added, both in
/// seconds. That tells whether the clock was wrong then, or is now.
/// </summary>
public readonly record struct GivenTime(long End, long Length)
{
    const long Season = 90 * 86_400;

    /// <summary>
    /// Looks at the clock, in milliseconds. What is to last longer than was ever given comes from a clock that was ahead. What was over a
    /// season ago comes from one that was behind, or the player was away for so long: for both it begins anew.
    /// </summary>
    public GivenTime At(long now) => (End - now / 1000) switch
    {
        _ when Length == 0 => this,
        var left when left > Length || left < -Season => new(now / 1000 + Length, Length),
        <= 0 => this with { Length = 0 },
        _ => this,
    };

    /// <summary>Lasts so many milliseconds longer, from now on if it is over.</summary>
    public GivenTime With(long more, long now)
    {
        var length = (At(now).LeftAt(now) + more) / 1000;
        return new(now / 1000 + length, length);
    }

    /// <summary>Milliseconds; 0 when it is over.</summary>
    public long LeftAt(long now) => Math.Max(0, End * 1000 - now);
}
