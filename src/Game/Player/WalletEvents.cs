/// <summary>What the player owns is another amount: of one resource, or of any.</summary>
public sealed record WalletChanged(UserData.ResourceId? Resource = null) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.UserDataUpdate;
}

/// <summary>The player got coins.</summary>
public sealed record CoinsAdded(int Count, GameBIManager.ItemChangeReasonArgs Reason) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.AddCoin;
}
