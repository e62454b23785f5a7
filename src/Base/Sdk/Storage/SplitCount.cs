namespace ZorvanSDK.Storage;

/// <summary>
/// An amount kept as two parts drawn anew at each change, so that it never stands in the save as it is: a whole part, and
/// an eighth of the rest.
/// </summary>
static class SplitCount
{
    /// <summary>What single precision holds exactly.</summary>
    const int LargestRest = 1 << 24;

    internal static int Join(float eighth, int whole) => (int)Math.Round(whole + (double)eighth * 8);

    internal static (float Eighth, int Whole) Split(int value)
    {
        if (value < 1)
            return (0, 0);
        var whole = Math.Min(value, (int)((double)Chance.Range(0f, 1f) * value));
        whole = Math.Max(whole, value - LargestRest);
        return ((value - whole) * 0.125f, whole);
    }
}
