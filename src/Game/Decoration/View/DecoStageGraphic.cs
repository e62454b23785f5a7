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
                Log.Error($"The template of area {stage.Area.Id} has no place {id}.");
    }

    protected override void OnUnload() { }
}
