/// <summary>The offer for a player without energy. Times are minutes.</summary>
[Table("configs/global/energypackage")]
public class TableEnergyPackage : TableBase
{
    [Unique] public int id;

    /// <summary>How long it stays on offer.</summary>
    [AtLeast(1)] public int packageCD;

    /// <summary>Pause between two showings of a day.</summary>
    [AtLeast(0)] public int shortCd;

    /// <summary>Showings a day.</summary>
    [AtLeast(1)] public int dayPop;

    /// <summary>Pause after the last showing of a day.</summary>
    [AtLeast(0)] public int longCd;

    /// <summary>Pause after a purchase.</summary>
    [AtLeast(0)] public int payCd;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] itemId = [];
    [SameLengthAs(nameof(itemId)), AtLeast(1)] public int[] ItemNum = [];
    public string discount = "";
    [TextKey] public string name = "";

    public override int GetID() => id;
}
