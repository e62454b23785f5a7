namespace TMatch;

/// <summary>Hearts became more or fewer, or endless.</summary>
public sealed record EnergyChangedEvent(bool IsEnergyUnlimited, int CurrentNumber, int ChangedNumber) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.ENERGY_CHANGED;
}
