using static Gameplay.UserData;

namespace Deco.Node;

/// <summary>What looks can do, by the names of their clips.</summary>
public enum DecoNodeAction { OpenDoor = 1 }

/// <summary>
/// A place that the player buys and then gives a look. It goes from locked over open and owned to finished, and never back.
/// This part holds its life, the others its looks and its first one's rewards.
/// </summary>
public partial class DecoNode : DecoGraphicHost<DecoNodeGraphic>
{
    public enum Status { Lock, Unlock, Owned, Finish }

    readonly OrderedDictionary<int, DecoItem> items = [];
    Animator? tapAnimator;

    public DecoNode(TableNodes config, StorageNode storage, DecoStage stage)
    {
        (Config, Storage, Stage) = (config, storage, stage);
        Graphic = new(this);
        DecoWorld.NodeLib[Id] = this;
        AddItem(config.defaultItem, isDefault: true);
        foreach (var id in config.itemList)
            AddItem(id, isDefault: false);
        CurrentItem = items.GetValueOrDefault(storage.CurrentItemId);
        NoDependenceTest();
        FinishOnlyChoice();
        // The player may have chosen a look that only newer tables know. It stays in the save, and another one stands in until they are here.
        CurrentItem ??= items.GetValueOrDefault(IsFinish ? config.itemList.FirstOrDefault() : config.defaultItem);
    }

    public int Id => Config.id;
    public TableNodes Config { get; }
    public StorageNode Storage { get; }
    public DecoStage Stage { get; }
    public DecoArea Area => Stage.Area;

    /// <summary>All its looks by id, the one before any choice among them.</summary>
    public IReadOnlyDictionary<int, DecoItem> ItemDic => items;

    /// <summary>The look it wears, or null.</summary>
    public DecoItem? CurrentItem { get; private set; }
    public DecoItem? DefaultItem => items.GetValueOrDefault(Config.defaultItem);

    public bool Locked => Storage.Status <= (int)Status.Lock;
    public bool UnLocked => Storage.Status == (int)Status.Unlock;
    public bool IsOwned => Storage.Status > (int)Status.Unlock;

    /// <summary>Bought, and its first look is in place.</summary>
    public bool IsFinish => Storage.Status > (int)Status.Owned;
    public bool IsFree => Config.price < 0;
    public bool CanAfford => IsOwned || UserData.Instance.CanAford(Config.costId, Config.price);

    /// <summary>What it still takes: that which pays for it, or a brush where only the look is missing.</summary>
    public Sprite? CostIcon => IsOwned ? GetResourceIcon("Icon_Brush") : GetResourceIcon(Config.costId, ResourceSubType.Big);

    /// <summary>Its stage does not wait for it: it is paid for with keys or by an event.</summary>
    public bool CanPassTest => (ResourceId)Config.costId is ResourceId.RareDecoCoin or ResourceId.Seal or ResourceId.Dolphin;

    /// <summary>The player could go on here.</summary>
    public bool SuggestTest => !Locked && !IsFinish && !Area.World.IsLocked;

    bool HasChoices => Config.itemList is [> 0, ..];

    /// <summary>Where a look stands among those to choose from, or -1.</summary>
    public int SelectItemIndex(int itemId) => Array.IndexOf(Config.itemList, itemId);

    /// <summary>Buys it for its price, which the player has.</summary>
    public void PayPrice(GameBIManager.ItemChangeReasonArgs reason)
    {
        UserData.Instance.CosumeRes(Config.costId, Config.price, reason);
        Buy();
        EventDispatcher.Instance.DispatchEventImmediately(new PlaceRestored(this));
    }

    public void Buy() => Storage.Status = Math.Max(Storage.Status, (int)Status.Owned);

    /// <summary>Ends the buying of the place: opens those that waited for it, and what follows a finished stage. True when the stage is finished.</summary>
    public bool UnlockNextAfterFirstBuy()
    {
        Storage.Status = Math.Max(Storage.Status, (int)Status.Finish);
        Stage.NodeDependenceTest();
        var isStageFinished = Stage.TryFinish();
        var wasFinished = Area.IsFinish;
        if (!isStageFinished || !Area.TryFinish())
            return isStageFinished;
        if (!wasFinished)
            EventDispatcher.Instance.DispatchEvent(new AreaRestored(Area));
        Area.World.TryWorldFinish();
        return isStageFinished;
    }

    /// <summary>Opens a place that waits for none, once its stage is open.</summary>
    public void NoDependenceTest()
    {
        if (!Stage.Locked && Config.dependNodeIds.Length == 0)
            Unlock();
    }

    /// <summary>Opens a place whose predecessors are all finished. True if that happened now.</summary>
    public bool DependenceTest()
    {
        if (!Locked || Config.dependNodeIds.Length == 0)
            return false;
        foreach (var id in Config.dependNodeIds)
        {
            if (!Stage.NodeDic.TryGetValue(id, out var node))
                break;
            if (!node.IsFinish)
                return false;
        }
        Unlock();
        return true;
    }

    /// <summary>How near the viewer it is at a point of the screen, if it is there at all.</summary>
    public DecoItemTouchResult TouchTest(System.Numerics.Vector2 screen) => CurrentItem?.Graphic.TouchTest(screen) ?? new();

    /// <summary>Answers a tap with a little jump.</summary>
    public void OnTap()
    {
        if (!Area.IsUnlock)
            return;
        if (tapAnimator == null && Config.touchAnim && GameObject is { } thing)
        {
            tapAnimator = thing.Add<Animator>();
            tapAnimator.Controller = RuntimeAnimatorManager.Instance.GetCommonClick();
        }
        if (tapAnimator.Exists())
            tapAnimator.Play("click");
    }

    /// <summary>Has the look do something that it can, such as open its door.</summary>
    public void PlayAction(DecoNodeAction action) => CurrentItem?.Graphic.PlayAnimation(action.ToString());

    public override string ToString() => $"place {Id}";

    void AddItem(int id, bool isDefault)
    {
        if (id <= 0)
            return;
        if (DecorationConfigManager.Instance.GetItemConfig(id) is { } row)
            items[id] = new(row, AssetCheckManager.GetStorageItem(Storage, id)!, this, isDefault);
        else
            Log.Error($"The place {Id} has a look {id}, which no table knows.");
    }

    void Unlock()
    {
        if (!Locked)
            return;
        Storage.Status = (int)Status.Unlock;
        if (IsFree)
            Buy();
        FinishOnlyChoice();
        if (DefaultItem == null
            && !HasChoices
            && !DaysManager.Instance.CompleteFixData
            && !DaysManager.Instance.InitDays)
            Storage.Status = (int)Status.Finish;
    }

    /// <summary>With one look there is nothing to choose: whoever owns the place has it.</summary>
    void FinishOnlyChoice()
    {
        if (Storage.Status != (int)Status.Owned || Config.itemList is not [> 0 and var only])
            return;
        ChangeItemSilence(only);
        Storage.Status = (int)Status.Finish;
    }
}
