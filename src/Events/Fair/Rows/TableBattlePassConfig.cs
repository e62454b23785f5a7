/// <summary>The settings of a season.</summary>
public class TableBattlePassConfig : TableBase
{
    public int id;

    /// <summary>The row of the shop that sells the pass.</summary>
    public int shopItemId;

    /// <summary>What comes with the pass: a resource or a thing of the board, and how many.</summary>
    public int[] buyReward = [];

    /// <summary>More days of the season can be bought for so many days, and up to so many days before its end.</summary>
    public int extraShowDays;
    public int extraDays;

    public override int GetID() => id;
}
