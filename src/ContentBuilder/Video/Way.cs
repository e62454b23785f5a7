using System.Globalization;

namespace Willowmend.ContentBuilder.Video;

/// <summary>
/// A value that moves: "0:-400 9:400" goes from -400 to 400 within nine seconds and stays there; three dots at the end
/// repeat it. One number alone stands still. Between two times it speeds up and slows down softly, or goes evenly with
/// "even" in front.
/// </summary>
public sealed class Way
{
    readonly List<(float Time, float Value)> keys = [];
    bool repeats, isEven;

    /// <summary>Reads a way, or answers null for anything else.</summary>
    public static Way? Read(string text)
    {
        var way = new Way();
        foreach (var word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = word.Split(':');
            if (word == "...")
                way.repeats = true;
            else if (word == "even")
                way.isEven = true;
            else if (parts.Length <= 2 && Number(parts[^1], out var value) && Number(parts.Length == 2 ? parts[0] : "0", out var time)
                && (way.keys.Count == 0 || time > way.keys[^1].Time))
                way.keys.Add((time, value));
            else
                return null;
        }
        return way.keys.Count > 0 ? way : null;

        static bool Number(string part, out float number) => float.TryParse(part, CultureInfo.InvariantCulture, out number);
    }

    public float At(float time)
    {
        if (repeats && keys[^1].Time > 0)
            time %= keys[^1].Time;
        var after = keys.FindIndex(key => key.Time > time);
        if (after <= 0)
            return after < 0 ? keys[^1].Value : keys[0].Value;
        var ((startTime, start), (endTime, end)) = (keys[after - 1], keys[after]);
        var part = (time - startTime) / (endTime - startTime);
        return start + (end - start) * (isEven ? part : part * part * (3 - 2 * part));
    }
}
