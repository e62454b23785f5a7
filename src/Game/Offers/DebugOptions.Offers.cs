using Willowmend.Testers;

/// <summary>Offers, the shop's daily rows, and what is given every day. Nothing here buys anything.</summary>
public sealed partial class DebugOptions
{
    [Option(Pack, "dailyPackId", Sort = 100)]
    public int DailyPackID { get; set; }

    [Option(Pack, "显示破冰礼包 ")]
    public void ShowIceBreakPack() => Show(UINameConst.UIPopupIcebreakingPack, "debug");

    [Option(Pack, "显示破冰礼包 Low")]
    public void ShowIceBreakPack_Low() => Show(UINameConst.UIPopupIcebreakingPackLow, "debug");

    [Option(Pack, "清破冰礼包 ", Saves = true)]
    public void ClearIceBreakPack() => Reset(IcebreakingPackModel.Instance.packData);

    [Option(Pack, "显示每日礼包 ")]
    public void ShowMaterialPack() => Show(UINameConst.UIDailyPack);

    [Option(Pack, "指定每日礼包 ", Saves = true)]
    public void RefreshDailyPack()
    {
        HideDebugPanel();
        if (AdConfigHandle.Rows<DailyPack>().FirstOrDefault(row => row.Id == DailyPackID) is { } pack)
            DailyPackModel.Instance.LayOut(pack.Groupid);
    }

    [Option(Pack, "清每日礼包 ", Saves = true)]
    public void ClearMaterialPack() => Reset(DailyPackModel.Instance.packData);

    [Option(Pack, "生成所有闪购任务礼包  ", Saves = true)]
    public void GenAllTaskAssist()
    {
        HideDebugPanel();
        TaskAssistPackModel.Instance.DebugGenTaskAssistPack();
    }

    [Option(Pack, "海豹礼包重置 ", Saves = true)]
    public void ClearSealPack() => Reset(Saved.Home.SealPack);

    [Option(Pack, "显示海豹礼包")]
    public void ShowSealPack() => UIManager.Instance.OpenHomeWindow(UINameConst.UISealPack);

    [Option(PiggyBank, "开启 OR 关闭 小猪")]
    public bool DebugOpenPigBank
    {
        get => IsDebug && PigBankModel.Instance.IsOpenForTest == true;
        set => PigBankModel.Instance.IsOpenForTest = IsDebug ? value : null;
    }

    [Option(PiggyBank, "重置小猪", Saves = true)]
    public void ResetPigBank()
    {
        HideDebugPanel();
        Saved.Home.PigBankData.Indexs.Clear();
        Saved.Home.PigBankData.PigBankIds.Clear();
        Saved.Home.PigBankData.PigBankValue.Clear();
    }

    [Option(PiggyBank, "灌注增加", Saves = true)]
    public void AddCollectValue()
    {
        PigBankModel.Instance.AddCollectValue();
        EventDispatcher.Instance.DispatchEvent(EventEnum.PIGBANK_UI_REFRESH);
    }

    [Option(PiggyBank, "显示小猪")]
    public void ShowPigBank() => Show(PigBankModel.Instance, PigBankModel.Instance.IsOpened(), UINameConst.UIPopupPigBox);

    [Option(MysteryGift, "神秘礼物次数限制", Saves = true)]
    public int MysteryGiftShowLimitCount { get => Saved.Game.MysteryGiftShowLimitCount; set => Saved.Game.MysteryGiftShowLimitCount = value; }

    [Option(MysteryGift, "当前完成任务次数", Saves = true)]
    public int MysteryGiftCompTaskCount { get => Saved.Game.MysteryGiftCompTaskCount; set => Saved.Game.MysteryGiftCompTaskCount = value; }

    [Option(MysteryGift, "展示神秘礼物时间")]
    public int MysteryGiftShowTime { get => (int)MysteryGiftModel.Instance.shown; set => MysteryGiftModel.Instance.shown = value; }

    [Option(MysteryGift, "显示神秘礼物")]
    public void ShowMysteryGift() => Show(UINameConst.UIPopupMysteryGift);

    [Option(PayRebate, "重置充值返利", Saves = true)]
    public void ResetPayRebate() => Reset(PayRebateModel.Instance.Record);

    [Option(PayRebate, "重置充值返利(本地)", Saves = true)]
    public void ResetPayRebateLocal() => Reset(PayRebateLocalModel.Instance.Record);

    [Option(PayRebate, "EnergyPackage", Saves = true)]
    public void ResetEnergyPackage() => Reset(Saved.Home.EnergyPackage);

    [Option(PayRebate, "EnergyPackage")]
    public void EnergyPackageUI() => Show(UINameConst.UIPopupEnergyBuy);

    [Option(SignIn, "签到总天数", Saves = true)]
    public int TotalClaimDailyBonus { get => Saved.Home.DailyBonus.TotalClaimDay; set => Saved.Home.DailyBonus.TotalClaimDay = value; }

    [Option(SignIn, "签到")]
    public void ShowDailyBonus() => Show(UINameConst.UIDailyBouns);

    [Option(SignIn, "重置签到", Saves = true)]
    public void ClearDailyBonus() => Reset(Saved.Home.DailyBonus);

    [Option(categoryUI, "MasterCard配置开关", Sort = -3)]
    public bool DebugMasterCard
    {
        get => IsDebug && MasterCardModel.Instance.isOpen;
        set => MasterCardModel.Instance.isOpen = IsDebug ? value : MasterCardModel.Instance.isOpen;
    }

    [Option(categoryUI, "重置MasterCard", Saves = true)]
    public void ResetMasterCard() => Reset(Saved.Home.MasterCard);

    [Option(categoryUI, "显示礼包链")]
    public void ShowGiftLink() => Show(GiftBagLinkModel.Instance, GiftBagLinkModel.Instance.IsOpened(), UINameConst.UIGiftBagLink);

    [Option(categoryUI, "重置礼包链", Saves = true)]
    public void ResetGiftLink()
    {
        HideDebugPanel();
        Saved.Home.GiftBagLink.GiftBagLinkiIndexs[GiftBagLinkModel.Instance.StorageKey] = 0;
    }

    [Option(categoryUI, "清闪购数据", Saves = true)]
    public void RefreshFlashShop()
    {
        Saved.Home.FlashSale.Clear();
        Saved.Home.PigSale.Clear();
    }

    [Option(categoryUI, "清闪购礼包数据", Saves = true)]
    public void RefreshFlashPackShop() => Saved.Home.TaskAssistPackData.Clear();

    [Option(categoryUI, "刷新购买体力，金币 ", Saves = true)]
    public void RefreshDailyShop()
    {
        foreach (var record in Saved.Home.StoreItems.Values)
            (record.BuyCount, record.PriceAdd, record.RvWatched) = (0, 0, 0);
        UIStoreController.Instance?.RefreshDailyShop();
        HideDebugPanel();
    }

    [Option(categoryUI, "DailyRv")]
    public void ShowDailyRv() => Show(UINameConst.UIDailyRV);

    [Option(categoryUI, "ResetDailyRv", Saves = true)]
    public void ResetDailyRv()
    {
        HideDebugPanel();
        DailyRVModel.Instance.RefreshRVShopList();
    }

    [Option(categoryUI, "清理海豚", Saves = true)]
    public void ReplaceDolphin() => Reset(Saved.Home.DolphinPack);

    [Option(categoryUI, "每日奖励")]
    public void DailyBonus() => Show(UINameConst.UIPopupDaily);

    /// <summary>Makes an offer one that the player has never seen. It can come up at once, and so can all others.</summary>
    void Reset(StorageBase record)
    {
        HideDebugPanel();
        record.Clear();
        DebugCmdExecute.ClearPopupInterval();
    }
}
