using static UnlockRule;

/// <summary>Says which features are open to the player yet. Events have rules of their own.</summary>
public static class UnlockManager
{
    public enum MergeUnlockType
    {
        GameStore, BubbleOpen, Bag, CustomerGift, Balloon, ItemSell, DailyTask, LikeUs, RateUs, OrderTask, GiftBagLink, MasterCard,
        Bundle, TaskAssist, IceBreak, PigBank, SuperLoginGift, DailyBonus, DailyPack = 21, DescPurchase, DailyRv, FlashSale, TaskCenter,
        PayRebate, PayRebateLocal, EnergyTorrent = 31, TMatch = 34,
    }

    static readonly Dictionary<MergeUnlockType, UnlockRule> rules = new()
    {
        [MergeUnlockType.GameStore] = new("shop_unlock", Measure.Orders),
        [MergeUnlockType.BubbleOpen] = new("Bubble_unlock", Measure.Orders),
        [MergeUnlockType.Bag] = new("package_unlock", Measure.Nothing),
        [MergeUnlockType.CustomerGift] = new("customer_gift_unlock", Measure.Orders),
        [MergeUnlockType.Balloon] = new("balloon_unlock", Measure.Orders),
        [MergeUnlockType.ItemSell] = new("item_sell_unlock", Measure.Orders),
        [MergeUnlockType.DailyTask] = new("daily_task_unlock", Measure.Orders),
        [MergeUnlockType.LikeUs] = new("LikeUsUnlockLevel", Measure.Orders),
        [MergeUnlockType.RateUs] = new("RateUsUnlockLevel", Measure.Orders),
        [MergeUnlockType.GiftBagLink] = new("gift_bag_link_unlock", Measure.Orders),
        [MergeUnlockType.MasterCard] = new("masterCard_unlock", Measure.Orders),
        [MergeUnlockType.Bundle] = new("sotre_bundle_unlock", Measure.Level),
        [MergeUnlockType.TaskAssist] = new("store_task_assist", Measure.Orders),
        [MergeUnlockType.IceBreak] = new("icebreak_pack_unlock", Measure.Level),
        [MergeUnlockType.PigBank] = new("piggybank_unlock", Measure.Orders),
        [MergeUnlockType.SuperLoginGift] = new("superlogingift_unlock", Measure.Orders),
        [MergeUnlockType.DailyBonus] = new("daily_login", Measure.Orders),
        [MergeUnlockType.DailyPack] = new("daily_pack_unlock", Measure.Level),
        [MergeUnlockType.DescPurchase] = new("item_desc_purchase_unlock", Measure.Orders),
        [MergeUnlockType.DailyRv] = new("tv_reward", Measure.Orders),
        [MergeUnlockType.FlashSale] = new("flash_sale_unlock", Measure.Level),
        [MergeUnlockType.TaskCenter] = new("taskcenter_unlock", Measure.Orders),
        [MergeUnlockType.PayRebate] = new("payrebate_unlock", Measure.Orders),
        [MergeUnlockType.PayRebateLocal] = new("payrebatelocal_unlock", Measure.Orders),
        [MergeUnlockType.EnergyTorrent] = new("energy_frenzy_level", Measure.Level),
    };

    /// <summary>True when the feature is open now; one that has no rule always is.</summary>
    public static bool IsOpen(MergeUnlockType type) =>
        type == MergeUnlockType.TMatch ? TaskModuleManager.Instance.CompleteTaskNum >= GetUnlockParam(type) : RuleOf(type).IsOpen;

    public static bool IsOpen(int type) => IsOpen((MergeUnlockType)type);

    /// <summary>The level, the filled orders or the restored place that open a feature; 0 when nothing is needed.</summary>
    public static int GetUnlockParam(MergeUnlockType type) =>
        type == MergeUnlockType.TMatch ? AdConfigHandle.Instance.GetCommon()?.TMatchUnlock ?? int.MaxValue : RuleOf(type).Needed;

    static UnlockRule RuleOf(MergeUnlockType type) => rules.GetValueOrDefault(type, Always);
}
