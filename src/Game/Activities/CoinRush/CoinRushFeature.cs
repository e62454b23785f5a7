/// <summary>The clock that counts coins.</summary>
public sealed class CoinRushFeature : Feature
{
    public override IEnumerable<Action> Loads => [static () => TableEntries.Instance.Add("Prefabs/Merge/MergeCoinRush", static () => CoinRushModel.Instance.IsOpened())];
}
