using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Tweens of bare values that a callback receives. Say <see cref="Tween.Of"/> which thing they end with.</summary>
public static class Tweens
{
    static readonly Property<Action<float>, float> number = new(null!, static (step, value) => step(value), float.Lerp);
    static readonly Property<Action<long>, long> whole = new(null!, static (step, value) => step(value), MixWhole);
    static readonly Property<Action<Vector3>, Vector3> vector = new(null!, static (step, value) => step(value), Vector3.Lerp);
    static readonly Property<Action<Color>, Color> color = new(null!, static (step, value) => step(value), Color.Mix);

    public static Tween Run(float from, float to, float seconds, Action<float> step) => Start(number, from, to, seconds, step);

    /// <summary>Counts in whole numbers, rounded down on the way and exact at the end.</summary>
    public static Tween Count(long from, long to, float seconds, Action<long> step) => Start(whole, from, to, seconds, step);

    public static Tween Run(Vector3 from, Vector3 to, float seconds, Action<Vector3> step) => Start(vector, from, to, seconds, step);
    public static Tween Run(Color from, Color to, float seconds, Action<Color> step) => Start(color, from, to, seconds, step);

    static Tween Start<T>(Property<Action<T>, T> property, T from, T to, float seconds, Action<T> step) =>
        new ValueTween<Action<T>, T>(null, step, property, to, seconds, from);

    static long MixWhole(long from, long to, float part) => from + (long)Math.Floor(((double)to - from) * part);
}
