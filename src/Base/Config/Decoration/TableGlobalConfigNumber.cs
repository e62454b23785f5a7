/*
 * Pairs a unique key with a number; DecorationConfigManager finds the value by key, not by id.
 */
namespace Decoration;

/// <summary>A named number of the village.</summary>
[Table("configs/decoration/globalconfignumber")]
public class TableGlobalConfigNumber : TableBase
{
    [Unique] public int id;
    [Needed, Unique] public string key = "";
    public float value;
    public string desc = "";
    public string log = "";

    public override int GetID() => id;
}
