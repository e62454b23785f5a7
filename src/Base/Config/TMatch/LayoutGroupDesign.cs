namespace Quelmar.Config.TMatch;

/// <summary>How mixed heaps differ for a group of players.</summary>
[Table("configs/tmatch/layoutgroupdesign", Document = "Configs/TMatch/match")]
public class LayoutGroupDesign : TableBase
{
    [Unique] public int levelUserGroup;

    /// <summary>Multiplies the number of things that nobody wants.</summary>
    public float untargetCntValue;

    /// <summary>The part of their kinds that has the colour of a wanted one.</summary>
    public float garbleNormalValue;
    public float garbleHardValue;
    public float garbleDemonValue;

    public override int GetID() => levelUserGroup;
}
