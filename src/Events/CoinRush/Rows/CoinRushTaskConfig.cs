/// <summary>A tube of the clock that counts coins.</summary>
public class CoinRushTaskConfig : TableBase
{
    [Unique] public int Id;
    public int Level;

    /// <summary>The coins of the whole event that fill it.</summary>
    [AtLeast(1)] public int Coin;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] RewardId = [];
    [SameLengthAs(nameof(RewardId)), AtLeast(1)] public int[] RewardNum = [];

    public override int GetID() => Id;
}
