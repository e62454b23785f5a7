using static Gameplay.UserData;

namespace Deco.World;

public enum WorldViewMode { Normal, Preview }

/// <summary>
/// A world of areas, stages, places and their looks, built from the tables and the save. This part holds its life; the
/// others the camera and the touches.
/// </summary>
public partial class DecoWorld : DecoGraphicHost<DecoWorldGraphic>
{
    public enum Status { Lock, Unlock }

    /// <summary>Areas above this number belong to events; the world does not wait for them.</summary>
    const int LastAreaOfRoad = 998;

    /// <summary>The area of events, whose places nobody is sent to.</summary>
    public const int EventArea = 999;

    /// <summary>The depth where there is nothing to measure.</summary>
    public const float DefaultZ = float.MaxValue;

    static readonly PerRuntime<Library> library = new(() => new());

    readonly OrderedDictionary<int, DecoArea> areas = [];
    readonly OrderedDictionary<int, List<DecoNode>> openNodes = [];

    public DecoWorld(TableWorlds config, StorageWorld storage)
    {
        (Config, Storage) = (config, storage);
        if (Id == 1)
            Storage.State = (int)Status.Unlock;
        Graphic = new(this);
        WorldLib[Id] = this;
        DaysManager.Instance.CompleteFixData = false;
        foreach (var id in config.areaIds)
            if (DecorationConfigManager.Instance.GetAreaConfig(id) is { } area)
                areas.Add(id, new(area, AssetCheckManager.GetStorageArea(storage, id), this));
            else
                Log.Error($"areaConfig is null:{id}");
        DaysManager.Instance.CompleteFixData = true;
        Settle();
    }

    public static OrderedDictionary<int, DecoWorld> WorldLib => library.Value.Worlds;
    public static OrderedDictionary<int, DecoArea> AreaLib => library.Value.Areas;
    public static OrderedDictionary<int, DecoStage> StageLib => library.Value.Stages;
    public static OrderedDictionary<int, DecoNode> NodeLib => library.Value.Nodes;
    public static OrderedDictionary<int, DecoItem> ItemLib => library.Value.Items;

    /// <summary>The places at which the player could go on, as of the last <see cref="UpdateSuggestNode"/>.</summary>
    public static List<DecoNode> SuggestNode => library.Value.Suggested;

    public int Id => Config.id;
    public TableWorlds Config { get; }
    public StorageWorld Storage { get; }
    public bool IsLocked => Storage.State <= (int)Status.Lock;

    /// <summary>The areas in the order in which they open.</summary>
    public IReadOnlyDictionary<int, DecoArea> AreaDict => areas;

    public DecoNode? SelectedNode { get; set; }
    public DecoArea? SelectedArea { get; private set; }

    /// <summary>In a preview the world takes no touches.</summary>
    public WorldViewMode ViewMode { get; set; }
    public bool IsPreviewMode => ViewMode == WorldViewMode.Preview;

    /// <summary>The camera over the world; null while that is not loaded.</summary>
    public PinchMapComponent? PinchMap => Graphic.PinchMap;

    /// <summary>Forgets all worlds with everything in them.</summary>
    public static void ClearLibrary() => library.Existing = null;

    /// <summary>All areas of the road are restored; then the next world is open.</summary>
    public bool IsFinish()
    {
        if (areas.Values.Any(static area => area.Id <= LastAreaOfRoad && !area.IsFinish))
            return false;
        WorldLib.GetValueOrDefault(Id + 1)?.TryUnlock();
        return true;
    }

    /// <summary>Opens the world with its first area.</summary>
    public void TryUnlock()
    {
        if (IsLocked)
            Storage.State = (int)Status.Unlock;
        if (areas.Values.FirstOrDefault() is { IsUnlock: false } first)
            first.Unlock();
    }

    /// <summary>Promises more when nothing is left to restore. True if so.</summary>
    public bool TryWorldFinish()
    {
        if (!areas.Values.All(static area => area.IsFinish))
            return false;
        Graphic.ShowComingSoon();
        return true;
    }

    /// <summary>Where the player should go on: the most urgent place for coins, else one for keys, or null.</summary>
    public DecoNode? GetSuggestNode()
    {
        DecoNode? forCoins = null, forKeys = null;
        foreach (var node in NodeLib.Values)
        {
            if (node.Area.World != this || !node.SuggestTest)
                continue;
            if (node.Config.costId == (int)ResourceId.Coin && (forCoins == null || node.Config.suggestLevel < forCoins.Config.suggestLevel))
                forCoins = node;
            else if (node.Config.costId == (int)ResourceId.RareDecoCoin)
                forKeys = node;
        }
        return forCoins ?? forKeys;
    }

    /// <summary>Collects anew the places at which the player could go on.</summary>
    public void UpdateSuggestNode()
    {
        SuggestNode.Clear();
        SuggestNode.AddRange(areas.Values.SelectMany(static area => area.Nodes).Where(static node => node.SuggestTest));
    }

    /// <summary>For each open area the places that are open and not finished. The same map each time, filled anew.</summary>
    public IReadOnlyDictionary<int, List<DecoNode>> GetUnlockAndNotOwnedNodes()
    {
        openNodes.Clear();
        foreach (var area in areas.Values)
            if (area.IsUnlock && area.Id != EventArea)
                openNodes.Add(area.Id, [.. area.Nodes.Where(static node => !node.Locked && !node.IsFinish)]);
        return openNodes;
    }

    /// <summary>The first area that is open and not restored yet, or 0.</summary>
    public int GetCurrentAreaId() => areas.Values.FirstOrDefault(static area => area.IsUnlock && !area.IsFinish)?.Id ?? 0;

    /// <summary>The stage on which the player is: the first open one of the last area that is open, or the last one of all.</summary>
    public int GetCurrentStageId()
    {
        var open = areas.Values.Where(static area => area.IsUnlock && !area.IsFinish)
            .Select(static area => area.StageDict.Values.FirstOrDefault(static stage => !stage.Locked && !stage.IsFinish)).OfType<DecoStage>();
        return open.LastOrDefault()?.Config.id ?? areas.Values.LastOrDefault()?.Config.stages.LastOrDefault() ?? 0;
    }

    /// <summary>Finds out anew what is missing of all areas.</summary>
    public void RefreshAreaStatus()
    {
        foreach (var area in areas.Values)
            area.Graphic.RefreshMask();
    }

    /// <summary>Ends the view of an event, and shows its places as they are.</summary>
    public void ExistFestivalViewMode(IReadOnlyCollection<int> itemIds)
    {
        ViewMode = WorldViewMode.Normal;
        foreach (var id in itemIds)
            ItemLib.GetValueOrDefault(id)?.Node.EndPreview(playAnim: true);
    }

    /// <summary>Shows the world with the camera at the suggested place or, if not wanted, where it was last at rest.</summary>
    public void Show(bool fromLogin, bool focusToSuggestNode)
    {
        ViewMode = WorldViewMode.Normal;
        Graphic.Show(fromLogin);
        if (focusToSuggestNode)
            LookAtSuggestNode();
        else
            PinchMap?.Reset();
        DecoManager.Instance.EnableUpdate = true;
    }

    public void Hide()
    {
        DecoManager.Instance.EnableUpdate = false;
        Graphic.Hide();
    }

    /// <summary>Puts the world out of every camera's sight, or back; all else goes on.</summary>
    public void HideByPosition() => Graphic.Move(new(10000, 10000, 0));

    /// <inheritdoc cref="HideByPosition"/>
    public void ShowByPosition() => Graphic.Move(default);

    public void Update()
    {
        if (GameObject is { IsActive: true } && !IsPreviewMode)
            UpdateTouch();
    }

    /// <summary>Unloads all that is seen, looks first and the map last.</summary>
    public override void UnloadGraphic()
    {
        foreach (var area in areas.Values)
        {
            foreach (var node in area.Nodes)
            {
                foreach (var item in node.ItemDic.Values)
                    item.UnloadGraphic();
                node.UnloadGraphic();
            }
            area.UnloadGraphic();
        }
        Graphic.Unload();
    }

    /// <summary>
    /// Brings a save to where its places lead, whatever it was cut short in: finished stages open the next ones, a restored
    /// area the one after it, and a first look that was never paid is paid now.
    /// </summary>
    void Settle()
    {
        for (var hasMoved = true; hasMoved;)
        {
            hasMoved = false;
            foreach (var area in areas.Values)
                hasMoved |= area.Settle();
            for (var i = 1; i < areas.Count; i++)
                if (areas.GetAt(i - 1).Value.IsFinish && areas.GetAt(i).Value is { IsUnlock: false, Id: <= LastAreaOfRoad } next)
                {
                    next.Unlock();
                    hasMoved = true;
                }
        }
        foreach (var area in areas.Values)
        {
            area.RemoveMask();
            foreach (var node in area.Nodes)
                if (node.IsFinish)
                    node.PayFirstLook();
        }
    }

    sealed class Library
    {
        internal readonly OrderedDictionary<int, DecoWorld> Worlds = [];
        internal readonly OrderedDictionary<int, DecoArea> Areas = [];
        internal readonly OrderedDictionary<int, DecoStage> Stages = [];
        internal readonly OrderedDictionary<int, DecoNode> Nodes = [];
        internal readonly OrderedDictionary<int, DecoItem> Items = [];
        internal readonly List<DecoNode> Suggested = [];
    }
}
