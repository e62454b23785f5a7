namespace Willowmend.ContentBuilder.Sounds;

/// <summary>Sines, powers and chance from plain arithmetic alone, so that every machine renders the same samples.</summary>
static class Waves
{
    const double Ln2 = 0.693147180559945309;

    /// <summary>The sine of an angle in turns.</summary>
    public static double Sine(double turns)
    {
        turns -= Math.Floor(turns + 0.5);
        if (turns > 0.25)
            turns = 0.5 - turns;
        else if (turns < -0.25)
            turns = -0.5 - turns;
        var x = turns * (2 * Math.PI);
        var y = x * x;
        return x * (1 + y * (-1.0 / 6 + y * (1.0 / 120 + y * (-1.0 / 5040 + y * (1.0 / 362880 - y / 39916800)))));
    }

    public static double Cosine(double turns) => Sine(turns + 0.25);

    public static double Power2(double exponent)
    {
        var whole = Math.Floor(exponent);
        var x = (exponent - whole) * Ln2;
        double sum = 1, term = 1;
        for (var i = 1; i <= 14; i++)
            sum += term *= x / i;
        return Math.ScaleB(sum, (int)whole);
    }

    /// <summary>A level in decibels as a factor.</summary>
    public static double Level(double decibels) => Power2(decibels / 6.020599913279624);

    /// <summary>What a decaying sound keeps from one sample to the next, so that it has lost 60 decibels after this time.</summary>
    public static double Keep(double seconds, double sampleRate) => Level(-60 / (seconds * sampleRate));

    /// <summary>The frequency of a pitch counted in half tones, 69 being the A above middle C.</summary>
    public static double Hertz(double pitch) => 440 * Power2((pitch - 69) / 12);
}

/// <summary>A row of chance numbers that is the same every time.</summary>
struct Chance(int seed)
{
    uint state = (uint)seed * 2654435761 | 1;

    /// <summary>The next number from -1 to 1.</summary>
    public double Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state / (double)uint.MaxValue * 2 - 1;
    }
}
