namespace Willowmend.Engine;

/// <summary>The runtime's dice. Tests give them a seed through <see cref="Runtime.Random"/>.</summary>
public static class Chance
{
    /// <summary>A whole number from the lower end up to, but without, the upper one; the lower one when there is no other.</summary>
    public static int Range(int from, int to) => to <= from ? from : Runtime.Current.Random.Next(from, to);

    /// <summary>A number between the two, both ends possible.</summary>
    public static float Range(float from, float to) => from + (to - from) * (float)(Runtime.Current.Random.NextInt64((1L << 24) + 1) / (double)(1L << 24));
}
