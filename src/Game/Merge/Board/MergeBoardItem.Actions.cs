/// <summary>What can be done with a thing on the board besides merging it: using, selling and bursting it.</summary>
public partial class MergeBoardItem
{
    const float FlySeconds = 0.8f, NextIconSeconds = 0.15f;

    /// <summary>How it sounds when the player gets a resource.</summary>
    static readonly Dictionary<UserData.ResourceId, SoundId> sounds = new()
    {
        [UserData.ResourceId.Diamond] = SoundId.Gem,
        [UserData.ResourceId.Energy] = SoundId.Energy,
        [UserData.ResourceId.Coin] = SoundId.Coin,
        [UserData.ResourceId.Exp] = SoundId.ItemUse,
    };

    /// <summary>Uses the thing, if it is one that is used and not merged.</summary>
    public void DoUseItem()
    {
        if (!CanUpdate() || tableMergeItem is not { } config)
            return;
        var type = (MergeItemType)config.type;
        if (MergeConfigManager.ResourceOf(config) is not UserData.ResourceId.None and var resource)
            AddCurrency(resource, config);
        else if (type == MergeItemType.timeBooster)
            SpeedUpAll();
        else if (type == MergeItemType.choiceChest)
        {
            AudioManager.Instance.PlaySound(SoundId.ItemUse);
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupOneOutOfThree, id, index);
        }
        else if (BoardThings.Instance.Of(config) is { } thing)
            Collect(thing, config);
    }

    /// <summary>Shows how the thing is sold, which still lies there.</summary>
    public void OnSellItem()
    {
        PlayAnimator("small");
        if (tableMergeItem is { sold_gold: > 0 } config)
            Fly(Object.Position, UserData.ResourceId.Coin, config.sold_gold, isShown: true);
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
        var board = Object.GetAbove<MergeBoard>();
        Model.Burst(index, isWanted);
        if (board?.GetGridByIndex(index)?.board is { } view)
        {
            view.PlayAnimator("object_appear");
            view.PlaySmoke();
        }
        AudioManager.Instance.PlaySound(SoundId.BubbleBurst);
    }

    void AddCurrency(UserData.ResourceId resource, TableMergeItem config)
    {
        var place = Object.Position;
        Model.Use(index);
        MergeBoard.SelectNone();
        ShakeManager.Instance.ShakeLight();
        AudioManager.Instance.PlaySound(sounds[resource]);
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
        var (cell, place) = (index, Object.Position);
        if (Model.Collect(cell) is not { } countUp)
            return;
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

    void SpeedUpAll()
    {
        var board = Object.GetAbove<MergeBoard>();
        ShakeManager.Instance.ShakeLight();
        Model.Use(index);
        board?.RefreshGridsStatus();
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_BORAD_REFRESH_ENERGY_TORREND);
        MergeBoard.SelectNone();
    }
}
