/// <summary>Reads rewards that settings hold as text.</summary>
public class RewardModal : Manager<RewardModal>
{
    /// <summary>Reads "101,50#102,300"; null for no text. A damaged text raises a <see cref="FormatException"/>.</summary>
    public List<ResData>? ParseReward(string? StrReward) => string.IsNullOrEmpty(StrReward) ? null : [.. StrReward.Split('#').Select(Parse)];

    static ResData Parse(string entry) =>
        entry.Split(',') is [var first, var second, ..]
        && int.TryParse(first, CultureInfo.InvariantCulture, out var id) && int.TryParse(second, CultureInfo.InvariantCulture, out var count)
            ? new(id, count)
            : throw new FormatException($"\"{entry}\" is no reward: it needs an id and a count, such as \"101,50\".");
}
