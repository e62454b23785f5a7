using System.Globalization;

/// <summary>Reads rewards that settings hold as text.</summary>
public class RewardModal : Manager<RewardModal>
{
    /// <summary>Reads "101,50#102,300"; null for no text. A damaged text raises a <see cref="FormatException"/>.</summary>
    public List<ResData>? ParseReward(string? StrReward) => string.IsNullOrEmpty(StrReward) ? null : [.. StrReward.Split('#').Select(Parse)];

    static ResData Parse(string entry) => entry.Split(',') is [var id, var count, ..]
        ? new(int.Parse(id, CultureInfo.InvariantCulture), int.Parse(count, CultureInfo.InvariantCulture))
        : throw new FormatException($"\"{entry}\" is no reward: it needs an id and a count.");
}
