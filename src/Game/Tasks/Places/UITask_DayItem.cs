/// <summary>
/// One of the places that make a good day for the village: ahead with what it brings, next, or done.
/// </summary>
public class UITask_DayItem : Component
{
    /// <summary>Shows a place of the day by its number, from 0.</summary>
    public void UpdateUI(int index, TableDays config)
    {
        var days = DaysManager.Instance;
        var isDone = days.DayStep >= index;
        var thanks = isDone ? null : DaysManager.GetDayStepRewardByIndex(config, index);
        Object.Find("Progress")!.ActiveSelf = index == days.DayStep + 1;
        Object.Find("Finish")!.ActiveSelf = isDone;
        Object.Find("Reward")!.ActiveSelf = thanks is { Count: > 0 };
        if (thanks is [var first, ..])
            Object.Find("Reward/Icon")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(first.id, UserData.ResourceSubType.Big);
        // No room of the tidying game opens with a place yet.
        Object.Find("Game")!.ActiveSelf = false;
    }
}
