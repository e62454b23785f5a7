namespace Deco.Graphic;

/// <summary>Has no object of its own: finds those of its places in the area's.</summary>
public class DecoStageGraphic(DecoStage stage) : DecoGraphic
{
    public override string PREFAB_PATH => "";

    protected override void OnLoad()
    {
        foreach (var (id, node) in stage.NodeDic)
            if (Parent?.Find(id.ToString()) is { } place)
                node.LoadGraphic(place);
            else
                DebugUtil.LogError("The template of area {0} has no place {1}.", stage.Area.Id, id);
    }

    protected override void OnUnload() { }
}
