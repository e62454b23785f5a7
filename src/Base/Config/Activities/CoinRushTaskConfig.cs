/// <summary>A level of the lost purse.</summary>
public class CoinRushTaskConfig : TableBase
{
    public int Id;
    public int Level;

    /// <summary>The coins of the whole event that lead here.</summary>
    public int Coin;

    public override int GetID() => Id;
}
