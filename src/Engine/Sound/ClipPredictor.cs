using System.Runtime.CompilerServices;

namespace Willowmend.Engine;

/// <summary>
/// Guesses the next sample of a channel from the four before it and learns from every miss. Clips store only the
/// misses, coarsely, and repeat the guesses when they are read; writer and reader therefore share this code.
/// </summary>
public struct ClipPredictor
{
    /// <summary>Samples of one channel that share a step size and fill 64 bits.</summary>
    public const int SliceLength = 20;
    /// <summary>Slices of one channel in a frame. Every frame starts with the predictors' state, so reading may begin at any.</summary>
    public const int SlicesPerFrame = 256;
    /// <summary>Samples of one channel in a full frame.</summary>
    public const int FrameLength = SliceLength * SlicesPerFrame;

    static readonly int[] stepSizes = [1, 7, 21, 45, 84, 138, 211, 304, 421, 562, 731, 928, 1157, 1419, 1715, 2048];
    static readonly double[] misses = [0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7];

    /// <summary>The miss that each of the eight codes stands for, for each of the sixteen step sizes.</summary>
    public static readonly int[] Misses =
        [.. from size in stepSizes from miss in misses select (int)Math.Round(size * miss, MidpointRounding.AwayFromZero)];

    /// <summary>What stands at the start of a clip that begins with silence.</summary>
    public static ClipPredictor Fresh
    {
        get
        {
            var predictor = new ClipPredictor();
            predictor.Weights[2] = -(1 << 13);
            predictor.Weights[3] = 1 << 14;
            return predictor;
        }
    }

    public Four History, Weights;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public readonly int Guess() =>
        (Weights[0] * History[0] + Weights[1] * History[1] + Weights[2] * History[2] + Weights[3] * History[3]) >> 13;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Learn(int sample, int miss)
    {
        var change = miss >> 4;
        for (var i = 0; i < 4; i++)
            Weights[i] += History[i] < 0 ? -change : change;
        History[0] = History[1];
        History[1] = History[2];
        History[2] = History[3];
        History[3] = sample;
    }

    [InlineArray(4)]
    public struct Four
    {
        int first;
    }
}
