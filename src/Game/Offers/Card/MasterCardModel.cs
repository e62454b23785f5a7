using System.Text.Json.Nodes;
using static GameBIManager;

/// <summary>The village card: comforts for a week or a month, and gems every day.</summary>
public class MasterCardModel : Singleton<MasterCardModel>
{
    /// <summary>The comforts. A row with another type is a resource that comes every day.</summary>
    public enum MCRewardType { NoAds = 1, PayDouble, AddBag, ReduceCD, MaxEnergy, AddProduct, Coin, Diamond, Energy }

    const long Day = 86_400_000;
    const int UsualEnergy = 100;

    /// <summary>The server has switched the offer on.</summary>
    internal bool isOpen;

    public StorageMasterCard MasterCard => Saved.Home.MasterCard;

    static AdConfigHandle Tables => AdConfigHandle.Instance;
    static long Now => (long)APIManager.Instance.GetServerTime();

    /// <summary>Milliseconds for which the card is still good.</summary>
    static long LeftTime => GivenClock.OfCard.LeftUntil(Saved.Home.MasterCard.EndTime);

    /// <summary>Whether the player has a card that is still good.</summary>
    public bool IsBuyMasterCard => LeftTime > 0;

    /// <summary>The days for which gems are still to come.</summary>
    public int LeftRewardCount => MasterCard.LeftRewardCount;

    public bool IsOpen() => isOpen && MasterCard.MasterCardId >= 1 && UnlockManager.IsOpen(UnlockManager.MergeUnlockType.MasterCard);

    /// <summary>Asks the server whether the card is offered. Without a clear answer it stays as it was.</summary>
    public void InitOpenToggle() => ServerQuestions.Instance.Ask("MasterCard_" + AssetConfigController.Instance.RootVersion, Take);

    /// <summary>Takes the card that the player's settings name. One that runs stays as it was bought.</summary>
    public void InitMasterCard()
    {
        if (MasterCard.MasterCardId < 1 || !IsBuyMasterCard)
            MasterCard.MasterCardId = Tables.GetMasterCardId();
    }

    public MasterCardList? GetMasterCardList() => Tables.GetMasterCardList(MasterCard.MasterCardId);

    /// <summary>The comforts and daily presents of the card, in their order.</summary>
    public IReadOnlyList<MasterCardResource> GetMasterCardDatas() => Tables.GetMasterCardDatas(MasterCard.MasterCardId);

    public MasterCardResource? GetMasterCardResource(MCRewardType type) => GetMasterCardDatas().FirstOrDefault(row => row.Type == (int)type);

    /// <summary>Slots that the card adds to the bag.</summary>
    public int GetAddBagNum() => IsBuyMasterCard ? MasterCard.AddBagNum : 0;

    /// <summary>How far the card lifts the energy that comes back by itself.</summary>
    public int GetMaxEnergy() => GetMasterCardResource(MCRewardType.MaxEnergy)?.RewardParam ?? UsualEnergy;

    /// <summary>Percent by which some producers wait less.</summary>
    public int GetReduceCDPre() => GetMasterCardResource(MCRewardType.ReduceCD)?.RewardParam ?? 0;

    /// <summary>Percent by which producers give more.</summary>
    public int GetProductAddPre() => GetMasterCardResource(MCRewardType.AddProduct)?.RewardParam ?? 0;

    /// <summary>Percent that the card adds to some purchases of gems.</summary>
    public int GetPayDoublePre() => GetMasterCardResource(MCRewardType.PayDouble)?.ExtraParam ?? 0;

    /// <summary>Purchases of gems that the card still adds to.</summary>
    public int GetPayDouble() => MasterCard.LeftPayDoubleCount;
    public void SetPayDouble(int count) => MasterCard.LeftPayDoubleCount = count;

    /// <summary>Begins a card that was paid, or lengthens the one that runs. Also for who was offered another one since.</summary>
    public bool PurchaseSuccess(TableShop row)
    {
        if (Tables.GetMasterCardByShopID(row.id) is not { } card)
            return false;
        var days = card.Buy7_shopId == row.id ? 7 : 30;
        InitMasterCard();
        if (GetMasterCardList() == null)
            MasterCard.MasterCardId = card.Id;
        (MasterCard.EndTime, MasterCard.Seconds) = (GivenClock.OfCard.Extend(MasterCard.EndTime, days * Day), 0);
        MasterCard.LeftPayDoubleCount += GetMasterCardResource(MCRewardType.PayDouble)?.RewardParam ?? 0;
        (MasterCard.IsRecharge7, MasterCard.IsRecharge30, MasterCard.IsPopupRenewal) = (days == 7, days == 30, false);
        MasterCard.LeftRewardCount += days;
        MasterCard.AddBagNum = GetMasterCardResource(MCRewardType.AddBag)?.RewardParam ?? 0;
        OfferPause.Forget(UINameConst.UIMasterCard);
        GiveDays(1, isPurchase: true, new(ItemChangeReason.Iap) { data1 = "purchase", data2 = $"{row.id}" });
        EventDispatcher.Instance.DispatchEvent(EventEnum.MASTERCARD_PURCHASE);
        return true;
    }

    /// <summary>Gives what is due since the last time, a day's worth for each. What was paid comes, even after the card has run out or is no longer sold.</summary>
    public bool GetDailyReward()
    {
        var days = MasterCard.GetRewardTime > 0 ? Utils.GetDayBySeconds(Now / 1000) - Utils.GetDayBySeconds(MasterCard.GetRewardTime / 1000) : 1;
        if (LeftRewardCount <= 0 || days == 0)
            return false;
        return GiveDays(Math.Clamp(days, 1, LeftRewardCount), isPurchase: false, new(ItemChangeReason.Iap) { data1 = "getreward" });
    }

    /// <summary>The card has run out, and the player has not said yet that it may stay so.</summary>
    public bool IsCanPopupRenewal() => MasterCard is { IsPopupRenewal: false }
        && !IsBuyMasterCard
        && (MasterCard.IsRecharge7 || MasterCard.IsRecharge30);

    /// <summary>How long the card is still good; without one its name.</summary>
    public string GetMasterCareLeftTime() => IsBuyMasterCard
        ? CommonUtils.FormatLongToTimeStr(LeftTime)
        : LocalizationManager.Instance.GetLocalizedString("UI_home_card");

    void Take(string json)
    {
        if (json == "")
        {
            Log.Warning("The server has no settings for the village card.");
            return;
        }
        try
        {
            if (Json.ReadTree(json)?["Android"] is JsonValue value && value.TryGetValue<int>(out var android))
                isOpen = android == 1;
        }
        catch (Exception error) when (error is FormatException or InvalidOperationException)
        {
            Log.Error($"The settings of the village card, \"{json}\", cannot be read. {error.Message}");
        }
    }

    bool GiveDays(int days, bool isPurchase, ItemChangeReasonArgs reason)
    {
        var gifts = GetMasterCardDatas().Where(row => isPurchase || IsDaily(row))
            .Select(row => new ResData(row.Type, row.RewardParam * days, mcRes: IsDaily(row) ? null : row)).ToList();
        if (gifts.Count == 0)
            return false;
        (MasterCard.LeftRewardCount, MasterCard.GetRewardTime) = (Math.Max(0, LeftRewardCount - days), Now);
        CommonRewardManager.Instance.PopCommonReward(gifts, CurrencyGroupManager.Instance.currencyController, autoAddRes: true, reason, () =>
        {
            if (isPurchase)
                StoreModel.Instance.OnPurchaseAniFinish();
            EventDispatcher.Instance.DispatchEvent(EventEnum.MASTERCARD_GETREWARD);
        });
        return true;
    }

    bool IsDaily(MasterCardResource row) => UserData.Instance.IsResource(row.Type);
}
