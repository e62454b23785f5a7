/// <summary>This part fills energy up at once, and sets how long it is endless.</summary>
public partial class EnergyModel
{
    const int Energy = (int)UserData.ResourceId.Energy, Coin = (int)UserData.ResourceId.Coin;

    /// <summary>Milliseconds by which the shown time runs behind, such as while an icon still flies there.</summary>
    long delay;

    public bool IsEnergyEmpty() => Saved.Home.Energy <= 0 && !IsEnergyUnlimited();

    /// <summary>What a film gives now.</summary>
    public static int GerRvEnergy() => AdConfigHandle.Instance.GetBonus(ADConstDefine.RV_GET_ENERGY, isUpdateIndex: false) is [{ id: Energy } present, ..] ? present.count : 0;

    public void SetEnergyFull()
    {
        if (!IsEnergyFull())
            SetEnergy(MaxEnergyNum, isEvent: true);
    }

    /// <summary>Fills energy up for coins; false when it is full, or when they are too few.</summary>
    public bool BuyEnergyWithDiamond()
    {
        var price = GlobalConfigManager.Instance.GetNumValue("EnergyGemPrice");
        if (IsEnergyFull() || !UserData.Instance.CanAford(Coin, price))
            return false;
        UserData.Instance.CosumeRes(Coin, price, new(ItemChangeReason.ShopBuyEnergy));
        CommonRewardManager.Instance.PopCommonReward([new(Energy, MaxEnergyNum - Saved.Home.Energy)], CurrencyGroupManager.Instance.currencyController, autoAddRes: true, new(ItemChangeReason.ShopBuyEnergy));
        return true;
    }

    /// <summary>Makes energy endless for just this long, whatever time still runs.</summary>
    public void SetEnergyUnlimitedTimeDirectly(long milliseconds)
    {
        if (milliseconds >= 0)
            Saved.Home.UnlimitEnergyEndUTCTimeInSeconds = GivenClock.Instance.Extend(0, milliseconds) / 1000;
    }

    public void SetEnergyUnlimitedTimeDelay(long milliseconds) => delay = milliseconds;

    /// <summary>The milliseconds to show beside endless energy.</summary>
    public long EnergyUnlimitedLeftShowTime() => Math.Max(0, EnergyUnlimitedLeftTime() - delay);
}
