/// <summary>Where in the game a step of the tutorial may begin. The numbers are those of the table.</summary>
public enum GuideTriggerPosition
{
    /// <summary>Another step was finished; its row's number tells which.</summary>
    GuideEnd = 1,

    /// <summary>A talk has ended.</summary>
    StoryEnd = 2,
    EnterMerge = 3,
    MergeFinish = 4,
    ProductFinish = 5,

    /// <summary>The first order is ready.</summary>
    TaskFinish = 6,
    ClickTaskNeedItem = 10,
    CloseItemInfo = 11,
    ClickInfoButton = 12,
    InfoDes = 13,
    ASMR_Play = 15,

    /// <summary>A place can be mended, and the player is at the board.</summary>
    UnlockDeco = 20,
    GoDeco = 21,

    /// <summary>A place can be mended, and the player is in the village.</summary>
    TouchBubble = 30,
    BuyNode = 31,
    ConfirmNode = 32,
    GetReward = 40,
    ChoseItem = 41,
    EnterHome = 50,

    /// <summary>The player comes home, and the tidying game is open.</summary>
    EnterAsmr = 51,
    AddEnergy = 59,
    FreeEnergy = 60,
    BoxOpen = 70,
    BoxSpeedUp = 71,
    ChoseCdProduct = 100,
    CdProductSpeedUp = 101,
    ClickStore = 120,
    GetFreeReward = 121,
    ClickTaskCenter = 130,
    EnterTaskCenter = 131,
    EnergyTorrent1 = 151,
    EnergyTorrent2 = 152,
    EnergyTorrent3 = 153,
}
