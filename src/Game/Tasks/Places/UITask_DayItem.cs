/// <summary>
/// One of the places that make a good day for the village: ahead with what it brings, next, or done.
/// </summary>
public class UITask_DayItem : Component
{
    /// <summary>Shows all places of the present day; none after the last day.</summary>
    public static void ShowDay(SceneObject list)
    {
        var day = DaysManager.Instance.GetDayConfig();
        list.ShowRows([.. Enumerable.Range(0, day?.nodeNumber ?? 0)], (cell, index) =>
        {
            cell.Find("Line")!.ActiveSelf = index > 0;
            cell.GetOrAdd<UITask_DayItem>().UpdateUI(index, day!);
        });
    }

    /// <summary>Shows a place of the day by its number, from 0.</summary>
    void UpdateUI(int index, TableDays config)
    {
        var days = DaysManager.Instance;
        var isDone = days.DayStep >= index;
        var thanks = isDone ? null : DaysManager.GetDayStepRewardByIndex(config, index);
        Object.Find("Line/Done")!.ActiveSelf = days.DayStep >= index - 1;
        Object.Find("Progress")!.ActiveSelf = index == days.DayStep + 1;
        Object.Find("Finish")!.ActiveSelf = isDone;
        Object.Find("Reward")!.ActiveSelf = thanks is { Count: > 0 };
        if (thanks is [var first, ..])
            Object.Find("Reward/Icon")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(first.id, UserData.ResourceSubType.Big);
        Object.Find("Game")!.ActiveSelf = !isDone && Makeover.Utils.OpensWith(days.GetDayTotalNodes() + index + 1);
    }
}
