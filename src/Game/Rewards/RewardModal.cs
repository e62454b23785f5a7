/// <summary>Reads rewards that settings hold as text.</summary>
public class RewardModal : Manager<RewardModal>
{
    /// <summary>Reads "101,50#102,300"; null for no text. A damaged text raises a <see cref="FormatException"/>.</summary>
    public List<ResData>? ParseReward(string? StrReward) => string.IsNullOrEmpty(StrReward) ? null
        : [.. StrReward.Split('#').Select(static entry => ResData.Read(entry, wrong => throw new FormatException($"\"{entry}\" is no reward such as \"101,50\". {wrong}")))];
}
