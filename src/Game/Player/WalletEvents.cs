/// <summary>What the player owns is another amount: of one resource, or of any.</summary>
public sealed record WalletChanged(UserData.ResourceId? Resource = null) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.UserDataUpdate;
}

/// <summary>The player got some of a resource, or spent some: then the change is below 0. Told before the call returns.</summary>
/// <param name="IsUndone">Nothing was spent: what he had got was taken back.</param>
public sealed record ResourceChanged(UserData.ResourceId Resource, int Change, bool IsUndone = false) : BaseEvent(Name), INamedEvent
{
    public static string Name => nameof(ResourceChanged);
}

/// <summary>The player got coins; a count below 0 takes back what he had got.</summary>
public sealed record CoinsAdded(int Count, GameBIManager.ItemChangeReasonArgs Reason) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.AddCoin;
}

/// <summary>The player's experience or, with it, the level is another one.</summary>
public sealed record ExperienceChanged(bool IsNewLevel) : BaseEvent(Name), INamedEvent
{
    public static string Name => MergeEvent.DO_REFRESH_EXPERENCE;
}

/// <summary>The player's energy is another one, or began or ceased to be endless.</summary>
public sealed record EnergyChanged(bool IsUnlimited, int Energy, int Change) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.EnergyChanged;
}
