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
    ClickTaskNeedItem = 10,

    /// <summary>The way from a thing's window to where it comes from.</summary>
    CloseItemInfo = 11,
    ClickInfoButton = 12,

    /// <summary>The way out of a thing's window.</summary>
    InfoDes = 13,
    GetReward = 40,
    ChoseItem = 41,
    BoxOpen = 70,
    BoxSpeedUp = 71,
    ChoseCdProduct = 100,
    CdProductSpeedUp = 101,

    /// <summary>The button that leads to the energy frenzy.</summary>
    EnergyTorrent1 = 151,

    /// <summary>The switch of the energy frenzy.</summary>
    EnergyTorrent2 = 152,
}
