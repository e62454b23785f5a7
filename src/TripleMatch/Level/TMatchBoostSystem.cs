namespace TMatch;

/// <summary>Lets helpers act on the level, whoever asks for them.</summary>
public sealed class TMatchBoostSystem : GlobalSystem<TMatchBoostSystem>, IInitable
{
    readonly EventListeners events = new(EventDispatcher.Instance);

    /// <summary>The helpers that are still busy, some more than once.</summary>
    readonly List<ItemType> busy = [];

    /// <summary>A magnet has not pulled yet.</summary>
    bool magnetingPre;

    static UITMatchMainController? Hud => UIViewSystem.Instance.Get<UITMatchMainController>();
    static IEnumerable<TMatchBaseItem> Heap => TMatchItemSystem.Instance.Items.Where(static item => item.OperState == TMatchBaseItem.OperStateType.Scene);

    public void Init() => events.Add<GameItemUseEvent>(used => OnBoostUseEvt(used.itemId));
    public void Release() => events.Clear();

    /// <summary>Whether somebody has as many as he likes for a while.</summary>
    public static bool HaveInfinite(ItemConfig item) => CommonUtils.GetItemType(item) switch
    {
        ItemType.TMLighting => UnlimitItemModel.Instance.IsUnlimitedItem(ItemType.TMLightingInfinity),
        ItemType.TMClock => UnlimitItemModel.Instance.IsUnlimitedItem(ItemType.TMClockInfinity),
        _ => false,
    };

    /// <summary>Whether a helper would do something now.</summary>
    public bool CanUse(ItemType type) => type switch
    {
        ItemType.TMMagnet => !magnetingPre && TMatchCollectorSystem.Instance.CanCollect(ChooseForMagnet()),
        ItemType.TMBroom => !busy.Contains(type) && TMatchCollectorSystem.Instance is { HasThings: true } bench && bench.LeftSpace(),
        ItemType.TMFrozen => !busy.Contains(type) && Hud is not { IsFrozen: true },
        _ => !busy.Contains(type),
    };

    /// <summary>A level that was won or lost needs no help any more.</summary>
    void OnBoostUseEvt(int itemId)
    {
        if (TMatchSystem.LevelController.LevelData.isSettlement)
            return;
        if (ItemModel.Instance.GetConfigById(itemId) is not { } item)
        {
            Log.Error($"There is no helper {itemId}.");
            return;
        }
        if (CommonUtils.GetResouceId(item) == ResourceId.None || Pay(item))
            Use(item).WrapErrors();
    }

    /// <summary>Takes one from the player; false if he has none.</summary>
    static bool Pay(ItemConfig item)
    {
        var isFree = HaveInfinite(item);
        if (!isFree && !ItemModel.Instance.IsEnough(item.id, 1))
            return false;
        if (!isFree)
        {
            ItemModel.Instance.Cost(item.id, 1, new(ItemChangeReason.PlayLevelTm) { data1 = $"{TMatchSystem.LevelController.LevelData.level}" });
            EventDispatcher.Instance.DispatchEvent(new ResChangeEvent((ResourceId)item.id, ResHostUI.None, 0));
        }
        EventDispatcher.Instance.DispatchEvent(new GameItemChangeEvent(item.id));
        return true;
    }

    /// <summary>Returns what was paid for a helper that could do nothing.</summary>
    static void GiveBack(ItemConfig item)
    {
        if (CommonUtils.GetResouceId(item) == ResourceId.None || HaveInfinite(item))
            return;
        ItemModel.Instance.Add(item.id, 1, new(ItemChangeReason.PlayLevelTm) { data1 = $"{TMatchSystem.LevelController.LevelData.level}" });
        EventDispatcher.Instance.DispatchEvent(new GameItemChangeEvent(item.id));
    }

    async Task Use(ItemConfig item)
    {
        var type = CommonUtils.GetItemType(item);
        busy.Add(type);
        await (type switch
        {
            ItemType.TMMagnet => UseMagnet(item),
            ItemType.TMBroom => UseBroom(),
            ItemType.TMWindmill => UseWindmill(),
            ItemType.TMFrozen => UseFrozen(item.effectValue1),
            ItemType.TMLighting or ItemType.TMLightingInfinity => UseLighting(item.effectValue1),
            ItemType.TMClock or ItemType.TMClockInfinity => UseClock(item.effectValue1),
            _ => Task.CompletedTask,
        });
        busy.Remove(type);
    }

    /// <summary>Pulls what completes a wanted set onto the bench.</summary>
    async Task UseMagnet(ItemConfig magnet)
    {
        magnetingPre = true;
        AudioSysManager.Instance.PlaySound("Yx_Magnet");
        Hud?.SetMagnetEffectState(true);
        if (!await DelayCareDestory(200))
            return;
        magnetingPre = false;
        var pulled = ChooseForMagnet();
        // Meanwhile the player may have taken the last place.
        if (TMatchCollectorSystem.Instance.CanCollect(pulled))
            TMatchCollectorSystem.Instance.Collect(pulled, hit: false, effect: true, 0.2f, Ease.QuadOut);
        else
            GiveBack(magnet);
        if (await DelayCareDestory(800) && busy.Count(static type => type == ItemType.TMMagnet) == 1)
            Hud?.SetMagnetEffectState(false);
    }

    /// <summary>The rest of a set that misses one or two things, of those the one that lies farthest to the left; else a whole set.</summary>
    static List<TMatchBaseItem> ChooseForMagnet()
    {
        var bench = TMatchCollectorSystem.Instance.CollectItems;
        var wanted = (Hud?.Tasks ?? []).OrderBy(task => Math.Max(0, FirstPlace(task.itemCfg.id))).ToList();
        if ((wanted.Find(static task => task.cnt % 3 == 1) ?? wanted.Find(static task => task.cnt % 3 == 2) ?? wanted.FirstOrDefault()) is not { } chosen)
            return [];
        return [.. Heap.Where(item => item.Id == chosen.itemCfg.id).Take(chosen.cnt % 3 is > 0 and var rest ? rest : 3)];

        int FirstPlace(int id)
        {
            for (var i = 0; i < bench.Count; i++)
                if (bench[i]?.Id == id)
                    return i;
            return -1;
        }
    }

    /// <summary>Sweeps the whole bench back onto the deck.</summary>
    async Task UseBroom()
    {
        AudioSysManager.Instance.PlaySound("Yx_Broom");
        Hud?.SetBroomEffectState(true);
        var taken = TMatchCollectorSystem.Instance.TakeAll();
        if (!await DelayCareDestory(500))
            return;
        TMatchItemSystem.Instance.BeginCheck();
        for (var i = 0; i < taken.Count; i++)
        {
            taken[i].Retract(i).WrapErrors();
            EventDispatcher.Instance.DispatchEvent(new TMatchTripleEvent(taken[i].Id, 1));
        }
        TMatchCollectorSystem.Instance.SendItemChangeEvent();
        if (await DelayCareDestory(2500))
            Hud?.SetBroomEffectState(false);
    }

    /// <summary>Stirs the heap.</summary>
    async Task UseWindmill()
    {
        AudioSysManager.Instance.PlaySound("Yx_Wind");
        Hud?.SetWindmillEffectState(true);
        foreach (var item in Heap)
            item.Shuffle();
        if (await DelayCareDestory(1000))
            Hud?.SetWindmillEffectState(false);
    }

    /// <summary>Holds the sun.</summary>
    async Task UseFrozen(int seconds)
    {
        AudioSysManager.Instance.PlaySound("Yx_Freeze");
        Hud?.FrozenTime(seconds).WrapErrors();
        await DelayCareDestory(seconds * 1000);
    }

    static Task UseClock(int seconds)
    {
        AudioSysManager.Instance.PlaySound("Yx_Clock");
        Hud?.AddTime(seconds);
        return Task.CompletedTask;
    }

    /// <summary>Strikes sets that nobody wants, one thing after the other.</summary>
    async Task UseLighting(int sets)
    {
        var wanted = TMatchSystem.LevelController.LevelData.layoutCfg.targetItemId;
        var unwanted = Heap.Where(item => !TMatchCollectorSystem.IsBoost(item) && !wanted.Contains(item.Id)).ToList();
        var struck = ChooseSets(unwanted, static item => item.Id, sets);
        // No other helper takes what waits for its flash.
        foreach (var item in struck)
            item.OperState = TMatchBaseItem.OperStateType.Exploed;
        foreach (var item in struck)
        {
            AudioSysManager.Instance.PlaySound("Yx_Lighting");
            TMatchCollectorSystem.ShowOver(item, "VFX_Light", 0.65f);
            if (!await DelayCareDestory(150))
                return;
            item.Lightinged(() => TMatchItemSystem.Instance.CollectItem(item));
            if (!await DelayCareDestory(100))
                return;
        }
    }

    /// <summary>So many sets of three alike, one of each kind in turn.</summary>
    public static List<T> ChooseSets<T>(IEnumerable<T> things, Func<T, int> kind, int sets)
    {
        var kinds = things.GroupBy(kind).Select(static alike => alike.Chunk(3).Where(static set => set.Length == 3).ToList()).ToList();
        var rounds = kinds.Count == 0 ? 0 : kinds.Max(static alike => alike.Count);
        return [.. Enumerable.Range(0, rounds).SelectMany(round => kinds.Where(alike => alike.Count > round).Select(alike => alike[round])).Take(sets).SelectMany(static set => set)];
    }
}
