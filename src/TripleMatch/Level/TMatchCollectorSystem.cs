using static TMatch.TMatchBaseItem.OperStateType;

namespace TMatch;

/// <summary>The bench. What is taken flies there, three alike side by side vanish, and the others move up.</summary>
public sealed class TMatchCollectorSystem : GlobalSystem<TMatchCollectorSystem>, IInitable
{
    /// <summary>How large things are on the bench.</summary>
    const float Size = 0.5f;

    /// <summary>How deep a thing dips as it lands.</summary>
    const float Dip = 0.2f;

    const float SlideSeconds = 0.1f;

    /// <summary>How long a thing glows that leaves a trail: until it has gone with two others, unless the broom sweeps it back.</summary>
    const float TrailSeconds = 1;

    readonly TMatchBaseItem?[] collectItems = new TMatchBaseItem?[TMatchEnvSystem.Instance.CollectorPos.Length];

    /// <summary>What is on each place from the left, or on its way there.</summary>
    public IReadOnlyList<TMatchBaseItem?> CollectItems => collectItems;

    static Vector3[] Places => TMatchEnvSystem.Instance.CollectorPos;

    public void Init() { }
    public void Release() => Array.Clear(collectItems);

    /// <summary>The place of a thing; the last one for a thing that has none.</summary>
    public int GetItemIndex(TMatchBaseItem item) => Array.IndexOf(collectItems, item) is >= 0 and var index ? index : collectItems.Length - 1;

    public Vector3 PlaceOf(TMatchBaseItem item) => Places[GetItemIndex(item)];

    public bool HasThings => Array.Exists(collectItems, static item => item != null);

    public bool LeftSpace() => Array.IndexOf(collectItems, null) >= 0;

    /// <summary>Whether something will go by itself, once it has landed.</summary>
    public bool CanRemove() => BenchOrder.FindThree(Kinds()) >= 0 || Array.Exists(collectItems, static item => item != null && IsBoost(item));

    /// <summary>Whether there is room for these, all of one kind.</summary>
    public bool CanCollect(IReadOnlyList<TMatchBaseItem> items) =>
        items.Count > 0 && BenchOrder.Place([.. Kinds().OrderBy(static kind => kind == BenchOrder.Free)], items[0].Id, items.Count) != null;

    public static bool IsBoost(TMatchBaseItem item) => item.Cfg.boosterId != 0;

    /// <summary>Takes things of one kind. Without room nothing happens, or they hop where they lie.</summary>
    /// <param name="effect">Each leaves a trail.</param>
    public void Collect(IReadOnlyList<TMatchBaseItem> items, bool hit, bool effect, float time, Ease ease)
    {
        if (items.Count == 0)
            return;
        if (FindRoom(items) is not { } order)
        {
            if (hit)
                foreach (var item in items)
                    item.Hit();
            return;
        }
        var before = collectItems.ToArray();
        for (var place = 0; place < order.Length; place++)
        {
            var from = order[place];
            collectItems[place] = from < 0 ? null : from < before.Length ? before[from] : items[from - before.Length];
            if (from >= 0 && from < before.Length && from != place)
                before[from]!.DOMove(Places[place], SlideSeconds);
        }
        foreach (var item in items)
            Fetch(item, isLast: item == items[^1], effect, time, ease);
    }

    /// <summary>Takes three alike off the bench wherever they stand side by side.</summary>
    public void RemoveTriple()
    {
        for (var i = 0; i + 2 < collectItems.Length; i++)
            if (collectItems[i] is { OperState: Collectore } left && collectItems[i + 1] is { OperState: Collectore } centre
                && collectItems[i + 2] is { OperState: Collectore } right && left.Id == centre.Id && centre.Id == right.Id)
                Remove(i, left, centre, right);
    }

    /// <summary>Takes all things off the bench, and stops those that are still on their way there.</summary>
    public List<TMatchBaseItem> TakeAll()
    {
        var taken = collectItems.OfType<TMatchBaseItem>().ToList();
        Array.Clear(collectItems);
        foreach (var item in taken)
            item.StopMoves();
        return taken;
    }

    /// <summary>Shows an effect over a thing, for as long as it takes.</summary>
    public static void ShowOver(TMatchBaseItem over, string effect, float seconds = 2)
    {
        if (ResourcesManager.Instance.LoadResource<Template>($"TMatch/Particle/Prefabs/{effect}")?.Make(UIRoot.Instance.mRoot) is not { } burst)
            return;
        burst.Position = over.ToUIPosition();
        burst.DestroyAfter(seconds);
    }

    public void OnRemoveFinish()
    {
        CloseGaps();
        SendItemChangeEvent();
    }

    public void SendItemChangeEvent() =>
        EventDispatcher.Instance.DispatchEvent(new TMatchCollectorItemChange(collectItems.Count(static item => item != null)));

    /// <summary>Whoever is quick need not wait for the room that a set leaves: the others move up while it still goes.</summary>
    int[]? FindRoom(IReadOnlyList<TMatchBaseItem> items)
    {
        if (Place() is { } order)
            return order;
        CloseGaps();
        return Place();

        int[]? Place() => BenchOrder.Place(Kinds(), items[0].Id, items.Count);
    }

    /// <summary>Moves all things to the left until there is no gap.</summary>
    void CloseGaps()
    {
        for (var (place, next) = (0, 0); next < collectItems.Length; next++)
        {
            if (collectItems[next] is not { } item)
                continue;
            if (next != place)
            {
                (collectItems[place], collectItems[next]) = (item, null);
                item.DOMove(Places[place], SlideSeconds);
            }
            place++;
        }
    }

    int[] Kinds() => [.. collectItems.Select(static item => item?.Id ?? BenchOrder.Free)];

    void Fetch(TMatchBaseItem item, bool isLast, bool effect, float time, Ease ease)
    {
        if (effect)
            ResourcesManager.Instance.LoadResource<Template>("TMatch/Particle/Prefabs/VFX_Adsorb")?.Make(item.Obj).DestroyAfter(TrailSeconds);
        item.SetSolid(false);
        item.OperState = SceneToCollectore;
        item.DOScale(new(Size), 0.1f);
        item.DORotate(item.GetLayRot(), 0.1f);
        item.DOMove(PlaceOf(item), time, ease, () =>
        {
            item.Obj.Position = PlaceOf(item);
            item.DOMove(PlaceOf(item) - new Vector3(0, Dip, 0), 0.05f, finish: () => Land(item, isLast));
        });
        EventDispatcher.Instance.DispatchEvent(new TMatchTripleEvent(item.Id, -1));
    }

    void Land(TMatchBaseItem item, bool isLast)
    {
        item.OperState = Collectore;
        if (!isLast)
            return;
        if (IsBoost(item))
            RemoveBoost(item);
        else if (CanRemove() || LeftSpace())
            RemoveTriple();
        else
            EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_SPACEOUT);
        SendItemChangeEvent();
    }

    /// <summary>Two close in on the middle one, which swells and bursts.</summary>
    void Remove(int first, TMatchBaseItem left, TMatchBaseItem centre, TMatchBaseItem right)
    {
        AudioSysManager.Instance.PlaySound("Yx_Matche");
        (left.OperState, centre.OperState, right.OperState) = (Triple, Triple, Triple);
        Array.Clear(collectItems, first, 3);
        Close(left, Places[first], null);
        Close(right, Places[first + 2], () =>
        {
            ShowOver(centre, "VFX_Mix");
            TMatchItemSystem.Instance.CollectItem(left);
            TMatchItemSystem.Instance.CollectItem(right);
            centre.DOScale(Vector3.One, 0.15f);
            centre.DOScale(Vector3.Zero, 0.1f, finish: () =>
            {
                TMatchItemSystem.Instance.CollectItem(centre);
                OnRemoveFinish();
            });
        });

        void Close(TMatchBaseItem item, Vector3 from, Action? finish)
        {
            item.Obj.Position = from;
            item.DOMove(Places[first + 1], 0.2f, Ease.BackIn, finish);
        }
    }

    /// <summary>A helper that lay among the things acts.</summary>
    void RemoveBoost(TMatchBaseItem item)
    {
        AudioSysManager.Instance.PlaySound("Yx_Matche");
        ShowOver(item, TMatchShopConfigManager.Instance.GetItem(item.Cfg.boosterId) is not { } helper ? "VFX_SpecialClear" : CommonUtils.GetItemType(helper) switch
        {
            ItemType.TMLighting => "VFX_LightClear",
            ItemType.TMClock => "VFX_TimeClear",
            _ => "VFX_SpecialClear",
        });
        var place = GetItemIndex(item);
        (item.OperState, collectItems[place]) = (Triple, null);
        item.DOScale(Vector3.One, 0.125f);
        item.DOScale(Vector3.Zero, 0.1f, finish: () =>
        {
            EventDispatcher.Instance.DispatchEvent(new TMatchTripleBoostEvent(item.Id, place));
            TMatchItemSystem.Instance.CollectItem(item);
            OnRemoveFinish();
            EventDispatcher.Instance.DispatchEvent(new GameItemUseEvent(item.Cfg.boosterId));
        });
    }
}
