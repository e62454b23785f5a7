/// <summary>An order of the fixed chain, for players who have paid and for those who have not.</summary>
[Table("configs/task/task")]
public class TableTask : TableBase
{
    [Unique, AtLeast(1)] public int id;

    /// <summary>Orders that must be filled first; -1 starts the chain, nothing leaves the order to a story.</summary>
    [Refers(typeof(TableTask), None = -1)] public int[] frontTaskIds = [];

    /// <summary>1 ordinary, 2 special, 5 of a guest who comes to stay.</summary>
    [AtLeast(1)] public int type;

    /// <summary>1 ends the chain: generated orders follow.</summary>
    public int jumpDynamic;

    /// <summary>The player level from which the order comes; 0: any.</summary>
    [AtLeast(0)] public int refreshLevel;
    public int free_hardTask;
    [Needed, Refers(typeof(TableMergeItem))] public int[] free_itemId = [];
    [SameLengthAs(nameof(free_itemId)), AtLeast(1)] public int[] free_itemNum = [];
    [Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] free_rewardType = [];
    [SameLengthAs(nameof(free_rewardType)), AtLeast(1)] public int[] free_rewardNum = [];
    public int free_dogCookiesNum;
    public bool free_assist;
    public int pay_hardTask;
    [Needed, Refers(typeof(TableMergeItem))] public int[] pay_itemId = [];
    [SameLengthAs(nameof(pay_itemId)), AtLeast(1)] public int[] pay_itemNum = [];
    [Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] pay_rewardType = [];
    [SameLengthAs(nameof(pay_rewardType)), AtLeast(1)] public int[] pay_rewardNum = [];
    public int pay_dogCookiesNum;
    public bool pay_assist;
    [Refers(typeof(TableTaskHeadSpine))] public int headId;

    public override int GetID() => id;
}
