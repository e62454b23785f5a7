/*
 * Shows the week's rewards as a scrolling list, with a button that opens a help pop-up. On opening
 * it copies one of two hidden pattern rows for each reward, then scrolls to the current level.
 * Rows below that level are marked as received, the others get a child view with their reward.
 */
namespace TMatch;

/// <summary>The river with a buoy for each reward of the week, the last one on top.</summary>
[AssetAddress("TMatch/Prefabs/UIWeekChallenge")]
public sealed class WeeklyChallengeView : RunningWeekPopup, ISampled
{
    [ComponentBinder("Content")] SceneObject content = null!;
    [ComponentBinder("UIWeekRewardItems1")] SceneObject rewardItems1 = null!;

    /// <summary>The row of the reward that the bottles are on their way to.</summary>
    [ComponentBinder("UIWeekRewardItems2")] SceneObject rewardItems2 = null!;

    public static void OpenSample()
    {
        BeginSample();
        UIViewSystem.Instance.Open<WeeklyChallengeView>();
    }

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        rewardItems1.ActiveSelf = rewardItems2.ActiveSelf = false;
        var steps = Week.GetCurWeekRewards();
        for (var number = steps.Count; number > 0; number--)
            AddRow(number, steps[number - 1]);
        Runtime.Current.Interface.LayOut();
        // Needs the finished layout, as the position is a share of the scrollable height. Of 5
        // rewards, level 1 gives 0, level 3 gives 0.5 and level 5 gives 1. The floor of 1 avoids
        // dividing by zero for a single reward.
        content.GetAbove<ScrollArea>()!.VerticalPosition = (Week.CurLevel - 1) / Math.Max(1f, steps.Count - 1);
    }

    protected override Task OnViewClose()
    {
        // Ends the lobby's task without waiting for what the base class awaits while closing.
        LobbyTaskSystem.Instance.FinishCurrentTask();
        return base.OnViewClose();
    }

    void AddRow(int number, WeeklyChallengeReward step)
    {
        var row = (number == Week.CurLevel ? rewardItems2 : rewardItems1).Copy(content);
        row.ActiveSelf = true;
        row.Find("SerialNoText")!.Get<Label>()!.Text = $"{number}";
        // At level 3, rows 1 and 2 count as received, while row 3 is still locked like those above
        // it.
        var isPaid = number < Week.CurLevel;
        row.Find("ReceiveIcon")!.ActiveSelf = isPaid;
        row.Find("Lock")!.ActiveSelf = row.Find("RewardGroup")!.ActiveSelf = !isPaid;
        if (isPaid)
            return;
        AddChildView<WeeklyChallengeItemView>(row.Find("RewardGroup")!, Week.Show(step));
    }

    [ComponentBinder("HelpButton")]
    internal void HelpOnClick() => UIViewSystem.Instance.Open<WeeklyChallengeHelpView>();
}

/// <summary>How the bottle post goes.</summary>
[AssetAddress("TMatch/Prefabs/UIWeekChallengeHelp")]
public sealed class WeeklyChallengeHelpView : RunningWeekPopup, ISampled
{
    public static void OpenSample()
    {
        BeginSample();
        UIViewSystem.Instance.Open<WeeklyChallengeHelpView>();
    }
}
