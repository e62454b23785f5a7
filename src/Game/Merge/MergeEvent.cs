/// <summary>The names of the merge board's events on the global bus.</summary>
public static class MergeEvent
{
    public const string MERGE_REWARD_REFRESH = nameof(MERGE_REWARD_REFRESH);
    public const string ZIRERAR_MERGE_REWARD_REFRESH = nameof(ZIRERAR_MERGE_REWARD_REFRESH);
}
