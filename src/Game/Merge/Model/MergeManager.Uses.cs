/// <summary>What the player does with a thing besides merging it: he uses it, sells it, or lets its bubble burst.</summary>
public partial class MergeManager
{
    /// <summary>Uses up a thing that stands for a resource, speeds clocks up or belongs to an event; false for all others.</summary>
    public bool Use(int index)
    {
        if (!IsOpen(index) || Tables.GetItemConfig(GetBoardItem(index)!.Id) is not { } config)
            return false;
        if (MergeConfigManager.ResourceOf(config) is not UserData.ResourceId.None and var resource)
        {
            // It leaves the board before its worth is added, so that nothing is paid twice.
            Report(MergeEventType.MergeItemChangeHarvest, config);
            RemoveBoardItem(index);
            // The currency bar counts up as it arrives.
            UserData.Instance.AddRes((int)resource, config.value, new(ItemChangeReason.HarvestMergeItem), isEvent: false);
            return true;
        }
        if (config.type != (int)MergeItemType.timeBooster)
            return Collect(index) != null;
        var seconds = config.booster_factor * 60;
        SpeedUpAllItem(seconds);
        RemoveBoardItem(index);
        EventDispatcher.Instance.DispatchEvent(new ActionCounted(TaskStatisticsModel.CustomType.timeAcceleration, 1));
        Report(MergeEventType.MergeItemChangeUseTimeskipbooster, config, isChange: false, new() { ["time"] = $"{seconds}" });
        return true;
    }

    /// <summary>Exchanges a choice chest for one of its things, which goes into the reward box.</summary>
    public void TakeChoice(int index, TableMergeItem chosen)
    {
        var chest = Tables.GetItemConfig(GetBoardItem(index)!.Id)!;
        RemoveBoardItem(index);
        AddRewardItem(chosen.id, 1);
        GameBIManager.Instance.SendMergeEvent(new(MergeEventType.MergeChangeReasonChoiseChestGet, chosen, chest) { isChange = true });
    }

    /// <summary>Sells a thing, or gives away what is worth nothing. Whoever offers it has asked <see cref="IsCanSold"/>.</summary>
    public void Sell(int index)
    {
        var config = Tables.GetItemConfig(GetBoardItem(index)!.Id)!;
        Report(MergeEventType.MergeItemChangeSaleItem, config, extras: new() { ["coin"] = $"{config.sold_gold}" });
        if (config.sold_gold > 0)
            UserData.Instance.AddRes((int)UserData.ResourceId.Coin, config.sold_gold, new(ItemChangeReason.SaleMergeItem));
        EventDispatcher.Instance.DispatchEventImmediately(new ItemSold(index));
        RemoveBoardItem(index);
    }

    /// <summary>Lets a bubble burst, which leaves a little something.</summary>
    /// <param name="isWanted">By the player; else its time was over.</param>
    public void Burst(int index, bool isWanted)
    {
        var product = GetBubbleBreakItem();
        SetNewBoardItem(index, product, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        Report(isWanted ? MergeEventType.GameEventBubbleIntentionalBreak : MergeEventType.MergeItemChangeBubbleBreak, Tables.GetItemConfig(product));
    }

    /// <summary>Lets a thing begin to open that waits for the player. Only one may at a time: see <see cref="IsHaveOpenBox"/>.</summary>
    public void BeginToOpen(int index)
    {
        var item = GetBoardItem(index)!;
        item.ActiveTime = Now;
        SetBoardItem(index, item.Id, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
    }

    static void Report(MergeEventType what, TableMergeItem? config, bool isChange = true, Dictionary<string, string>? extras = null)
    {
        if (config != null)
            GameBIManager.Instance.SendMergeEvent(new(what, config) { isChange = isChange, extras = extras ?? [] });
    }
}
