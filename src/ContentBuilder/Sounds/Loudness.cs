namespace Willowmend.ContentBuilder.Sounds;

/// <summary>Measures how loud samples are to the ear, which hears less bass and more treble than a meter.</summary>
static class Loudness
{
    /// <summary>
    /// The ear's mean level: of the whole for a tune; for a sound, of its loudest tenth of a second, which is what makes
    /// a short click seem soft and a long chord loud.
    /// </summary>
    public static double Of(float[][] channels, int sampleRate, bool whole)
    {
        var length = channels[0].Length;
        var power = new double[length];
        foreach (var channel in channels)
        {
            var shelf = Shelf(sampleRate);
            var cut = BassCut(sampleRate);
            for (var i = 0; i < length; i++)
            {
                var heard = cut.Pass(shelf.Pass(channel[i]));
                power[i] += heard * heard / channels.Length;
            }
        }
        var window = whole ? length : sampleRate / 10;
        double sum = 0, most = 0;
        for (var i = 0; i < length; i++)
        {
            sum += power[i] - (i >= window ? power[i - window] : 0);
            most = Math.Max(most, sum);
        }
        return Math.Sqrt(most / window);
    }

    static Filter Shelf(int sampleRate)
    {
        var k = Tangent(1681.97 / sampleRate);
        const double q = 0.7072, high = 1.5849, middle = 1.2587;
        var all = 1 + k / q + k * k;
        return new((high + middle * k / q + k * k) / all, 2 * (k * k - high) / all, (high - middle * k / q + k * k) / all,
            2 * (k * k - 1) / all, (1 - k / q + k * k) / all);
    }

    static Filter BassCut(int sampleRate)
    {
        var k = Tangent(80.0 / sampleRate);
        const double q = 0.6;
        var all = 1 + k / q + k * k;
        return new(1 / all, -2 / all, 1 / all, 2 * (k * k - 1) / all, (1 - k / q + k * k) / all);
    }

    static double Tangent(double turns) => Waves.Sine(turns / 2) / Waves.Cosine(turns / 2);

    struct Filter(double b0, double b1, double b2, double a1, double a2)
    {
        double x1, x2, y1, y2;

        public double Pass(double x)
        {
            var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            x2 = x1;
            x1 = x;
            y2 = y1;
            y1 = y;
            return y;
        }
    }
}
