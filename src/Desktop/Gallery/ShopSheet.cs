using GamePool;

namespace Willowmend.Desktop.Gallery;

/// <summary>The whole shop with every offer that there can be, from the first shelf to the last.</summary>
static class ShopSheet
{
    const int Pages = 4;
    const float PageHeight = 1140;

    /// <summary>The offers that only run now and then, with a row of the shop for each.</summary>
    static readonly (ShowArea Area, string Template, int ShopId)[] offers =
    [
        (ShowArea.task_assist, ObjectPoolName.FishBundlePath, 4109),
        (ShowArea.none, ObjectPoolName.ShopItemPig, 4001),
        (ShowArea.none, ObjectPoolName.ShopItemSeal, 5001),
        (ShowArea.none, ObjectPoolName.ShopItemDolphin, 5011),
        (ShowArea.none, ObjectPoolName.ShopItemEaster, 6001),
        (ShowArea.sale_of_day, ObjectPoolName.ShopItemBundleNomalPath, 3001),
    ];

    /// <summary>Pictures of the shop, one below the other. The village is there already.</summary>
    public static IEnumerable<Screen> Screens(Action showHome) => Enumerable.Range(0, Pages).Select(page => new Screen($"shop-{page + 1}", () =>
    {
        showHome();
        Fill();
        UIStoreController.OpenUI();
        var list = UIStoreController.Instance!.Object.GetBelow<LongList>()!;
        // A shelf says how high it is once it was seen.
        for (var shelf = 0; shelf < list.Count; shelf++)
            list.GoTo(shelf);
        list.Offset = page * PageHeight;
    }));

    /// <summary>Has every offer run at once.</summary>
    public static void Fill()
    {
        TaskAssistPackModel.Instance.DebugGenTaskAssistPack();
        foreach (var (place, (area, template, id)) in offers.Index())
            StoreModel.Instance.ShowInStore(template, area, place, () => [new Sample(id)]);
    }

    /// <summary>What an offer of the shop's tables holds, for as long as one looks.</summary>
    sealed class Sample(int shopId) : IStorePack
    {
        readonly TableBundle? bundle = GlobalConfigManager.Instance.GetTableBundleByShopID(shopId);

        public int ShopId => shopId;
        public IReadOnlyList<int> Ids => bundle?.bundleItemList ?? [101, 201, 10203];
        public IReadOnlyList<int> Counts => bundle?.bundleItemCountList ?? [120, 100, 1];
        public bool CanShowInStore() => true;
        public string GetActiveTime() => CommonUtils.FormatLongToTimeStr(94_000_000);
    }
}
