/// <summary>
/// The shop: a list of sections, and between them the offers that run now. It is built anew at each opening, from whatever there
/// is to sell, and each shelf when it first comes in sight.
/// </summary>
public class UIStoreController : CurrencyScreen, ISampled
{
    /// <summary>Goods of every day have no kind of their own among those that are paid with money.</summary>
    const int DailyDeals = 100;

    /// <summary>A section or a single offer.</summary>
    sealed record Shelf(ShowArea Area, Action<SceneObject> Build)
    {
        /// <summary>Null until it is seen.</summary>
        internal SceneObject? Object { get; set; }
    }

    /// <summary>Cells that go back to their pools, so that the next visit is quick.</summary>
    readonly List<(string Pool, SceneObject Cell)> pooled = [];
    readonly List<UIStoreBaseItem> shopItems = [];
    readonly List<UIStoreSaleItem> flashShopItems = [];
    readonly List<UIStoreSaleItem> pigShopItems = [];
    readonly List<Shelf> shelves = [];
    LongList list = null!;
    string openSrc = "";
    ShowArea firstArea = ShowArea.none;

    /// <summary>The open shop, or null.</summary>
    public static UIStoreController? Instance => UIManager.Instance.GetOpenedWindowByPath<UIStoreController>(UINameConst.UIStore);

    /// <summary>Opens the shop at a section, as soon as its pictures are there. One that is open stays as it is.</summary>
    /// <param name="src">Where the player was, for the reports.</param>
    public static void OpenUI(string src = "", ShowArea area = ShowArea.none)
    {
        if (Instance != null)
            return;
        Features.Want(Features.All.OfType<StoreFeature>().Single());
        CommonUtils.ShowWithPictures(() =>
        {
            if (Instance == null)
                UIManager.Instance.OpenHomeWindow(UINameConst.UIStore, src, area);
        });
    }

    /// <summary>The flash sale was drawn anew.</summary>
    public void ShowFlashSale(IReadOnlyList<StorageStoreItem> things) => Rebind(flashShopItems, things);

    /// <summary>The small list of every day was.</summary>
    public void ShowPigSale(IReadOnlyList<StorageStoreItem> things) => Rebind(pigShopItems, things);

    /// <summary>Another day has begun: prices start anew, and there are other things.</summary>
    public void RefreshDailyShop()
    {
        StoreModel.Instance.GetFlashSaleItems();
        StoreModel.Instance.GetPigSaleItems();
        shopItems.ForEach(item => item.Refresh());
    }

    public override void AnimCloseWindow(Action? closeCall = null)
    {
        if (!IsClosing)
            Report(GameEventType.GameEventStoreClose);
        base.AnimCloseWindow(closeCall);
    }

    protected override void PrivateAwake()
    {
        base.PrivateAwake();
        list = GetItem<LongList>("Root/LevelState2");
        list.RowOf = Build;
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        (openSrc, firstArea) = (objs.ElementAtOrDefault(0) as string ?? "", objs.ElementAtOrDefault(1) as ShowArea? ?? ShowArea.none);
        Report(GameEventType.GameEventStoreOpen);
        if (shelves.Count == 0)
            ShowItems();
        base.OnOpenWindow(objs);
    }

    protected override void OnCloseWindow(bool destroy)
    {
        base.OnCloseWindow(destroy);
        foreach (var (pool, cell) in pooled)
            ObjectPoolManager.Instance.DeSpawn(pool, cell);
        pooled.Clear();
        EventDispatcher.Instance.DispatchEvent(new WalletChanged());
    }

    void ShowItems()
    {
        var shop = StoreModel.Instance;
        AddOffers(ShowArea.task_assist);
        if (ExperenceModel.Instance.GetLevel() >= (AdConfigHandle.Instance.GetCommon()?.RvUnlock ?? int.MaxValue))
            AddSale<UIStorePigSaleItem>(ShowArea.daily_reward, () => shop.GetPigSaleItems().Items, pigShopItems, cell => cell.Welcome(firstArea));
        if (UnlockManager.IsOpen(UnlockManager.MergeUnlockType.FlashSale))
            AddSale<UIStoreFlashItem>(ShowArea.flash_sale, () => shop.GetFlashSaleItems().Items, flashShopItems);
        foreach (var (template, fill) in shop.OffersIn(ShowArea.none, openSrc))
            shelves.Add(new(ShowArea.none, shelf => fill(Make(template, shelf))));
        AddRows<UIStoreNormalItem>(ShowArea.gem_shop, ObjectPoolName.ShopItemNomalPath, (int)StoreModel.eProductType.Diamond);
        AddOffers(ShowArea.sale_of_day);
        AddRows<UIStoreDailyItem>(ShowArea.daily_deals, ObjectPoolName.ShopItemDailyPath, DailyDeals);
        list.Show(shelves.Count, static (_, _) => { });
        // A section that is not there leaves the list where it is. Others stand where the first one does, below the roof.
        if (shelves.FindIndex(shelf => shelf.Area == firstArea) is > 0 and var first && firstArea != ShowArea.none)
            list.GoTo(first, list.Area.Content!.Get<LayoutGroup>()!.Padding.Top / list.ViewLength);
    }

    SceneObject Build(int index)
    {
        var shelf = shelves[index];
        if (shelf.Object != null)
            return shelf.Object;
        shelf.Object = GetItem("Root/LevelState2/Viewport/Content/Shelf")!.Copy(list.Area.Content);
        shelf.Object.ActiveSelf = true;
        shelf.Build(shelf.Object);
        return shelf.Object;
    }

    /// <param name="changesDaily">The goods are laid out anew when another day begins.</param>
    void AddArea(ShowArea area, Action<SceneObject> addGoods, bool changesDaily = false) => shelves.Add(new(area, shelf =>
    {
        var title = Make(ObjectPoolName.GameGiftTitlePath, shelf).GetOrAdd<GameGiftTitleItem>();
        title.Init(area);
        addGoods(title.Goods);
        title.Begin(changesDaily ? addGoods : null);
    }));

    /// <summary>What is sold by rows of the shop of one kind.</summary>
    void AddRows<T>(ShowArea area, string pool, int productType) where T : UIStoreBaseItem, new() => AddArea(area, goods =>
    {
        foreach (var row in GlobalConfigManager.Instance.GetTableShopByType(productType))
        {
            var item = Spawn(pool, goods).GetOrAdd<T>();
            item.Init(row, openSrc);
            shopItems.Add(item);
        }
    });

    /// <summary>Things that are drawn anew every day. Two lists share a template, so that these cells are not used again.</summary>
    void AddSale<T>(ShowArea area, Func<IReadOnlyList<StorageStoreItem>> things, List<UIStoreSaleItem> cells, Action<T>? ready = null)
        where T : UIStoreSaleItem, new() => AddArea(area, goods =>
    {
        var own = things().Select(_ => Make(ObjectPoolName.ShopItemFlashPath, goods).GetOrAdd<T>()).ToList();
        own.ForEach(cell => cell.Init(null, openSrc));
        cells.AddRange(own);
        Rebind(cells, things());
        own.ForEach(cell => ready?.Invoke(cell));
    });

    /// <summary>The section of offers that come and go. Without any there is none.</summary>
    void AddOffers(ShowArea area)
    {
        if (StoreModel.Instance.OffersIn(area, openSrc).Count > 0)
            AddArea(area, goods => Restock(area, goods), changesDaily: true);
    }

    /// <summary>Lays out the offers that run now in place of those that did.</summary>
    void Restock(ShowArea area, SceneObject goods)
    {
        foreach (var old in pooled.Where(old => old.Cell.Parent == goods).ToList())
        {
            ObjectPoolManager.Instance.DeSpawn(old.Pool, old.Cell);
            pooled.Remove(old);
        }
        foreach (var (template, fill) in StoreModel.Instance.OffersIn(area, openSrc))
            fill(Spawn(template, goods));
    }

    static void Rebind(List<UIStoreSaleItem> cells, IReadOnlyList<StorageStoreItem> things)
    {
        for (var i = 0; i < cells.Count; i++)
        {
            cells[i].Object.ActiveSelf = i < things.Count;
            if (i < things.Count)
                cells[i].SetItemId(things[i], i);
        }
    }

    SceneObject Spawn(string pool, SceneObject parent)
    {
        var cell = ObjectPoolManager.Instance.Spawn(pool)!;
        cell.SetParent(parent, Placing.Reset);
        pooled.Add((pool, cell));
        return cell;
    }

    static SceneObject Make(string template, SceneObject parent) => ResourcesManager.Instance.LoadResource<Template>(template)!.Make(parent);

    void Report(GameEventType type) =>
        GameBIManager.Instance.SendGameEvent(type, openSrc, TaskModuleManager.Instance.GetCurMaxTaskID().ToString(CultureInfo.InvariantCulture));

    public static void OpenSample()
    {
        TaskAssistPackModel.Instance.DebugGenTaskAssistPack();
        DailyPackModel.Instance.RefreshPack();
        OpenUI("shop");
    }
}
