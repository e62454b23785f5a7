/// <summary>A thing of the triple-match mode as the merge game knows it.</summary>
[Table("configs/merge/tmatchitem")]
public class TableTMatchItem : TableBase
{
    [Unique] public int id;
    public int type;
    public int[] param = [];
    public int subId;
    [TextKey] public string name = "";
    public string pic_res = "";
    public string pic_res_big = "";
    public string pic_res_special = "";
    public int max;
    public bool ignoreMax;
    public int initialNum;
    public int autoClaim;
    public int autoClaimInterval;
    public int exchange;
    public int price;
    public string sourceDesc = "";
    public string eventSource = "";
    public int effectValue1;
    public bool infinity;
    public int infiniityTime;
    public int infinityIcon;

    public override int GetID() => id;
}
