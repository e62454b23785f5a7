namespace Deco.Node;

/// <summary>What the first look of a place earns, once in its life.</summary>
public partial class DecoNode
{
    /// <summary>
    /// Pays what the place and its step of the day are worth. The place is marked before, so that whoever leaves now is not
    /// paid again.
    /// </summary>
    /// <returns>The thanks of the day and whether it is over; nothing if the place was paid before.</returns>
    public (IReadOnlyList<ResData> DayRewards, bool IsNewDay) PayFirstLook()
    {
        if (Storage.IsPaid)
            return ([], false);
        Storage.IsPaid = true;
        foreach (var (id, count) in Config.rewardId.Zip(Config.rewardNumber))
            Pay(new(id, count));
        var days = DaysManager.Instance;
        days.OwnNode(this);
        return (days.GetDayStepReward(this, autoAdd: true) ?? [], days.NewDay());
    }

    static void Pay(ResData reward)
    {
        if (!UserData.Instance.IsResource(reward.id) && GameConfigManager.Instance.GetItemConfig(reward.id) is { } thing)
            GameBIManager.Instance.SendMergeEvent(new(MergeEventType.MergeChangeReasonDecorateReward, thing) { isChange = true });
        UserData.Instance.AddRes(reward, new(ItemChangeReason.DecorateReward));
    }
}
