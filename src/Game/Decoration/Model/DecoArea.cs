namespace Deco.Area;

/// <summary>A part of the village that opens as a whole. When all its stages are finished, the next one opens.</summary>
public class DecoArea : DecoGraphicHost<DecoAreaGraphic>
{
    /// <summary>An open area stays under its mask until the player has seen it open.</summary>
    public enum Status { Lock, Unlock, MaskRemove, Complete }

    readonly OrderedDictionary<int, DecoStage> stages = [];

    public DecoArea(TableAreas config, StorageArea storage, DecoWorld world)
    {
        (Config, Storage, World) = (config, storage, world);
        Graphic = new(this);
        DecoWorld.AreaLib[Id] = this;
        foreach (var id in config.stages)
            if (AssetCheckManager.GetStorageStage(storage, id) is { } saved)
                stages.Add(id, new(DecorationConfigManager.Instance.GetStageConfig(id)!, saved, this));
        if (!IsUnlock && config.isDefaultUnlock > 0)
            Unlock();
        RemoveMask();
    }

    public int Id => Config.id;
    public TableAreas Config { get; }
    public StorageArea Storage { get; }
    public DecoWorld World { get; }
    public IReadOnlyDictionary<int, DecoStage> StageDict => stages;
    public IEnumerable<DecoNode> Nodes => stages.Values.SelectMany(static stage => stage.NodeDic.Values);
    public bool IsUnlock => Storage.State > (int)Status.Lock;

    public bool IsFinish => Storage.State >= (int)Status.Complete;

    /// <summary>Whether nothing has to be downloaded first. Newer content for what is in sight already comes with the next start.</summary>
    public bool IsHere => Graphic.IsResReady || AssetCheckManager.Instance.GetAreaResNeedToDownload(Id).Count == 0;

    /// <summary>Opens the area with its first stage. Who shows that to the player lets the story tell of it.</summary>
    public void Unlock()
    {
        if (IsUnlock)
            return;
        Storage.State = (int)Status.Unlock;
        Graphic.RefreshMask();
        stages.Values.FirstOrDefault()?.Unlock();
    }

    /// <summary>Notes that the player has seen the area open.</summary>
    public void RemoveMask()
    {
        if (Storage.State == (int)Status.Unlock)
            Storage.State = (int)Status.MaskRemove;
    }

    /// <summary>True when all stages are finished; then the next area is open.</summary>
    public bool TryFinish()
    {
        if (IsFinish)
            return true;
        if (!stages.Values.All(static stage => stage.IsFinish))
            return false;
        Storage.State = (int)Status.Complete;
        if (World.AreaDict.TryGetValue(Config.nextAreaId, out var next) && !next.IsUnlock)
            next.Unlock();
        Graphic.RefreshMask();
        return true;
    }

    /// <summary>Takes every step that the places already allow, as after a save that was cut short. True if there was one.</summary>
    public bool Settle()
    {
        if (!IsUnlock)
            return false;
        var hasMoved = false;
        if (stages.Values.FirstOrDefault() is { Locked: true } first)
        {
            first.Unlock();
            hasMoved = true;
        }
        foreach (var stage in stages.Values)
            if (!stage.Locked)
                hasMoved |= stage.NodeDependenceTest() | (!stage.IsFinish && stage.TryFinish());
        return hasMoved | (!IsFinish && TryFinish());
    }

    /// <summary>Everything of the area has been downloaded.</summary>
    public void SetResReady() => Graphic.RefreshMask();

    /// <summary>The place that lies nearest to the viewer at a point of the screen, or null.</summary>
    /// <param name="withLocked">Also one that waits for others.</param>
    public DecoNode? NodeTouchTest(Vector2 screen, bool withLocked = false)
    {
        var (nearest, depth) = ((DecoNode?)null, DecoWorld.DefaultZ);
        foreach (var node in Nodes)
            if ((withLocked || !node.Locked) && node.TouchTest(screen).z is var z && DecoWorld.FrontTest(z, depth))
                (nearest, depth) = (node, z);
        return nearest;
    }

    /// <summary>Gives places of the player looks that belong to the player.</summary>
    public static void ApplyItemList(IEnumerable<int> itemIds)
    {
        foreach (var id in itemIds)
            if (DecoWorld.ItemLib.TryGetValue(id, out var item) && item is { IsOwned: true, Node.IsOwned: true })
                CoroutineManager.Instance.StartCoroutine(item.Node.ChangeItem(id, playShowAnim: true, playHideAnim: true));
    }

    public override string ToString() => $"area {Id}";
}
