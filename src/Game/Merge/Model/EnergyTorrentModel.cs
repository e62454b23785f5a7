/// <summary>The energy frenzy: while the player has it on, some producers take twice the energy and drop better things.</summary>
public class EnergyTorrentModel : Manager<EnergyTorrentModel>
{
    static StorageEnergyTorrent Record => Saved.Home.EnergyTorrent;

    public bool IsOpen() => Record.IsOpen;
    public bool IsShowStart() => Record.IsShowStart;

    /// <summary>Notes that the player was told about the frenzy.</summary>
    public void RecordShowStart() => Record.IsShowStart = true;

    /// <summary>Open from some level on, and earlier for players who paid enough.</summary>
    public bool IsUnlock()
    {
        var level = ExperenceModel.Instance.GetLevel();
        var numbers = GlobalConfigManager.Instance;
        return level >= numbers.GetNumValue("energy_frenzy_level")
            || level >= numbers.GetNumValue("energy_frenzy_charge_level")
            && Saved.Common.RevenueUSDCents > (ulong)numbers.GetNumValue("energy_frenzy_quota") * 100;
    }

    /// <summary>Turns the frenzy on or off.</summary>
    public void SetOpenState()
    {
        if (!Record.IsOpened)
        {
            Record.IsOpened = true;
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventEnergyFrenzyFristTiemOpen);
        }
        Record.IsOpen = !Record.IsOpen;
        GameBIManager.Instance.SendGameEvent(Record.IsOpen ? GameEventType.GameEventEnergyOn : GameEventType.GameEventEnergyOff);
        EventDispatcher.Instance.DispatchEvent(MergeEvent.MERGE_BORAD_REFRESH_ENERGY_TORREND);
    }

    /// <summary>Tells the player about the frenzy, once; false when there is nothing to tell.</summary>
    public bool CanShowUI() => IsUnlock() && !IsShowStart() && UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupEnergyTorrentStart) != null;
}
