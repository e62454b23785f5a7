namespace Deco.Stage;

/// <summary>Places of an area that are open together. When all are finished, the next stage opens.</summary>
public class DecoStage : DecoGraphicHost<DecoStageGraphic>
{
    public enum Status { Lock, Unlock, Finished }

    readonly OrderedDictionary<int, DecoNode> nodes = [];

    public DecoStage(TableStages config, StorageStage storage, DecoArea area)
    {
        (Config, Storage, Area) = (config, storage, area);
        Graphic = new(this);
        DecoWorld.StageLib[config.id] = this;
        foreach (var id in config.nodes)
            if (!nodes.ContainsKey(id) && AssetCheckManager.GetStorageNode(storage, id) is { } saved)
                nodes.Add(id, new(DecorationConfigManager.Instance.GetNodeConfig(id)!, saved, this));
        NodeDependenceTest();
    }

    public TableStages Config { get; }
    public StorageStage Storage { get; }
    public DecoArea Area { get; }
    public IReadOnlyDictionary<int, DecoNode> NodeDic => nodes;
    public bool Locked => Storage.State <= (int)Status.Lock;
    public bool IsFinish => Storage.State >= (int)Status.Finished;

    public bool IsFirstNode(int nodeId) => Config.nodes is [var first, ..] && first == nodeId;

    public void Unlock()
    {
        if (Locked)
            Storage.State = (int)Status.Unlock;
        NodeNoDependenceTest();
    }

    /// <summary>True when no place is left that the stage waits for.</summary>
    public bool TryFinish()
    {
        if (IsFinish)
            return true;
        if (!nodes.Values.All(node => node.IsFinish || node.CanPassTest))
            return false;
        Storage.State = (int)Status.Finished;
        DecoWorld.StageLib.GetValueOrDefault(Config.nextStageId)?.Unlock();
        return true;
    }

    /// <summary>Opens the places whose predecessors are finished. True if there were any.</summary>
    public bool NodeDependenceTest()
    {
        var hasOpened = false;
        foreach (var node in nodes.Values)
            hasOpened |= node.DependenceTest();
        return hasOpened;
    }

    /// <summary>Opens the places that wait for none.</summary>
    public void NodeNoDependenceTest()
    {
        foreach (var node in nodes.Values)
            node.NoDependenceTest();
    }
}
