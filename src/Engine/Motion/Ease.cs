namespace Willowmend.Engine;

/// <summary>How a motion gathers and loses speed. Tables name these by number, so their order is fixed.</summary>
public enum Ease
{
    /// <summary>What motions do unless told otherwise: quadratic out.</summary>
    Usual,
    Linear,
    SineIn, SineOut, SineInOut,
    QuadIn, QuadOut, QuadInOut,
    CubicIn, CubicOut, CubicInOut,
    QuartIn, QuartOut, QuartInOut,
    QuintIn, QuintOut, QuintInOut,
    ExpoIn, ExpoOut, ExpoInOut,
    CircIn, CircOut, CircInOut,
    ElasticIn, ElasticOut, ElasticInOut,
    BackIn, BackOut, BackInOut,
    BounceIn, BounceOut, BounceInOut,

    /// <summary>There, back and there again; the others begin small, end small, or both.</summary>
    Flash, FlashIn, FlashOut, FlashInOut,
    /// <summary>Starts and stops gently, for camera flights.</summary>
    Smooth = 40,
}

/// <summary>The curves behind the names.</summary>
public static class Eases
{
    const float Overshoot = 1.70158f;

    /// <summary>How far a motion has come (0 to 1, some go beyond on the way) when this part of its time has passed.</summary>
    public static float At(this Ease ease, float part) => ease switch
    {
        Ease.Usual => Power(Form.Out, part, 2),
        Ease.Smooth => part * part * (3 - 2 * part),
        >= Ease.SineIn and <= Ease.BounceInOut => Family((ease - Ease.SineIn) / 3, (Form)((ease - Ease.SineIn) % 3), part),
        Ease.Flash => Flicker(part),
        >= Ease.FlashIn and <= Ease.FlashInOut => Shape((Form)(ease - Ease.FlashIn), part, static t => t * Flicker(t)),
        _ => part,
    };

    enum Form { In, Out, InOut }

    static float Family(int family, Form form, float t) => family switch
    {
        0 => Shape(form, t, static t => 1 - MathF.Cos(t * MathF.PI / 2)),
        1 => Power(form, t, 2),
        2 => Power(form, t, 3),
        3 => Power(form, t, 4),
        4 => Power(form, t, 5),
        5 => Shape(form, t, static t => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1))),
        6 => Shape(form, t, static t => 1 - MathF.Sqrt(1 - t * t)),
        7 => form == Form.InOut ? Shape(form, t, static t => Elastic(t, 0.45f)) : Shape(form, t, static t => Elastic(t, 0.3f)),
        8 => form == Form.InOut ? Shape(form, t, static t => Back(t, Overshoot * 1.525f)) : Shape(form, t, static t => Back(t, Overshoot)),
        _ => Shape(form, t, static t => 1 - Bounce(1 - t)),
    };

    /// <summary>Turns a curve that starts slowly into one that ends slowly, or does both.</summary>
    static float Shape(Form form, float t, Func<float, float> curve) => form switch
    {
        Form.In => curve(t),
        Form.Out => 1 - curve(1 - t),
        _ => t < 0.5f ? curve(t * 2) / 2 : 1 - curve(2 - t * 2) / 2,
    };

    static float Power(Form form, float t, int power)
    {
        return form switch
        {
            Form.In => Raise(t, power),
            Form.Out => 1 - Raise(1 - t, power),
            _ => t < 0.5f ? Raise(t * 2, power) / 2 : 1 - Raise(2 - t * 2, power) / 2,
        };

        static float Raise(float t, int power)
        {
            var result = t;
            for (var i = 1; i < power; i++)
                result *= t;
            return result;
        }
    }

    static float Elastic(float t, float period)
    {
        if (t is <= 0 or >= 1)
            return t;
        t--;
        return -MathF.Pow(2, 10 * t) * MathF.Sin((t - period / 4) * 2 * MathF.PI / period);
    }

    static float Flicker(float t)
    {
        var (way, part) = ((int)(t * 3), t * 3 % 1);
        return way % 2 == 0 ? part : 1 - part;
    }

    static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    static float Bounce(float t)
    {
        const float height = 7.5625f, width = 2.75f;
        return t switch
        {
            < 1 / width => height * t * t,
            < 2 / width => height * (t -= 1.5f / width) * t + 0.75f,
            < 2.5f / width => height * (t -= 2.25f / width) * t + 0.9375f,
            _ => height * (t -= 2.625f / width) * t + 0.984375f,
        };
    }
}
