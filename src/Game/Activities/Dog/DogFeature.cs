/// <summary>Biscuit, who follows his nose.</summary>
public sealed class DogFeature : Feature
{
    public override IEnumerable<Action> Loads => [static () => TableEntries.Instance.Add("Prefabs/Merge/MergeDog", static () => DogHopModel.Instance.IsOpenActivity())];
}
