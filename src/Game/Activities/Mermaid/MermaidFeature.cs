/// <summary>The mermaid at the moonlit river.</summary>
public sealed class MermaidFeature : Feature
{
    public override IEnumerable<Action> Loads => [static () => TableEntries.Instance.Add("Prefabs/Merge/MergeMermaid", static () => MermaidModel.Instance.IsStart)];
}
