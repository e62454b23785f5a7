using static Gameplay.UserData;

namespace Decoration;

/// <summary>
/// The village as the rest of the game sees it. This part loads and shows worlds and finds what is in them; the other one
/// chooses places and changes their looks.
/// </summary>
public partial class DecoManager : GlobalSystem<DecoManager>
{
    /// <summary>Seconds that a world gets to settle after it was loaded: what is near the camera comes by itself.</summary>
    const float SettleSeconds = 0.4f;

    Routine entering = Routine.Ended;

    /// <summary>The world that is shown, or null.</summary>
    public DecoWorld? CurrentWorld { get; private set; }

    /// <summary>All that is seen of the entered world has been loaded.</summary>
    public bool IsWorldReady { get; set; }

    /// <summary>The player is with the world: it takes touches, and what floats over it follows.</summary>
    public bool EnableUpdate { get; set; }

    /// <summary>The world takes no touches for a while.</summary>
    public bool IsPauseMove { get; private set; }

    /// <summary>A weak device has memory for what is seen of one world alone.</summary>
    public static bool LoadSinleWorld => QualityMgr.Level < QualityMgr.QualityLevel.Medium;

    /// <summary>Pools for what comes and goes over the world.</summary>
    public GameObjectPoolManager PoolManager => field ??= new();

    /// <summary>Builds all worlds anew from the tables and the save.</summary>
    public void LoadWorlds()
    {
        CleanAll();
        foreach (var row in DecorationConfigManager.Instance.WorldConfigs)
            _ = new DecoWorld(row, AssetCheckManager.GetStorageWorld(row.id));
    }

    /// <summary>
    /// Loads what is seen of a world, instead of any that is being loaded, calls back and lets it settle. From the second world
    /// on the others are made ready as well.
    /// </summary>
    public void EnterWolrd(int worldId, Action<float>? updateProcess = null, Action<bool>? enterCall = null)
    {
        entering.Stop();
        IsWorldReady = false;
        entering = CoroutineManager.Instance.StartCoroutine(Co_LoadWorldGraphic(worldId, updateProcess, enterCall)) ?? Routine.Ended;
    }

    /// <summary>Makes a world the current one and shows it.</summary>
    public void ShowWorld(int worldId, bool fromLogin, bool focusToSuggestNode)
    {
        CurrentWorld = DecoWorld.WorldLib.GetValueOrDefault(worldId);
        CurrentWorld?.Show(fromLogin, focusToSuggestNode);
    }

    public void CleanCurrentWorld()
    {
        CurrentWorld?.UnloadGraphic();
        CurrentWorld = null;
        EnableUpdate = IsPauseMove = false;
    }

    /// <summary>Unloads the current world and forgets all of them.</summary>
    public void CleanAll()
    {
        entering.Stop();
        CleanCurrentWorld();
        // One that is still being loaded is not the current one yet.
        foreach (var world in DecoWorld.WorldLib.Values)
            world.UnloadGraphic();
        DecoWorld.ClearLibrary();
    }

    /// <summary>To be called in each frame that the player spends with the world.</summary>
    public override void Update()
    {
        if (EnableUpdate)
            CurrentWorld?.Update();
    }

    public void PauseAll() => IsPauseMove = true;
    public void ResumeAll() => IsPauseMove = false;
    public static Camera GetCamera() => DecoSceneRoot.Instance.mSceneCamera;

    public DecoArea? FindArea(int id) => DecoWorld.AreaLib.GetValueOrDefault(id);
    public DecoNode? FindNode(int id) => DecoWorld.NodeLib.GetValueOrDefault(id);
    public DecoItem? FindItem(int id) => DecoWorld.ItemLib.GetValueOrDefault(id);
    public DecoNode? FindNodeByItem(int id) => FindItem(id)?.Node;

    /// <summary>The part of an area's places that the player has bought, and how many they are. Those for keys and for events do not count.</summary>
    public float GetAreaDecorationRate(int areaId, out int decNum)
    {
        var counted = FindArea(areaId) is { IsUnlock: true } area ? area.Nodes.Where(static node => !node.CanPassTest).ToList() : [];
        decNum = counted.Count(static node => node.IsOwned);
        return counted.Count == 0 ? 0 : (float)decNum / counted.Count;
    }

    public bool IsAreaUnLock(int areaId) => FindArea(areaId)?.IsUnlock == true;

    /// <summary>Whether a place is the first of its stage.</summary>
    public bool IsFirstNode(DecoNode? node) => node?.Stage.IsFirstNode(node.Id) == true;

    /// <summary>The place with which an area begins, or null.</summary>
    public DecoNode? GetFirstNode(int areaId) => FindArea(areaId)?.Nodes.FirstOrDefault();

    /// <summary>The next area that is still closed, or null.</summary>
    public DecoArea? GetLockArea()
    {
        foreach (var row in DecorationConfigManager.Instance.AreaConfigList)
            if (FindArea(row.id) is { IsUnlock: false } area)
                return area;
        return null;
    }

    /// <summary>How many places of the current world the player has bought for coins.</summary>
    public int GetOwnedNodeNum() => CurrentWorld?.AreaDict.Values.SelectMany(static area => area.Nodes)
        .Count(static node => node.IsOwned && node.Config.costId == (int)ResourceId.Coin) ?? 0;

    /// <summary>True when the player has restored this place.</summary>
    public bool IsOwnedNode(int nodeId) => FindNode(nodeId)?.IsOwned == true;

    /// <summary>True when this look belongs to the player.</summary>
    public bool IsOwnedDecoBuilding(int itemId) => FindItem(itemId)?.IsOwned == true;

    IEnumerator Co_LoadWorldGraphic(int worldId, Action<float>? updateProcess, Action<bool>? enterCall)
    {
        // The one that is entered comes last, and keeps the fog.
        foreach (var world in DecoWorld.WorldLib.Values.OrderBy(world => world.Id == worldId).ToList())
            if (world.Id == worldId || worldId > 1 && !LoadSinleWorld)
                yield return Load(world);
        updateProcess?.Invoke(1);
        enterCall?.Invoke(DecoWorld.WorldLib.ContainsKey(worldId));
        yield return Wait.Seconds(SettleSeconds);
        IsWorldReady = true;
    }

    static IEnumerator Load(DecoWorld world) => Pieces.Run(
    [
        () => world.LoadGraphic(DecoSceneRoot.Instance.mRoot),
        world.Graphic.LoadFog,
        .. world.AreaDict.Values.Select(area => (Action)(() =>
        {
            if (world.PinchMap?.Object.Find($"Areas/{area.Id}") is { } place)
                area.LoadGraphic(place);
        })),
    ]);
}
