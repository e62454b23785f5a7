namespace TMatch.Tests.Tables;

/// <summary>Dice that fall as the test says, then always on the lowest number, and remember what was asked.</summary>
sealed class Dice(params int[] falls) : Random
{
    readonly Queue<int> next = new(falls);

    /// <summary>"1-4": a number from 1 to 4.</summary>
    public List<string> Asked { get; } = [];

    public override int Next(int minValue, int maxValue)
    {
        Asked.Add($"{minValue}-{maxValue - 1}");
        return next.TryDequeue(out var fallen) ? fallen : minValue;
    }
}
