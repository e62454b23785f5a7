namespace TMatch;

/// <summary>Times in which levels cost no heart. The hearts themselves are things like others: see <see cref="ItemModel"/>.</summary>
public sealed class EnergyModel : GlobalSystem<EnergyModel>
{
    bool EnterGameIsUnlimitedState;

    /// <summary>Milliseconds; 0 when they are over.</summary>
    public long EnergyUnlimitedLeftTime() => GivenClock.Instance.LeftUntil(Saved.CurrencyTMatch.UnlimitEnergyEndUTCTimeInSeconds * 1000);
    public bool IsEnergyUnlimited() => EnergyUnlimitedLeftTime() > 0;

    public void AddEnergyUnlimitedTime(long timeMillSecond)
    {
        var record = Saved.CurrencyTMatch;
        record.UnlimitEnergyEndUTCTimeInSeconds = GivenClock.Instance.Extend(record.UnlimitEnergyEndUTCTimeInSeconds * 1000, timeMillSecond) / 1000;
        record.UnlimitEnergySeconds = 0;
    }

    /// <summary>A level begins: whoever pays no heart for it loses none either.</summary>
    public void NoteEnterGame() => EnterGameIsUnlimitedState = IsEnergyUnlimited();

    /// <summary>Whether the level that was entered last cost no heart.</summary>
    public bool GetEnterGameIsUnlimitedState() => EnterGameIsUnlimitedState;
}
