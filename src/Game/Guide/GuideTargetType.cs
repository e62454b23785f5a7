/// <summary>What a step of the tutorial points at. The numbers are those of the table.</summary>
public enum GuideTargetType
{
    None = 0,

    /// <summary>The way from the village to the board.</summary>
    PlayButton = 1,

    /// <summary>A thing to drag onto another one.</summary>
    MergeItem = 2,
    ProductBuild = 3,

    /// <summary>The button of an order that is ready.</summary>
    Task = 4,

    /// <summary>The way into the tidying game.</summary>
    Asmr = 5,
    AsmrPlay = 6,
    MatchPlay = 7,

    /// <summary>A thing that an order asks for.</summary>
    ClickTaskNeedItem = 10,

    /// <summary>The way from a thing's window to where it comes from.</summary>
    CloseItemInfo = 11,
    ClickInfoButton = 12,

    /// <summary>The way out of a thing's window.</summary>
    InfoDes = 13,

    /// <summary>The way from the orders to the places that can be mended.</summary>
    UnlockDeco = 20,

    /// <summary>A place in the list of those that can be mended.</summary>
    GoDeco = 21,

    /// <summary>The bubble over a place of the village.</summary>
    TouchBubble = 30,
    BuyNode = 31,

    /// <summary>The button that keeps the look of a place.</summary>
    ConfirmNode = 32,

    /// <summary>The reward box.</summary>
    GetReward = 40,
    ChoseItem = 41,

    /// <summary>Nothing: such a step hands over to another one at once.</summary>
    EnterASMR = 50,
    AddEnergy = 59,

    /// <summary>The button that buys energy.</summary>
    FreeEnergy = 60,
    BoxOpen = 70,
    BoxSpeedUp = 71,
    ChoseCdProduct = 100,
    CdProductSpeedUp = 101,
    ClickStore = 120,
    GetFreeReward = 121,

    /// <summary>The way to the goals of day and week.</summary>
    ClickTaskCenter = 130,
    EnterTaskCenter = 131,

    /// <summary>The button that leads to the energy frenzy.</summary>
    EnergyTorrent1 = 151,

    /// <summary>The switch of the energy frenzy.</summary>
    EnergyTorrent2 = 152,
    EnergyTorrent3 = 153,
}
