using static Gameplay.UserData;

/// <summary>Helps a player who lacks a resource to get more of it.</summary>
public class BuyResourceManager : Singleton<BuyResourceManager>
{
    static StorageBuyResource Record => Saved.Home.BuyResource;

    /// <summary>Opens the window that leads to more of a resource. Coins are earned on the board alone. False for what nobody sells.</summary>
    /// <param name="source">Where the player was, for the reports.</param>
    /// <param name="data">What was to be bought.</param>
    /// <param name="needCount">The price that could not be paid.</param>
    public bool TryShowBuyResource(int resId, string source, string data, string storeSource, bool showRecharge, int needCount)
    {
        switch ((ResourceId)resId)
        {
            case ResourceId.Energy:
                UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBuyEnergy, source);
                return true;
            case ResourceId.Diamond:
                UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupDiamondLnsufficient, () => UIStoreController.OpenUI(storeSource, ShowArea.gem_shop), needCount);
                return true;
            default:
                return resId == (int)ResourceId.Coin;
        }
    }

    /// <summary>Begins the player's own offer: from its first step, and with the heaps that the settings name now.</summary>
    public void InitResData(int resId)
    {
        Record.BuyResourcesId = AdConfigHandle.Instance.GetCommon()?.BuyResource ?? 0;
        Record.PopupResTime[resId] = Utils.GetTomorrowTimestamp();
        Record.BuyResIndex[resId] = 0;
        SetResCloseData(resId, false);
    }

    /// <summary>What the player can buy next of a resource; after the last heap that one again. Null without an offer.</summary>
    public (int ShopId, int Amount, string Icon)? GetBuyResourceData(int resId)
    {
        if (AdConfigHandle.Instance.GetBuyResource(Record.BuyResourcesId) is not { } offer)
            return null;
        var (rows, amounts, icons) = (ResourceId)resId switch
        {
            ResourceId.Coin => (offer.CoinGroup, offer.CoinReward, offer.CoinIcons),
            ResourceId.Diamond => (offer.DiamondGroup, offer.DiamondRward, offer.DiamondIcons),
            ResourceId.Energy => (offer.EnergyGroup, offer.EnergyReward, offer.EnergyIcons),
            _ => ([], [], []),
        };
        var step = Math.Min(Record.BuyResIndex.GetValueOrDefault(resId), rows.Length - 1);
        return step < 0 ? null : (rows[step], amounts[step], icons[step]);
    }

    /// <summary>Keeps whether the player left such an offer without buying.</summary>
    public void SetResCloseData(int resId, bool isClose) => Record.IsCloseResView[resId] = isClose;

    /// <summary>Gives what a row of the shop sells to those who ran out. False if no offer has it: then the purchase stays undelivered.</summary>
    public bool PurchaseSuccess(TableShop config)
    {
        // Several offers may sell this row. The one that the player was shown counts first.
        var found = AdConfigHandle.Rows<BuyResource>().OrderBy(offer => offer.Id != Record.BuyResourcesId).Select(offer => FindReward(config.id, offer)).FirstOrDefault(static reward => reward != null);
        if (found == null)
        {
            Log.Error($"Row {config.id} of the shop was paid for, but no row of BuyResource has it.");
            return false;
        }
        EventDispatcher.Instance.DispatchEvent(EventEnum.BUYSOURCES_PURCHASE);
        CommonRewardManager.Instance.PopCommonReward([found], CurrencyGroupManager.Instance.currencyController, autoAddRes: true,
            new(ItemChangeReason.RescurcPopBuy) { data1 = $"{config.id}" }, StoreModel.Instance.OnPurchaseAniFinish);
        Record.BuyResIndex[found.id] = Record.BuyResIndex.GetValueOrDefault(found.id) + 1;
        SetResCloseData(found.id, false);
        return true;
    }

    /// <summary>What an offer gives for a row of the shop, or null.</summary>
    static ResData? FindReward(int shopId, BuyResource offer)
    {
        return Find(ResourceId.Coin, offer.CoinGroup, offer.CoinReward) ?? Find(ResourceId.Diamond, offer.DiamondGroup, offer.DiamondRward)
            ?? Find(ResourceId.Energy, offer.EnergyGroup, offer.EnergyReward);

        ResData? Find(ResourceId resource, int[] rows, int[] amounts) =>
            Array.IndexOf(rows, shopId) is >= 0 and var step ? new((int)resource, amounts[step]) : null;
    }
}
