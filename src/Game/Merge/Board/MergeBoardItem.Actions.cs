/// <summary>What can be done with a thing on the board besides merging it: using, selling, splitting and bursting it.</summary>
public partial class MergeBoardItem
{
    const float FlySeconds = 0.8f, NextIconSeconds = 0.15f;

    /// <summary>What the player gets for things that stand for a resource, and how that sounds.</summary>
    static readonly Dictionary<MergeItemType, (UserData.ResourceId Resource, SoundId Sound)> currencies = new()
    {
        [MergeItemType.diamonds] = (UserData.ResourceId.Diamond, SoundId.Gem),
        [MergeItemType.energy] = (UserData.ResourceId.Energy, SoundId.Energy),
        [MergeItemType.decoCoin] = (UserData.ResourceId.Coin, SoundId.Coin),
        [MergeItemType.exp] = (UserData.ResourceId.Exp, SoundId.ItemUse),
    };

    /// <summary>Uses the thing, if it is one that is used and not merged.</summary>
    public void DoUseItem()
    {
        if (!CanUpdate() || tableMergeItem is not { } config)
            return;
        var type = (MergeItemType)config.type;
        if (currencies.TryGetValue(type, out var currency))
            AddCurrency(currency.Resource, config, currency.Sound);
        else if (type == MergeItemType.timeBooster)
            SpeedUpAll(config);
        else if (type == MergeItemType.choiceChest)
        {
            AudioManager.Instance.PlaySound(SoundId.ItemUse);
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupOneOutOfThree, id, index);
        }
        else if (BoardThings.Instance.Of(config) is { } thing)
            Collect(thing, config);
    }

    /// <summary>Shows how the thing is sold and gives its price. Whoever sells it takes it off the board.</summary>
    public void OnSellItem()
    {
        PlayAnimator("small");
        if (tableMergeItem is { sold_gold: > 0 } config)
        {
            UserData.Instance.AddRes((int)UserData.ResourceId.Coin, config.sold_gold, new(ItemChangeReason.SaleMergeItem));
            Fly(Object.Position, UserData.ResourceId.Coin, config.sold_gold, isShown: true);
        }
    }

    /// <summary>Makes two of the level below of it, if there is room for the second one.</summary>
    public void SpliteItem()
    {
        var (cell, split) = (index, tableMergeItem);
        if (split == null || Rules.GetLastLevelItemConfig(id) is not { } lower || Model.FindEmptyGrid(cell) is not (>= 0 and var other))
            return;
        Model.RemoveBoardItem(cell);
        Model.SetNewBoardItem(cell, lower.id, (int)MergeItemStatus.open, RefreshItemSource.product, cell);
        Model.SetNewBoardItem(other, lower.id, (int)MergeItemStatus.open, RefreshItemSource.product, cell);
        GameBIManager.Instance.SendMergeEvent(new()
        {
            MergeEventType = MergeEventType.MergeEventSplit, itemAId = split.in_line, ItemALevel = split.level,
            itemBId = lower.in_line, itemBLevel = lower.level, itemCId = lower.in_line, itemCLevel = lower.level,
        });
    }

    /// <summary>Bursts the bubble because the player wants it.</summary>
    public void BubbleBreak() => Burst(isWanted: true);

    void RefreshBubbleStatus()
    {
        if (!MergeManager.IsBubble(storageMergeItem) || Model.GetBubbleLeftCdTime(index) < 1)
            Burst(isWanted: false);
    }

    void Burst(bool isWanted)
    {
        CancelRepeat(nameof(RefreshBubbleStatus));
        if (!MergeManager.IsBubble(storageMergeItem))
        {
            obj_bubble.ActiveSelf = false;
            return;
        }
        PlayBubbleAnimation("disappear_over");
        PlayAnimator("small");
        After(animator.LengthOf("small"), () =>
        {
            // The player may have opened it meanwhile.
            if (MergeManager.IsBubble(storageMergeItem))
                LeaveConsolation(isWanted);
        });
    }

    void LeaveConsolation(bool isWanted)
    {
        var product = MergeManager.GetBubbleBreakItem();
        var board = Object.GetAbove<MergeBoard>();
        Model.SetNewBoardItem(index, product, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        if (board?.GetGridByIndex(index)?.board is { } view)
        {
            view.PlayAnimator("object_appear");
            view.PlaySmoke();
        }
        Report(isWanted ? MergeEventType.GameEventBubbleIntentionalBreak : MergeEventType.MergeItemChangeBubbleBreak, GameConfigManager.Instance.GetItemConfig(product));
        AudioManager.Instance.PlaySound(SoundId.BubbleBurst);
    }

    /// <summary>The thing leaves the board before its worth is added, so that nothing is paid twice.</summary>
    void AddCurrency(UserData.ResourceId resource, TableMergeItem config, SoundId sound)
    {
        Report(MergeEventType.MergeItemChangeHarvest, config);
        var place = Object.Position;
        Model.RemoveBoardItem(index);
        MergeBoard.SelectNone();
        ShakeManager.Instance.ShakeLight();
        AudioManager.Instance.PlaySound(sound);
        // The currency bar counts up as it arrives.
        UserData.Instance.AddRes((int)resource, config.value, new(ItemChangeReason.HarvestMergeItem), isEvent: false);
        Fly(place, resource, config.value, isShown: false, () =>
        {
            CurrencyGroupManager.Instance.currencyController?.CheckLevelUp();
            MergeGuideLogic.Instance.ChoseCdProduct();
        });
    }

    /// <summary>An event takes it, and its tile counts up when it arrives there. A lesson may want it to be chosen first.</summary>
    void Collect(BoardThing thing, TableMergeItem config)
    {
        if (GuideSubSystem.Instance.IsTargetTypeGuide(GuideTargetType.ChoseItem) && GuideSubSystem.Instance.IsTargetParams($"{config.id}"))
            return;
        AudioManager.Instance.PlaySound(SoundId.ItemUse);
        if (!thing.CanUse())
            return;
        Report(MergeEventType.MergeItemChangeHarvest, config);
        var (cell, place) = (index, Object.Position);
        if (Model.Collect(cell) is not { } countUp)
            return;
        if (thing.Told is { } told)
            Report(told, config);
        MergeBoard.SelectNone();
        ShakeManager.Instance.ShakeLight();
        MergeTaskTipsController.Instance?.ShowTile(thing.Tile, tile => FlyGameObjectManager.Instance.FlyObject(cell, config.id, place, tile, FlySeconds, () =>
        {
            if (!tile.Exists())
                return;
            ShakeManager.Instance.ShakeLight();
            FlyGameObjectManager.Instance.PlayHintStarsEffect(tile.Position);
            countUp(tile);
        }));
    }

    /// <summary>Lets what was earned fly to the currency bar.</summary>
    /// <param name="isShown">With its amount and a trail.</param>
    static void Fly(Vector3 from, UserData.ResourceId resource, int amount, bool isShown, Action? arrived = null) =>
        FlyGameObjectManager.Instance.FlyCurrency(CurrencyGroupManager.Instance.currencyController, resource, amount, new(from.X, from.Y),
            FlySeconds, isShown, isShown, NextIconSeconds, arrived);

    void SpeedUpAll(TableMergeItem config)
    {
        var seconds = config.booster_factor * 60;
        ShakeManager.Instance.ShakeLight();
        Model.SpeedUpAllItem(seconds);
        Object.GetAbove<MergeBoard>()?.RefreshGridsStatus();
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_BORAD_REFRESH_ENERGY_TORREND);
        Model.RemoveBoardItem(index);
        MergeBoard.SelectNone();
        EventDispatcher.Instance.DispatchEvent(new ActionCounted(TaskStatisticsModel.CustomType.timeAcceleration, 1));
        Report(MergeEventType.MergeItemChangeUseTimeskipbooster, config, isChange: false, new() { ["time"] = $"{seconds}" });
    }

    static void Report(MergeEventType what, TableMergeItem? config, bool isChange = true, Dictionary<string, string>? extras = null)
    {
        if (config != null)
            GameBIManager.Instance.SendMergeEvent(new(what, config) { isChange = isChange, extras = extras ?? [] });
    }
}
