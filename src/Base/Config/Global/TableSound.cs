/// <summary>A sound or a piece of music by number.</summary>
[Table("configs/global/sound")]
public class TableSound : TableBase
{
    [Unique] public int id;
    [Needed] public string sound_name = "";

    /// <summary>The folder of the file; empty or "none": the usual one.</summary>
    public string sound_path = "";
    public string DESC = "";

    public override int GetID() => id;
}
