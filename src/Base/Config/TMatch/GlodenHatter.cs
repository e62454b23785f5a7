namespace Quelmar.Config.TMatch;

/// <summary>What lies in the next heap after so many wins in a row.</summary>
[Table("configs/tmatch/glodenhatter", Document = "Configs/TMatch/match")]
public class GlodenHatter : TableBase
{
    [Unique] public int id;
    [AtLeast(1)] public int times;
    [Needed, Refers(typeof(TMatchShop.ItemConfig))] public int[] rewardID = [];
    [SameLengthAs(nameof(rewardID)), AtLeast(1)] public int[] rewardCnt = [];

    public override int GetID() => id;
}
