/// <summary>A resource of the player, shown with an icon: gems, coins, energy and the like.</summary>
[Table("configs/global/item")]
public class TableItem : TableBase
{
    [Unique] public int id;
    public string name = "";
    public int boostId;
    [Needed, Sprite("CoomonAtlas")] public string image = "";

    /// <summary>The icon for large places; empty: <see cref="image"/>.</summary>
    [Sprite("CoomonAtlas")] public string imageBig = "";

    /// <summary>The icon among rewards; empty: <see cref="image"/>.</summary>
    [Sprite("CoomonAtlas")] public string imageReward = "";
    public int type;
    public string atlasPath = "";

    public override int GetID() => id;
}
