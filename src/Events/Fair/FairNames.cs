/// <summary>What the fair adds to the names of the game, and to the numbers of its tables.</summary>
public static class FairNames
{
    extension(UINameConst)
    {
        public static string UIBattlePassMain => "Activity/BattlePass/UIBattlePassMain";
        public static string UIBattlePassReward => "Activity/BattlePass/UIBattlePassReward";
        public static string UIPopupBattlePassAddDay => "Activity/BattlePass/UIPopupBattlePassAddDay";
        public static string UIPopupBattlePassBuy => "Activity/BattlePass/UIPopupBattlePassBuy";
        public static string UIPopupBattlePassEnd => "Activity/BattlePass/UIPopupBattlePassEnd";
        public static string UIPopupBattlePassEndBuy => "Activity/BattlePass/UIPopupBattlePassEndBuy";
        public static string UIPopupBattlePassRefresh => "Activity/BattlePass/UIPopupBattlePassRefresh";
        public static string UIPopupBattlePassStart => "Activity/BattlePass/UIPopupBattlePassStart";
    }

    extension(GuideTargetType)
    {
        public static GuideTargetType Bp_Reward => (GuideTargetType)140;
        public static GuideTargetType Bp_Task => (GuideTargetType)141;
        public static GuideTargetType Bp_Pay => (GuideTargetType)142;
        public static GuideTargetType Bp_PayButton => (GuideTargetType)143;
    }

    extension(EventEnum)
    {
        public static string BATTLE_PASS_PURCHASE => "BATTLE_PASS_PURCHASE";
        public static string BATTLE_PASS_TASK_REFRESH => "BATTLE_PASS_TASK_REFRESH";
        public static string BATTLE_PASS_REFRESH => "BATTLE_PASS_REFRESH";
        public static string BATTLE_PASS_STORE_REFRESH => "BATTLE_PASS_STORE_REFRESH";
        public static string BATTLE_PASS_TASK_COMPLETE => "BATTLE_PASS_TASK_COMPLETE";
    }

    extension(ObjectPoolName)
    {
        public static string ShopItemBattlePass => "Prefabs/Shop/ShopItemBattlePass";
    }

    extension(StoreModel.eProductType)
    {
        public static StoreModel.eProductType BattlePass => (StoreModel.eProductType)13;
    }
}

/// <summary>Where the steps of its tutorial begin.</summary>
public static class FairLessons
{
    extension(GuideTriggerPosition)
    {
        public static GuideTriggerPosition Bp_Reward => (GuideTriggerPosition)140;
        public static GuideTriggerPosition Bp_Task => (GuideTriggerPosition)141;
        public static GuideTriggerPosition Bp_Pay => (GuideTriggerPosition)142;
        public static GuideTriggerPosition Bp_PayButton => (GuideTriggerPosition)143;
    }
}
