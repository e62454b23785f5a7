namespace Quelmar.Config.TMatch;

/// <summary>What may be wanted first in a mixed heap, by its difficulty.</summary>
[Table("configs/tmatch/targetdesign", Document = "Configs/TMatch/match")]
public class TargetDesign : TableBase
{
    [Unique] public int difficulty;
    [Needed] public int[] firstTargetLayer = [];

    public override int GetID() => difficulty;
}
