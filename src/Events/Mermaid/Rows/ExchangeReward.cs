/// <summary>A place of the river that pearls mend.</summary>
public class ExchangeReward : TableBase
{
    [Unique] public int Id;

    /// <summary>Its price.</summary>
    [AtLeast(1)] public int ExchangeScore;

    /// <summary>The look that it gets: the place's number and a 1.</summary>
    [Unique] public int RewardId;
    public string Image = "";

    public override int GetID() => Id;
}
