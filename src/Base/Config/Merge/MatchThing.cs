/// <summary>Something that the player can have in the triple-match mode.</summary>
public abstract class MatchThing : TableBase
{
    [Unique] public int id;
    public int type;
    public int[] param = [];

    /// <summary>What lies in the heap for it.</summary>
    public int subId;
    [TextKey] public string name = "";
    [Sprite("TMatchAtlas")] public string pic_res = "";
    [Sprite("TMatchAtlas")] public string pic_res_big = "";
    [Sprite("TMatchAtlas")] public string pic_res_special = "";

    /// <summary>The most that the player can have; 0: any number.</summary>
    [AtLeast(0)] public int max;
    public bool ignoreMax;

    /// <summary>What a new player has.</summary>
    [AtLeast(0)] public int initialNum;

    /// <summary>Not 0: one more comes by itself every <see cref="autoClaimInterval"/> seconds.</summary>
    public int autoClaim;
    public int autoClaimInterval;

    /// <summary>What one is bought with, and how much of it one costs.</summary>
    public int exchange;
    [AtLeast(0)] public int price;
    [TextKey] public string sourceDesc = "";
    public string eventSource = "";

    /// <summary>Seconds, or sets of three.</summary>
    public int effectValue1;

    /// <summary>As many as one likes for <see cref="infiniityTime"/> seconds.</summary>
    public bool infinity;
    public int infiniityTime;

    /// <summary>The sign on its icon: 1 none, 2 endless, 3 doubled.</summary>
    public int infinityIcon;

    public override int GetID() => id;
}
