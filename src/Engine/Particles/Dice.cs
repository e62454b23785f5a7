namespace Willowmend.Engine;

/// <summary>Quick random numbers for looks alone, so that effects never change what the game's own dice show.</summary>
struct Dice(uint seed)
{
    uint state = seed * 2654435761 | 1;

    /// <summary>From 0 to below 1.</summary>
    internal float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (state >> 8) / (float)(1 << 24);
    }

    internal float In(Spread spread) => spread.Least + (spread.Most - spread.Least) * Next();

    internal int Below(int count) => (int)(Next() * count);
}
