namespace Deco.Node;

/// <summary>What the first look of a place earns, once in its life.</summary>
public partial class DecoNode
{
    /// <summary>
    /// Pays what the place and its step of the day are worth. The place is marked before, so that whoever leaves now is not
    /// paid again.
    /// </summary>
    /// <returns>
    /// All that was paid, the thanks of the day among it and a mark for a level of the tidying game that opens, and whether that
    /// day is over; nothing if the place was paid before.
    /// </returns>
    public (IReadOnlyList<ResData> Rewards, bool IsNewDay) PayFirstLook()
    {
        if (Storage.IsPaid)
            return ([], false);
        Storage.IsPaid = true;
        var rewards = ResData.ListOf(Config.rewardId, Config.rewardNumber);
        UserData.Instance.Give(rewards, new(ItemChangeReason.DecorateReward), MergeEventType.MergeChangeReasonDecorateReward);
        var days = DaysManager.Instance;
        days.OwnNode(this);
        rewards.AddRange(days.GetDayStepReward(this, autoAdd: true) ?? []);
        if (DaysManager.Counts(this) && Makeover.Utils.OpensWith(days.GetDayTotalNodes() + days.DayStep + 1))
            rewards.Add(new((int)UserData.ResourceId.Asmr, 1));
        return (rewards, days.NewDay());
    }
}
