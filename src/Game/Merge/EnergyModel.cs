using Gameplay;
using ZorvanSDK.Storage;
using static GameBIManager;
using BattlePassTask = Activity.BattlePass.Model.TaskType;

/// <summary>The energy that producers take, and the times in which they take none.</summary>
public class EnergyModel : Manager<EnergyModel>
{
    static StorageHome Home => StorageManager.Instance.GetStorage<StorageHome>();

    public int EnergyNumber() => Home.Energy;

    /// <summary>Milliseconds in which energy is endless; 0 when they are over.</summary>
    public long EnergyUnlimitedLeftTime() => Math.Max(0, Home.UnlimitEnergyEndUTCTimeInSeconds * 1000 - CommonUtils.GetTimeStamp());
    public bool IsEnergyUnlimited() => EnergyUnlimitedLeftTime() > 0;

    /// <summary>Stores an amount, but none below 0.</summary>
    public bool SetEnergy(int num, bool isEvent)
    {
        if (num < 0)
            return false;
        var change = num - Home.Energy;
        Home.Energy = num;
        if (isEvent)
            EventDispatcher.Instance.DispatchEvent(EventEnum.EnergyChanged, IsEnergyUnlimited(), num, change);
        return true;
    }

    /// <summary>Gives energy, also above the cap; false for an amount below 1.</summary>
    public bool AddEnergy(int amount, ItemChangeReasonArgs reason, bool ignoreBi = false, bool isEvent = true)
    {
        if (amount < 1)
            return false;
        SetEnergy((int)Math.Min(int.MaxValue, (long)Home.Energy + amount), isEvent);
        if (!ignoreBi)
            Report(amount, reason);
        EventDispatcher.Instance.DispatchEvent(EventEnum.BATTLE_PASS_TASK_REFRESH, (int)BattlePassTask.GetRes, (int)UserData.ResourceId.Energy, amount);
        return true;
    }

    /// <summary>Takes energy, or none while it is endless; false, with nothing taken, when the player has too little.</summary>
    public bool CostEnergy(int amount, ItemChangeReasonArgs reason)
    {
        if (amount < 1)
            return false;
        if (IsEnergyUnlimited())
            return true;
        if (Home.Energy < amount)
            return false;
        EventDispatcher.Instance.DispatchEvent(EventEnum.BATTLE_PASS_TASK_REFRESH, (int)BattlePassTask.Consume, (int)UserData.ResourceId.Energy, amount);
        EventDispatcher.Instance.DispatchEvent(EventEnum.TASK_STATISTICS, (int)TaskStatisticsModel.CustomType.consumeEnergy, amount);
        SetEnergy(Home.Energy - amount, true);
        Report(-amount, reason);
        return true;
    }

    /// <summary>Makes energy endless for this long, after a time that still runs.</summary>
    public void AddEnergyUnlimitedTime(long milliseconds, ItemChangeReasonArgs reason)
    {
        Home.UnlimitEnergyEndUTCTimeInSeconds = (CommonUtils.GetTimeStamp() + EnergyUnlimitedLeftTime() + milliseconds) / 1000;
        GameBIManager.Instance.SendItemChangeEvent((int)UserData.ResourceId.Infinity_Energy, milliseconds, (ulong)EnergyUnlimitedLeftTime(), reason);
    }

    static void Report(int change, ItemChangeReasonArgs reason) =>
        GameBIManager.Instance.SendItemChangeEvent((int)UserData.ResourceId.Energy, change, (ulong)Home.Energy, reason);
}
