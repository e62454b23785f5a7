/// <summary>Where in the game a step of the tutorial may begin. The numbers are those of the table.</summary>
public enum GuideTriggerPosition
{
    EnterMerge = 3,
    MergeFinish = 4,
    ProductFinish = 5,
    GetReward = 40,
    ChoseItem = 41,
    AddEnergy = 59,
    FreeEnergy = 60,
    ChoseCdProduct = 100,
    EnergyTorrent1 = 151,
}
