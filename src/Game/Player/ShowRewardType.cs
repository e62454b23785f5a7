/// <summary>Where a reward is shown from, and which board its things belong to.</summary>
public enum ShowRewardType { Common, RoomBox, TaskBox, ZirerAr }

static class ShowRewardTypeExtensions
{
    /// <summary>The event that tells the board whose reward box got something.</summary>
    public static string BoxEvent(this ShowRewardType type) =>
        type == ShowRewardType.ZirerAr ? MergeEvent.ZIRERAR_MERGE_REWARD_REFRESH : MergeEvent.MERGE_REWARD_REFRESH;
}
