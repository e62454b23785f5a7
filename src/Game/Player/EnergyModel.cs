using static GameBIManager;

/// <summary>The energy that producers take: it comes back over time, and there are times in which they take none.</summary>
public partial class EnergyModel : Manager<EnergyModel>
{
    const int UsualMaxEnergy = 100;

    bool wasUnlimited;

    static long RefillMilliseconds => GlobalConfigManager.Instance.GetNumValue("EnergyRefillTime") * 1000L;

    /// <summary>Up to here energy comes back by itself; rewards may lift it above.</summary>
    public int MaxEnergyNum => (GlobalConfigManager.Instance.GetNumValue("MaxUserEnergy") is not 0 and var most ? most : UsualMaxEnergy)
        + (AddedByOffer?.Invoke() ?? 0);

    /// <summary>What an offer adds to that now.</summary>
    public Func<int>? AddedByOffer { get; set; }

    public int EnergyNumber() => Saved.Home.Energy;
    public bool IsEnergyFull() => Saved.Home.Energy >= MaxEnergyNum;

    /// <summary>Milliseconds in which energy is endless; 0 when they are over.</summary>
    public long EnergyUnlimitedLeftTime() => GivenClock.Instance.LeftUntil(Saved.Home.UnlimitEnergyEndUTCTimeInSeconds * 1000);
    public bool IsEnergyUnlimited() => EnergyUnlimitedLeftTime() > 0;

    /// <summary>Milliseconds until some energy comes back.</summary>
    public long LeftAutoAddEnergyTime() => Math.Max(0, Saved.Home.LastAddEnergyTime + RefillMilliseconds - Time.DeviceMilliseconds);

    public long MilisecondsBeforeEnergyFull() => IsEnergyFull() ? 0 : LeftAutoAddEnergyTime() + RefillMilliseconds * (MaxEnergyNum - Saved.Home.Energy - 1);

    /// <summary>Stores an amount, but none below 0.</summary>
    public bool SetEnergy(int num, bool isEvent)
    {
        if (num < 0)
            return false;
        var wasFull = IsEnergyFull();
        var change = num - Saved.Home.Energy;
        Saved.Home.Energy = num;
        if (wasFull && !IsEnergyFull())
            Saved.Home.LastAddEnergyTime = Time.DeviceMilliseconds;
        if (isEvent)
            EventDispatcher.Instance.DispatchEvent(new EnergyChanged(IsEnergyUnlimited(), num, change));
        return true;
    }

    /// <summary>Gives energy, also above the cap; false for an amount below 1.</summary>
    public bool AddEnergy(int amount, ItemChangeReasonArgs reason, bool ignoreBi = false, bool isEvent = true)
    {
        if (amount < 1)
            return false;
        SetEnergy((int)Math.Min(int.MaxValue, (long)Saved.Home.Energy + amount), isEvent);
        if (!ignoreBi)
            Report(amount, reason);
        EventDispatcher.Instance.DispatchEventImmediately(new ResourceChanged(UserData.ResourceId.Energy, amount));
        return true;
    }

    /// <summary>Takes energy, or none while it is endless; false, with nothing taken, when the player has too little.</summary>
    public bool CostEnergy(int amount, ItemChangeReasonArgs reason)
    {
        if (amount < 1)
            return false;
        if (IsEnergyUnlimited())
            return true;
        if (Saved.Home.Energy < amount)
            return false;
        SetEnergy(Saved.Home.Energy - amount, true);
        Report(-amount, reason);
        EventDispatcher.Instance.DispatchEventImmediately(new ResourceChanged(UserData.ResourceId.Energy, -amount));
        return true;
    }

    /// <summary>Makes energy endless for this long, after a time that still runs.</summary>
    public void AddEnergyUnlimitedTime(long milliseconds, ItemChangeReasonArgs reason)
    {
        Saved.Home.UnlimitEnergyEndUTCTimeInSeconds = GivenClock.Instance.Extend(Saved.Home.UnlimitEnergyEndUTCTimeInSeconds * 1000, milliseconds) / 1000;
        Saved.Home.UnlimitEnergySeconds = 0;
        GameBIManager.Instance.SendItemChangeEvent((int)UserData.ResourceId.Infinity_Energy, milliseconds, (ulong)EnergyUnlimitedLeftTime(), reason);
    }

    protected override void Updated()
    {
        if (!StorageManager.Instance.Inited)
            return;
        if (!IsEnergyFull())
            AutoAddEnergy();
        if (wasUnlimited == IsEnergyUnlimited())
            return;
        wasUnlimited = !wasUnlimited;
        EventDispatcher.Instance.DispatchEvent(new EnergyChanged(wasUnlimited, Saved.Home.Energy, 0));
    }

    /// <summary>Gives what came back since the last time, at most up to the cap. The part of a period that has passed is kept.</summary>
    void AutoAddEnergy()
    {
        var now = Time.DeviceMilliseconds;
        // A moment in the future is from a clock that was ahead.
        if (Saved.Home.LastAddEnergyTime <= 0 || Saved.Home.LastAddEnergyTime > now)
            Saved.Home.LastAddEnergyTime = now;
        var period = RefillMilliseconds;
        if (period <= 0 || (now - Saved.Home.LastAddEnergyTime) / period is not (> 0 and var periods))
            return;
        var missing = MaxEnergyNum - Saved.Home.Energy;
        var gain = periods * GlobalConfigManager.Instance.GetNumValue("EnergyRefillAmount");
        Saved.Home.LastAddEnergyTime = gain < missing ? Saved.Home.LastAddEnergyTime + periods * period : now;
        AddEnergy((int)Math.Min(gain, missing), new(ItemChangeReason.TimeEnergy));
    }

    static void Report(int change, ItemChangeReasonArgs reason) =>
        GameBIManager.Instance.SendItemChangeEvent((int)UserData.ResourceId.Energy, change, (ulong)Saved.Home.Energy, reason);
}
