/// <summary>The race of the paper boats.</summary>
public sealed class RankingFeature : Feature;
