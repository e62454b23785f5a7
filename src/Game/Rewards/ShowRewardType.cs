/// <summary>Where a reward is shown from, and which board its things belong to.</summary>
public enum ShowRewardType { Common, RoomBox, TaskBox, ZirerAr }
