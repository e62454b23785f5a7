/// <summary>The tidying game: rooms that are cleaned up step by step.</summary>
public sealed class MakeoverFeature : Feature;
