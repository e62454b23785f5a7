namespace Decoration;

/// <summary>A place that the player buys and then gives a look.</summary>
[Table("configs/decoration/nodes")]
public class TableNodes : TableBase
{
    [Unique, AtLeast(1)] public int id;
    public string comment = "";

    /// <summary>Places of the same stage that come first.</summary>
    [Refers(typeof(TableNodes))] public int[] dependNodeIds = [];
    [TextKey] public string title = "";

    /// <summary>A sprite of the area's own atlas.</summary>
    public string icon = "";

    /// <summary>The resource that pays for it: coins, keys or what an event brings.</summary>
    [Refers(typeof(global::TableItem))] public int costId;

    /// <summary>Below 0 it costs nothing and belongs to the player as soon as it opens.</summary>
    public int price;
    [Refers(typeof(global::TableItem), typeof(TableMergeItem))] public int[] rewardId = [];
    [SameLengthAs(nameof(rewardId)), AtLeast(1)] public int[] rewardNumber = [];

    /// <summary>The place whose choice of looks this one follows.</summary>
    [Refers(typeof(TableNodes))] public int nodeDepends;

    /// <summary>It is seen only once these are finished.</summary>
    [Refers(typeof(TableNodes))] public int[] viewDependNodes = [];

    /// <summary>Not seen any more once this one belongs to the player.</summary>
    [Refers(typeof(TableNodes))] public int[] hideNodes = [];

    /// <summary>What stands there before any choice.</summary>
    [Refers(typeof(TableItem))] public int defaultItem;

    /// <summary>The looks to choose from; 0 for none.</summary>
    [Refers(typeof(TableItem))] public int[] itemList = [];

    /// <summary>The camera's scale at which it is looked at; 0: the usual one.</summary>
    [AtLeast(0)] public float cameraFocus;

    /// <summary>The same on a nearly square screen.</summary>
    [AtLeast(0)] public float cameraFocusPad;
    public string cameraFocusbeizhu = "";

    /// <summary>The lowest one is suggested first.</summary>
    public int suggestLevel;
    public bool hideAfterShow;

    /// <summary>Seen also while its area is closed.</summary>
    public bool isLockShow;
    [Refers(typeof(TableNpcConfig))] public int npcConfigId;
    public bool touchAnim;
    [Refers(typeof(TableInteractLogic))] public int interactLogic;

    public override int GetID() => id;
}
