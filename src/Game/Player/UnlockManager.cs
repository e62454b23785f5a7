/// <summary>Says which features are open to the player yet.</summary>
public static class UnlockManager
{
    public enum MergeUnlockType
    {
        GameStore, BubbleOpen, Bag, CustomerGift, Balloon, ItemSell, DailyTask, LikeUs, RateUs, OrderTask, GiftBagLink, MasterCard,
        Bundle, TaskAssist, IceBreak, PigBank, SuperLoginGift, DailyBonus, DailyRank, DogHope, ClimbTree, DailyPack, DescPurchase,
        DailyRv, FlashSale, TaskCenter, PayRebate, PayRebateLocal, GarageCleanup, Easter, BattlePass, EnergyTorrent, Mermaid, CoinRush, TMatch,
    }

    /// <summary>For what needs nothing, or opens by a rule of its own.</summary>
    public const MergeUnlockType Always = (MergeUnlockType)(-1);

    enum Measure { Orders, Level, Place, Nothing }

    /// <summary>The named number of each feature, and what it is held against.</summary>
    static readonly Dictionary<MergeUnlockType, (string Key, Measure By)> rules = new()
    {
        [MergeUnlockType.GameStore] = ("shop_unlock", Measure.Orders),
        [MergeUnlockType.BubbleOpen] = ("Bubble_unlock", Measure.Orders),
        [MergeUnlockType.Bag] = ("package_unlock", Measure.Nothing),
        [MergeUnlockType.CustomerGift] = ("customer_gift_unlock", Measure.Orders),
        [MergeUnlockType.Balloon] = ("balloon_unlock", Measure.Orders),
        [MergeUnlockType.ItemSell] = ("item_sell_unlock", Measure.Orders),
        [MergeUnlockType.DailyTask] = ("daily_task_unlock", Measure.Orders),
        [MergeUnlockType.LikeUs] = ("LikeUsUnlockLevel", Measure.Orders),
        [MergeUnlockType.RateUs] = ("RateUsUnlockLevel", Measure.Orders),
        [MergeUnlockType.GiftBagLink] = ("gift_bag_link_unlock", Measure.Orders),
        [MergeUnlockType.MasterCard] = ("masterCard_unlock", Measure.Orders),
        [MergeUnlockType.Bundle] = ("sotre_bundle_unlock", Measure.Level),
        [MergeUnlockType.TaskAssist] = ("store_task_assist", Measure.Orders),
        [MergeUnlockType.IceBreak] = ("icebreak_pack_unlock", Measure.Level),
        [MergeUnlockType.PigBank] = ("piggybank_unlock", Measure.Orders),
        [MergeUnlockType.SuperLoginGift] = ("superlogingift_unlock", Measure.Orders),
        [MergeUnlockType.DailyBonus] = ("daily_login", Measure.Orders),
        [MergeUnlockType.DailyRank] = ("daily_rank_unlock", Measure.Orders),
        [MergeUnlockType.DogHope] = ("dogHope_unlock", Measure.Level),
        [MergeUnlockType.ClimbTree] = ("climbTree_unlock", Measure.Level),
        [MergeUnlockType.DailyPack] = ("daily_pack_unlock", Measure.Level),
        [MergeUnlockType.DescPurchase] = ("item_desc_purchase_unlock", Measure.Orders),
        [MergeUnlockType.DailyRv] = ("tv_reward", Measure.Orders),
        [MergeUnlockType.FlashSale] = ("flash_sale_unlock", Measure.Level),
        [MergeUnlockType.TaskCenter] = ("taskcenter_unlock", Measure.Orders),
        [MergeUnlockType.PayRebate] = ("payrebate_unlock", Measure.Orders),
        [MergeUnlockType.PayRebateLocal] = ("payrebatelocal_unlock", Measure.Orders),
        [MergeUnlockType.GarageCleanup] = ("garagecleanup_unlock", Measure.Orders),
        [MergeUnlockType.Easter] = ("easter_unlock", Measure.Orders),
        [MergeUnlockType.BattlePass] = ("battle_pass_unlock", Measure.Level),
        [MergeUnlockType.EnergyTorrent] = ("energy_frenzy_level", Measure.Level),
        [MergeUnlockType.Mermaid] = ("mermaid_unlock", Measure.Place),
        [MergeUnlockType.CoinRush] = ("coin_rush_unlock", Measure.Level),
        // Its number stands among the settings of offers.
        [MergeUnlockType.TMatch] = ("", Measure.Orders),
    };

    /// <summary>True when the feature is open now; one that has no rule always is.</summary>
    public static bool IsOpen(MergeUnlockType type) => !rules.TryGetValue(type, out var rule) || rule.By switch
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
        return rules.TryGetValue(type, out var rule) ? GlobalConfigManager.Instance.GetNumValue(rule.Key) : 0;
    }
}
