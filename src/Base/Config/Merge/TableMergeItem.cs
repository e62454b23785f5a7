/// <summary>One thing that can lie on a board.</summary>
[Table("configs/merge/mergeitem")]
public class TableMergeItem : TableBase
{
    [Unique, AtLeast(1)] public int id;
    [Needed, TextKey] public string name_key = "";
    [Needed, Sprite("MergeIconAtlas")] public string image = "";

    /// <summary>Lifts the icon in order tips.</summary>
    public float offsetY;

    /// <summary>A value of MergeItemType.</summary>
    public int type;

    /// <summary>1 for the first item of a line.</summary>
    [AtLeast(1)] public int level;
    [Refers(typeof(TableMergeLine))] public int in_line;

    /// <summary>Producers of other lines that drop this item; -1 alone means none.</summary>
    [Refers(typeof(TableMergeItem), None = -1)] public int[] re_line = [];

    /// <summary>Sources named first when the player asks where to get the item.</summary>
    [Refers(typeof(TableMergeItem))] public int[] reSp_line = [];
    public bool order_possible;

    /// <summary>The description; its "{0}" takes a number that depends on the kind.</summary>
    [TextKey] public string item_des = "";
    [Refers(typeof(TableMergeItem))] public int pre_level;

    /// <summary>What two of this item merge into; -1 at the top of the line.</summary>
    [Refers(typeof(TableMergeItem), None = -1)] public int next_level = -1;

    /// <summary>Coins for selling it; negative: not for sale.</summary>
    public int sold_gold;

    /// <summary>1: what it produces lands under a web.</summary>
    public int output_lock;

    /// <summary>The producer refills only once all its charges are gone.</summary>
    public bool is_product_all_cd;
    public bool energy_frenzy;

    /// <summary>Outputs of one cycle, and charges that one cool-down adds.</summary>
    [AtLeast(0)] public int output_amount;

    /// <summary>Charges it can hold; 0: it keeps none.</summary>
    [AtLeast(0)] public int max_output_amount;
    [AtLeast(0)] public int time_output_amount;
    [AtLeast(0)] public int time_max_output_amount;

    /// <summary>Minutes until the next charges.</summary>
    [AtLeast(0)] public float cd_time;

    /// <summary>1 and the gems that skip a whole wait.</summary>
    public int[] cdspeed_cost = [];

    /// <summary>1 and the gems that skip a whole wait of the timed production.</summary>
    public int[] time_cdspeed_cost = [];

    /// <summary>An ActiveCostType and its value: coins for kind 2, minutes for kinds 3 and 4.</summary>
    public int[] active_cost = [];

    /// <summary>1 and the energy of one tap.</summary>
    public int[] output_cost = [];

    /// <summary>2 and the seconds between two timed outputs.</summary>
    public int[] timeOutput_cost = [];

    /// <summary>The player level from which each output can drop.</summary>
    [SameLengthAs(nameof(output), OrEmpty = true)] public int[] outputLimit = [];
    [Refers(typeof(TableMergeItem)), AtLeast(1)] public int[] output = [];

    /// <summary>How often each output drops, compared with the others.</summary>
    [SameLengthAs(nameof(output)), AtLeast(0)] public int[] power = [];
    public int[] show_power = [];
    [Refers(typeof(TableMergeItem)), AtLeast(1)] public int[] timeOutput = [];
    [SameLengthAs(nameof(timeOutput)), AtLeast(0)] public int[] timeOutputPower = [];

    /// <summary>For each output, how many others may drop before it must; 0: any number.</summary>
    [SameLengthAs(nameof(output), OrEmpty = true), AtLeast(0)] public int[] Max_Drop_Interval = [];

    /// <summary>Production cycles until it is used up; 0: it lasts for ever.</summary>
    [AtLeast(0)] public int onelife;

    /// <summary>What a used-up producer turns into.</summary>
    [Refers(typeof(TableMergeItem))] public int out_death;

    /// <summary>What a tap gives: gems, energy, coins, experience or event points.</summary>
    [AtLeast(0)] public int value;

    /// <summary>Percent chance that merging two of this item also makes a bubble.</summary>
    [AtLeast(0)] public int[] bubble_rate = [];

    /// <summary>How often each kind of bubble comes, compared with the others; kind 1 opens for a video.</summary>
    [AtLeast(0)] public int[] unlcok_power_bubble = [];

    /// <summary>Gems that open a bubble with this item.</summary>
    [AtLeast(0)] public int unlcok_cost_bubble;

    /// <summary>Bubbles with this item a day; 0: never.</summary>
    [AtLeast(0)] public int day_bubble_count;

    /// <summary>Gems that free the item from a web.</summary>
    [AtLeast(0)] public int unlcok_cost_net;

    /// <summary>Minutes a time booster moves the clocks, or uses of a tool.</summary>
    [AtLeast(0)] public int booster_factor;

    /// <summary>Gems asked for splitting the item.</summary>
    [AtLeast(0)] public int Gem_split;

    /// <summary>A video can skip the wait.</summary>
    public bool rv_speedup;
    public bool sold_confirm;

    /// <summary>Timed charges that a video gives.</summary>
    public int rv_speed_count;

    /// <summary>Outputs of a new producer's first cycle; 0: a full one.</summary>
    [AtLeast(0)] public int original_count;
    [AtLeast(0)] public int time_original_count;

    /// <summary>A resource and its amount, given for the first look at the item in the collection.</summary>
    public int[] gallery_award = [];

    /// <summary>Worth of the item; orders and offers are weighed by it.</summary>
    [AtLeast(1)] public int price;

    /// <summary>The item counts as a source of its line.</summary>
    public bool isSpecial;

    /// <summary>The order from which merged producers keep their charges.</summary>
    [Refers(typeof(TableTask))] public int output_rules_task;
    public bool master_card_undo;

    /// <summary>What drops beside the item when it is merged.</summary>
    [Refers(typeof(TableMergeItem))] public int merge_output;

    /// <summary>Which effect shows when it is merged, from 1; 0: none.</summary>
    [AtLeast(0)] public int merge_effect_index;

    /// <summary>Percent per output, as shown to the player.</summary>
    [SameLengthAs(nameof(output), OrEmpty = true)] public int[] output_probability = [];

    /// <summary>Minutes of each step of a cool-down that changes from cycle to cycle.</summary>
    [AtLeast(0)] public int[] big_smale_cd = [];

    /// <summary>For each step the prices that replace <see cref="cdspeed_cost"/>: "1,2;1,4".</summary>
    public string big_smale_cdspeed = "";

    /// <summary>What the item becomes when its line is withdrawn; 0: it goes.</summary>
    [Refers(typeof(TableMergeItem))] public int recovery_item;

    /// <summary>Fixed outputs of a cycle, in order; 0: leave it to chance.</summary>
    [Refers(typeof(TableMergeItem))] public int[] level_box_produce = [];

    public override int GetID() => id;
}
