/// <summary>The mermaid at the moonlit river.</summary>
public sealed class MermaidFeature : Feature
{
    static MermaidModel River => MermaidModel.Instance;

    public override IEnumerable<Action> Loads => [Register];

    static void Register()
    {
        TableEntries.Instance.Add("Prefabs/Merge/MergeMermaid", static () => River.IsStart);
        BoardScenery.Instance.Add("Prefabs/Activity/Mermaid", static () => River.IsStart);
        // AddScore takes a difference, so a new total is turned into one: from 40 to 55 it adds
        // 15. TotalScore moves by the same amount.
        UserData.Instance.Keep(UserData.ResourceId.Mermaid, River.GetScore, static now => River.AddScore(now - River.GetScore()));
    }
}
