using Decoration;
using Quelmar.ConfigHub.Ad;

/// <summary>Says which features are open to the player yet.</summary>
public static class UnlockManager
{
    public enum MergeUnlockType
    {
        GameStore, BubbleOpen, Bag, CustomerGift, Balloon, ItemSell, DailyTask, LikeUs, RateUs, OrderTask, GiftBagLink, MasterCard,
        Bundle, TaskAssist, IceBreak, PigBank, SuperLoginGift, DailyBonus, DailyRank, DogHope, ClimbTree, DailyPack, DescPurchase,
        DailyRv, FlashSale, TaskCenter, PayRebate, PayRebateLocal, GarageCleanup, Easter, BattlePass, EnergyTorrent, Mermaid, CoinRush, TMatch,
    }

    enum Measure { Orders, Level, Place, Nothing }

    /// <summary>The named number of each feature, and what it is held against.</summary>
    static readonly (string Key, Measure By)[] rules =
    [
        ("shop_unlock", Measure.Orders),
        ("Bubble_unlock", Measure.Orders),
        ("package_unlock", Measure.Nothing),
        ("customer_gift_unlock", Measure.Orders),
        ("balloon_unlock", Measure.Orders),
        ("item_sell_unlock", Measure.Orders),
        ("daily_task_unlock", Measure.Orders),
        ("LikeUsUnlockLevel", Measure.Orders),
        ("RateUsUnlockLevel", Measure.Orders),
        ("", Measure.Orders),
        ("gift_bag_link_unlock", Measure.Orders),
        ("masterCard_unlock", Measure.Orders),
        ("sotre_bundle_unlock", Measure.Level),
        ("store_task_assist", Measure.Orders),
        ("icebreak_pack_unlock", Measure.Level),
        ("piggybank_unlock", Measure.Orders),
        ("superlogingift_unlock", Measure.Orders),
        ("daily_login", Measure.Orders),
        ("daily_rank_unlock", Measure.Orders),
        ("dogHope_unlock", Measure.Level),
        ("climbTree_unlock", Measure.Level),
        ("daily_pack_unlock", Measure.Level),
        ("item_desc_purchase_unlock", Measure.Orders),
        ("tv_reward", Measure.Orders),
        ("flash_sale_unlock", Measure.Level),
        ("taskcenter_unlock", Measure.Orders),
        ("payrebate_unlock", Measure.Orders),
        ("payrebatelocal_unlock", Measure.Orders),
        ("garagecleanup_unlock", Measure.Orders),
        ("easter_unlock", Measure.Orders),
        ("battle_pass_unlock", Measure.Level),
        ("energy_frenzy_level", Measure.Level),
        ("mermaid_unlock", Measure.Place),
        ("coin_rush_unlock", Measure.Level),
        ("", Measure.Orders),
    ];

    /// <summary>True when the feature is open now; a number that stands for none always is.</summary>
    public static bool IsOpen(MergeUnlockType type) => (uint)type >= rules.Length || rules[(int)type].By switch
    {
        Measure.Level => ExperenceModel.Instance.GetLevel() >= GetUnlockParam(type),
        Measure.Orders => TaskModuleManager.Instance.CompleteTaskNum >= GetUnlockParam(type),
        Measure.Place => DecoManager.Instance.IsOwnedNode(GetUnlockParam(type)),
        _ => true,
    };

    public static bool IsOpen(int type) => IsOpen((MergeUnlockType)type);

    /// <summary>The level, the filled orders or the restored place that open a feature; 0 when nothing is needed.</summary>
    public static int GetUnlockParam(MergeUnlockType type)
    {
        if (type == MergeUnlockType.TMatch)
            return AdConfigHandle.Instance.GetCommon()?.TMatchUnlock ?? int.MaxValue;
        return (uint)type < rules.Length ? GlobalConfigManager.Instance.GetNumValue(rules[(int)type].Key) : 0;
    }
}
