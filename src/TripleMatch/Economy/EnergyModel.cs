namespace TMatch;

/// <summary>Times in which levels cost no heart. The hearts themselves are things like others: see <see cref="ItemModel"/>.</summary>
public sealed class EnergyModel : GlobalSystem<EnergyModel>
{
    bool EnterGameIsUnlimitedState;

    static GivenTime Endless
    {
        get => new(Saved.CurrencyTMatch.UnlimitEnergyEndUTCTimeInSeconds, Saved.CurrencyTMatch.UnlimitEnergySeconds);
        set => (Saved.CurrencyTMatch.UnlimitEnergyEndUTCTimeInSeconds, Saved.CurrencyTMatch.UnlimitEnergySeconds) = (value.End, value.Length);
    }

    /// <summary>Milliseconds; 0 when they are over.</summary>
    public long EnergyUnlimitedLeftTime() => (Endless = Endless.At(CommonUtils.GetTimeStamp())).LeftAt(CommonUtils.GetTimeStamp());
    public bool IsEnergyUnlimited() => EnergyUnlimitedLeftTime() > 0;

    public void AddEnergyUnlimitedTime(long timeMillSecond) => Endless = Endless.With(timeMillSecond, CommonUtils.GetTimeStamp());

    /// <summary>A level begins: whoever pays no heart for it loses none either.</summary>
    public void NoteEnterGame() => EnterGameIsUnlimitedState = IsEnergyUnlimited();

    /// <summary>Whether the level that was entered last cost no heart.</summary>
    public bool GetEnterGameIsUnlimitedState() => EnterGameIsUnlimitedState;
}
