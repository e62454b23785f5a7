using System.Numerics;

namespace Willowmend.Engine;

/// <summary>A value at a time, and how the way to it from the key before is eased.</summary>
public readonly record struct Key(float Time, Vector4 Value, Ease Ease = Ease.Smooth);

static class Keys
{
    /// <summary>The value at a time; before the first key and after the last one theirs.</summary>
    /// <param name="keys">At least one, in order of their time.</param>
    /// <param name="jumps">Keeps each value until the next key.</param>
    internal static Vector4 At(this Key[] keys, float time, bool jumps = false)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time)
            next++;
        if (next == 0)
            return keys[0].Value;
        var last = keys[next - 1];
        if (next == keys.Length || jumps)
            return last.Value;
        var part = (time - last.Time) / (keys[next].Time - last.Time);
        return Vector4.Lerp(last.Value, keys[next].Value, keys[next].Ease.At(part));
    }
}
