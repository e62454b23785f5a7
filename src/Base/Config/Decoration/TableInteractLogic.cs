namespace Decoration;

/// <summary>How a thing of the village changes.</summary>
[Table("configs/decoration/interactlogic")]
public class TableInteractLogic : TableBase
{
    [Unique, AtLeast(1)] public int id;
    [Refers(typeof(TableInteractElement))] public int elementId;
    public string startAnim = "";

    /// <summary>What it plays from then on; "none": as before.</summary>
    public string endAnim = "";

    public override int GetID() => id;
}
