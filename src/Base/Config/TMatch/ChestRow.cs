/*
 * Holds three slots, each made of three parallel lists in which one index gives an item, its
 * amount and its chance. No item list is marked Needed, so a slot may stay empty, with its other
 * two lists empty as well. LevelChest and StarChest add what opens the chest.
 */
namespace Quelmar.Config.TMatch;

/// <summary>What a chest holds: up to three things, each drawn from a list by percent.</summary>
public abstract class ChestRow : TableBase
{
    [Refers(typeof(TMatchShop.ItemConfig))] public int[] randomRewardID1 = [];
    [SameLengthAs(nameof(randomRewardID1)), AtLeast(1)] public int[] randomRewardCnt1 = [];
    [SameLengthAs(nameof(randomRewardID1)), AtLeast(1)] public int[] randomRewardPro1 = [];

    [Refers(typeof(TMatchShop.ItemConfig))] public int[] randomRewardID2 = [];
    [SameLengthAs(nameof(randomRewardID2)), AtLeast(1)] public int[] randomRewardCnt2 = [];
    [SameLengthAs(nameof(randomRewardID2)), AtLeast(1)] public int[] randomRewardPro2 = [];

    [Refers(typeof(TMatchShop.ItemConfig))] public int[] randomRewardID3 = [];
    [SameLengthAs(nameof(randomRewardID3)), AtLeast(1)] public int[] randomRewardCnt3 = [];
    [SameLengthAs(nameof(randomRewardID3)), AtLeast(1)] public int[] randomRewardPro3 = [];
}
