/*
 * Turns the passed part of a motion's time into the part of its way. Some curves are formulas;
 * Mirror and Join make the others from them. Static fields are set from top to bottom, so a curve
 * must stand below those it is made from, and the table below them all. An EaseType becomes an
 * Easer through FromType, which uses its number as an index.
 */
namespace Framework.Motion;

/// <summary>A curve that says how far a motion has come when a part of its time has passed. A kind stands for its shared curve.</summary>
public sealed class Easer(Func<float, float> curve)
{
    public float At(float t) => curve(t);

    public static implicit operator Easer(EaseType type) => Ease.FromType(type);
}

/// <summary>
/// The order must match the table in Ease, or a kind gets another one's curve.
/// </summary>
public enum EaseType
{
    Linear,
    QuadIn, QuadOut, QuadInOut,
    CubeIn, CubeOut, CubeInOut,
    BackIn, BackOut, BackInOut,
    ExpoIn, ExpoOut, ExpoInOut,
    SineIn, SineOut, SineInOut,
    ElasticIn, ElasticOut, ElasticInOut,
    Snap,
}

/// <summary>The curves of <see cref="AutoMotion"/>. Nothing cuts what goes in or comes out.</summary>
public static class Ease
{
    const float Overshoot = 1.70158f, Period = 0.3f;

    public static readonly Easer Linear = new(static t => t);
    public static readonly Easer QuadIn = new(static t => t * t);
    public static readonly Easer QuadOut = Mirror(QuadIn);
    public static readonly Easer QuadInOut = Join(QuadIn, QuadOut);
    public static readonly Easer CubeIn = new(static t => t * t * t);
    public static readonly Easer CubeOut = Mirror(CubeIn);
    public static readonly Easer CubeInOut = Join(CubeIn, CubeOut);
    /// <summary>
    /// Falls below 0 at first: at 0.5 it is about -0.088, so a motion that isn't cut starts
    /// backwards.
    /// </summary>
    public static readonly Easer BackIn = new(static t => t * t * ((Overshoot + 1) * t - Overshoot));
    public static readonly Easer BackOut = Mirror(BackIn);
    public static readonly Easer BackInOut = Join(BackIn, BackOut);
    /// <summary>
    /// Begins at 2 to the power of -10, about 0.001, not at 0.
    /// </summary>
    public static readonly Easer ExpoIn = new(static t => MathF.Pow(2, 10 * (t - 1)));
    public static readonly Easer ExpoOut = Mirror(ExpoIn);
    public static readonly Easer ExpoInOut = Join(ExpoIn, ExpoOut);
    public static readonly Easer SineIn = new(static t => 1 - MathF.Cos(t * MathF.PI / 2));
    public static readonly Easer SineOut = new(static t => MathF.Sin(t * MathF.PI / 2));
    public static readonly Easer SineInOut = new(static t => 0.5f - MathF.Cos(t * MathF.PI) * 0.5f);
    /// <summary>
    /// Period is the length of one swing. The shift by a quarter of it makes the sine -1 at 0, so
    /// the curve begins at 0.
    /// </summary>
    public static readonly Easer ElasticOut = new(static t => 1 + MathF.Pow(2, -10 * t) * MathF.Sin((t - Period / 4) * MathF.Tau / Period));
    public static readonly Easer ElasticIn = Mirror(ElasticOut);
    public static readonly Easer ElasticInOut = Join(ElasticIn, ElasticOut);
    public static readonly Easer Snap = new(static t => t < 1 ? 0 : 1);

    static readonly Easer[] all =
    [
        Linear, QuadIn, QuadOut, QuadInOut, CubeIn, CubeOut, CubeInOut, BackIn, BackOut, BackInOut, ExpoIn, ExpoOut, ExpoInOut,
        SineIn, SineOut, SineInOut, ElasticIn, ElasticOut, ElasticInOut, Snap,
    ];

    /// <summary>The curve of a kind; an even motion for a number that is none.</summary>
    public static Easer FromType(EaseType type) => (int)type >= 0 && (int)type < all.Length ? all[(int)type] : Linear;

    /// <summary>
    /// Turns a curve around in time and height: QuadOut at 0.25 is 1 - 0.75 * 0.75 = 0.4375.
    /// </summary>
    static Easer Mirror(Easer curve) => new(t => 1 - curve.At(1 - t));

    /// <summary>
    /// Each curve gets half the time and half the way: QuadInOut is 0.125 at 0.25 and 0.875 at
    /// 0.75.
    /// </summary>
    static Easer Join(Easer first, Easer second) => new(t => t < 0.5f ? first.At(2 * t) * 0.5f : 0.5f + second.At(2 * t - 1) * 0.5f);
}
