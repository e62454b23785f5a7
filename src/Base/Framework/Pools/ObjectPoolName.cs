/*
 * Gives users of ObjectPoolManager one spelling for each key, since a pool is found only by the
 * exact string, case included, under which CreatePool stored it. With
 * ObjectPoolDelegate.CreateGameItem as the maker, that string is then loaded as a Template, so a
 * changed value must still lead to one or nothing is made. A name here creates no pool: until
 * CreatePool has run for it, Spawn answers null.
 */
namespace GamePool;

/// <summary>Names of object pools, which are also the paths of their templates.</summary>
public static class ObjectPoolName
{
    public const string CommonHintStars = "Prefabs/Effects/vfx_hint_stars_001";
    public const string MergeItem = "Prefabs/Merge/MergeItem";
    public const string CommonTrail = "Prefabs/Effects/vfx_Trail_0";
    public const string CommonOpen = "Prefabs/Effects/vfx_Open";
    public const string CommonNum = "Prefabs/Home/UIEffectGroup";

    /// <summary>One pool for each portrait, its name in the place of {0}.</summary>
    public const string PortraitSpine = "Prefabs/PortraitSpine/{0}";

    public const string GameGiftTitlePath = "Prefabs/Shop/GameGiftTitle";
    public const string ShopItemPig = "Prefabs/Shop/ShopItemPig";
    public const string ShopItemSeal = "Prefabs/Shop/ShopItemSeal";
    public const string ShopItemDolphin = "Prefabs/Shop/ShopItemDolphin";
    public const string ShopItemNomalPath = "Prefabs/Shop/ShopItemNomal";
    /// <summary>
    /// The path says Normal where the member says Nomal; only the string is looked up, so
    /// respelling it without moving the template breaks the pool.
    /// </summary>
    public const string ShopItemBundleNomalPath = "Prefabs/Shop/ShopItemBundleNormal";
    public const string TaskAssistBundlePath = "Prefabs/Shop/TaskAssistBundle";
    public const string ShopItemDailyPath = "Prefabs/Shop/ShopItemDaily";
    public const string ShopItemFlashPath = "Prefabs/Shop/ShopItemFlash";
    public const string ShopItemExchangePath = "Prefabs/Shop/ShopItemExchange";
    public const string MergePackageUnit = "Prefabs/Merge/MergePackageUnit";
    public const string CommonBgEffect = "Prefabs/Effects/vfx_Background_004";
    /// <summary>
    /// Each of these four keys a separate pool, so DeSpawn needs the same name that Spawn was
    /// given.
    /// </summary>
    public const string vfx_ComboMerge_01 = "Prefabs/Effects/vfx_ComboMerge_01";
    public const string vfx_ComboMerge_02 = "Prefabs/Effects/vfx_ComboMerge_02";
    public const string vfx_ComboMerge_03 = "Prefabs/Effects/vfx_ComboMerge_03";
    public const string vfx_ComboMerge_04 = "Prefabs/Effects/vfx_ComboMerge_04";
    public const string vexLeaf01 = "Prefabs/Effects/vexLeaf01";
    public const string vexLeaf02 = "Prefabs/Effects/vexLeaf02";
    public const string vexSmoke = "Prefabs/Effects/vexSmoke";
    public const string vexFlower = "Prefabs/Effects/vexFlower";
    public const string vexClean = "Prefabs/Effects/vexClean";
}
