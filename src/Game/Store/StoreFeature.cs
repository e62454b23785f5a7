/// <summary>The shop.</summary>
public sealed class StoreFeature : Feature
{
    public override IEnumerable<(string Template, int Count)> Pools =>
    [
        (ObjectPoolName.ShopItemNomalPath, 6),
        (ObjectPoolName.ShopItemExchangePath, 6),
        (ObjectPoolName.ShopItemDailyPath, 6),
        (ObjectPoolName.ShopItemFlashPath, 6),
        (ObjectPoolName.ShopItemBundleNomalPath, 6),
        (ObjectPoolName.TaskAssistBundlePath, 2),
        (ObjectPoolName.FishBundlePath, 1),
    ];
}
