/// <summary>Where in the game a step of the tutorial may begin. The numbers are those of the table.</summary>
public enum GuideTriggerPosition
{
    EnterMerge = 3,
    MergeFinish = 4,
    ProductFinish = 5,
    ClickTaskNeedItem = 10,
    CloseItemInfo = 11,
    InfoDes = 13,
    GoDeco = 21,
    GetReward = 40,
    ChoseItem = 41,
    EnterHome = 50,
    AddEnergy = 59,
    FreeEnergy = 60,
    BoxOpen = 70,
    BoxSpeedUp = 71,
    ChoseCdProduct = 100,
    CdProductSpeedUp = 101,
    EnterTaskCenter = 131,
    EnergyTorrent1 = 151,
    EnergyTorrent2 = 152,
}
