/// <summary>The pace at which new orders come. Times are minutes.</summary>
[Table("configs/task/attenuation")]
public class TableAttenuation : TableBase
{
    [Unique] public int id;
    public int unlock_level;

    /// <summary>How far back filled orders count.</summary>
    public int attenuation_time;

    /// <summary>With this many of them, new orders wait.</summary>
    public int attenuation_task;

    /// <summary>How long they wait.</summary>
    public int replenish_time;

    /// <summary>The order after which orders are generated.</summary>
    [Refers(typeof(TableTask))] public int dynamic_open;

    /// <summary>The player level from which quick orders come too.</summary>
    public int readily_open;
    public int readily_time;
    public int readily_normaltasknum;
    public int readily_daymax;
    public int readily_taskmax;
    public int readily_randomnum;

    /// <summary>Percent chance that an ordinary order asks for three things.</summary>
    public int tritask_weight;

    public override int GetID() => id;
}
