namespace Quelmar.Config.TMatch;

/// <summary>A kind of thing that lies in the heap.</summary>
[Table("configs/tmatch/item", Document = "Configs/TMatch/match")]
public class Item : TableBase
{
    [Unique, AtLeast(1)] public int id;

    /// <summary>Never in a heap that is mixed anew.</summary>
    public bool forbid;

    /// <summary>How high it begins to fall: 1 is large and lies at the bottom, 3 small and on top.</summary>
    [AtLeast(1)] public int layer;

    /// <summary>The thing's picture and its body.</summary>
    [Needed, Sprite("ThingsAtlas")] public string prefabName = "";

    /// <summary>How it lies on the bench: three angles, "-90,0,0".</summary>
    public string layRot = "";

    /// <summary>What it stands for among the player's things, if it is no ordinary one.</summary>
    [Refers(typeof(TMatchShop.ItemConfig))] public int boosterId;

    /// <summary>Its size along each side, "1,1,1".</summary>
    public string scalingRatio = "";

    /// <summary>The effect that goes with it.</summary>
    public string effectName = "";
    public int themeId;

    public int isRed;
    public int isPurple;
    public int isWhite;
    public int isOrange;
    public int isYellow;
    public int isGreen;
    public int isBrown;
    public int isBlue;
    public int isBlack;
    public int isPink;

    public override int GetID() => id;
}
