/// <summary>The monkey in the tallest tree.</summary>
public sealed class ClimbTreeFeature : Feature
{
    public override IEnumerable<Action> Loads => [static () => TableEntries.Instance.Add("Prefabs/Merge/MergeClimbTree", static () => ClimbTreeModel.Instance.IsStart)];
}
