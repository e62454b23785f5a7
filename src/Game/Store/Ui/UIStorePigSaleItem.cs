/// <summary>One of the things picked for the player today. The first one is free and has the tutorial point at it; films pay for the second.</summary>
public class UIStorePigSaleItem : UIStoreSaleItem
{
    /// <summary>Stands for a box whose contents are drawn when it is bought.</summary>
    const int SurpriseBox = 60000;

    static readonly string[] places = [ADConstDefine.Rv_FLASH_BUY, ADConstDefine.Rv_FLASH_BUY2];

    /// <summary>Lets films pay, and the tutorial show the free one to who came without looking for something else.</summary>
    public void Welcome(ShowArea firstArea)
    {
        if (Index < places.Length)
            UIAdRewardButton.Create(places[Index], UIAdRewardButton.ButtonStyle.Disable, FilmButton, isSeen =>
            {
                if (isSeen)
                    TakeFilm();
            }, isOutReward: true, onBtnClick: () => ReportClick("rv"));
        if (Index != 0)
            return;
        GuideSubSystem.Instance.RegisterTarget(GuideTargetType.GetFreeReward, BuyButton);
        if (Item.BuyCount == 0 && firstArea is ShowArea.none or ShowArea.daily_deals)
            GuideSubSystem.Instance.Trigger(GuideTriggerPosition.GetFreeReward);
    }

    protected override void OnClickBuy()
    {
        if (Index == 0)
            GuideSubSystem.Instance.FinishCurrent(GuideTargetType.GetFreeReward);
        base.OnClickBuy();
    }

    protected override void CountPurchase() => StoreModel.Instance.BuyPigSaleItem(Index);
    protected override void ReportClick(string word) => GameBIManager.Instance.SendGameEvent(GameEventType.GameEventShopDailyRewardClick, word);
    protected override void ReportSale(string word) => GameBIManager.Instance.SendGameEvent(GameEventType.GameEventShopDailyRewardGet, "gem", $"{Item.ItemId}");
    protected override void Explain() => MergeInfoView.Instance.OpenMergeInfo(Item.ItemId, isShowGetResource: true, isShowProbability: true);

    protected override int Contents() =>
        Item.ItemId == SurpriseBox && AdConfigHandle.Instance.GetTrolley() is { } box ? box.Reward[Utils.RandomByWeight(box.Weight)] : Item.ItemId;
}
