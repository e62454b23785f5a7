namespace Decoration;

/// <summary>The places of the village that the player restores.</summary>
public class DecoManager : GlobalSystem<DecoManager>
{
    const int Owned = 2;

    /// <summary>True when the player has restored this place.</summary>
    public bool IsOwnedNode(int id)
    {
        foreach (var world in StorageManager.Instance.GetStorage<StorageDecoration>().WorldMap.Values)
            foreach (var area in world.AreasData.Values)
                foreach (var stage in area.StagesData.Values)
                    if (stage.NodesData.TryGetValue(id, out var node))
                        return node.Status >= Owned;
        return false;
    }
}
