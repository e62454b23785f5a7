namespace TMatch;

/// <summary>Counts how often the player paid to go on: each time costs more.</summary>
public sealed class TMatchPruchaseBoostSystem : GlobalSystem<TMatchPruchaseBoostSystem>
{
    public int RetainPurchaseCntInSingleLevel { get; set; }
}
