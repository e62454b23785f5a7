namespace Willowmend.ContentBuilder.Sounds;

/// <summary>A room that answers with reverberation: eight delays that feed one another, each losing its treble first.</summary>
sealed class Room
{
    static readonly double[] paths = [0.0297, 0.0353, 0.0411, 0.0437, 0.0499, 0.0557, 0.0613, 0.0677];

    readonly float[][] lines;
    readonly float[] keeps = new float[8], dull = new float[8];
    readonly float[] spread1, spread2;
    readonly int[] places = new int[10];

    public Room(double seconds, int sampleRate)
    {
        lines = [.. paths.Select(path => new float[(int)(path * sampleRate)])];
        for (var i = 0; i < 8; i++)
            keeps[i] = (float)Waves.Level(-60 * paths[i] / seconds);
        spread1 = new float[(int)(0.0047 * sampleRate)];
        spread2 = new float[(int)(0.0113 * sampleRate)];
    }

    public (float Left, float Right) Hear(float sound)
    {
        sound = Spread(spread2, ref places[9], Spread(spread1, ref places[8], sound));
        Span<float> back = stackalloc float[8];
        float sum = 0;
        for (var i = 0; i < 8; i++)
        {
            dull[i] += 0.55f * (lines[i][places[i]] - dull[i]);
            sum += back[i] = dull[i] * keeps[i];
        }
        for (var i = 0; i < 8; i++)
        {
            lines[i][places[i]] = sound + back[i] - sum * 0.25f;
            places[i] = places[i] + 1 == lines[i].Length ? 0 : places[i] + 1;
        }
        // Both ears hear all delays, else the one with the shorter ones would hear more.
        float evens = back[0] - back[2] + back[4] - back[6], odds = back[1] - back[3] + back[5] - back[7];
        return ((evens + odds) * 0.354f, (evens - odds) * 0.354f);
    }

    static float Spread(float[] line, ref int place, float sound)
    {
        var late = line[place];
        var now = sound - 0.6f * late;
        line[place] = now;
        place = place + 1 == line.Length ? 0 : place + 1;
        return late + 0.6f * now;
    }
}

/// <summary>An echo that wanders from side to side, duller each time.</summary>
sealed class Echo(double seconds, double again, int sampleRate)
{
    readonly float[] left = new float[Math.Max(1, (int)(seconds * sampleRate))], right = new float[Math.Max(1, (int)(seconds * sampleRate))];
    readonly float again = (float)again;
    float dullLeft, dullRight;
    int place;

    public (float Left, float Right) Hear(float sound)
    {
        dullLeft += 0.4f * (left[place] - dullLeft);
        dullRight += 0.4f * (right[place] - dullRight);
        left[place] = sound + dullRight * again;
        right[place] = dullLeft * again;
        place = place + 1 == left.Length ? 0 : place + 1;
        return (dullLeft, dullRight);
    }
}
