/// <summary>The table with painted eggs.</summary>
public sealed class EasterFeature : Feature
{
    public override IEnumerable<Action> Loads => [static () => TableEntries.Instance.Add("Prefabs/Merge/MergeEaster", static () => EasterModel.Instance.IsOnTable)];
}
