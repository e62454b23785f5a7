/// <summary>The settings of a season.</summary>
public class TableBattlePassConfig : TableBase
{
    public int id;

    /// <summary>The row of the shop that sells the pass.</summary>
    public int shopItemId;

    /// <summary>What comes with the pass: a resource or a thing of the board, and how many.</summary>
    public int[] buyReward = [];

    public override int GetID() => id;
}
