/// <summary>What a step of the tutorial points at. The numbers are those of the table.</summary>
public enum GuideTargetType
{
    None = 0,
    PlayButton = 1,

    /// <summary>A thing to drag onto another one.</summary>
    MergeItem = 2,
    ProductBuild = 3,

    /// <summary>The way into the tidying game.</summary>
    Asmr = 5,
    MatchPlay = 7,
    GetReward = 40,
    ChoseItem = 41,
    ChoseCdProduct = 100,
}
