/// <summary>What a step of the tutorial points at. The numbers are those of the table.</summary>
public enum GuideTargetType
{
    None = 0,

    /// <summary>A thing to drag onto another one.</summary>
    MergeItem = 2,
    ProductBuild = 3,
    GetReward = 40,
    ChoseItem = 41,
    ChoseCdProduct = 100,
}
