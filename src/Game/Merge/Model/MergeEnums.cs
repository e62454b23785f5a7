public enum MergeBoardEnum { Main, ZirerAr }

/// <summary>How a thing lies in its cell.</summary>
public enum MergeItemStatus
{
    /// <summary>Packed in a box until something is merged beside it.</summary>
    box = -1,

    /// <summary>Under a web: seen, but not to be moved.</summary>
    locked,
    open,
    bubble,

    /// <summary>Waits until it is opened.</summary>
    time,
}

/// <summary>Why a cell changed.</summary>
public enum RefreshItemSource
{
    none, remove, product, timeProduct, unlock, rewards, bag, deathAdd, merge, notDeal, mergeOk, mergeOk_omnipoten, mergeBubble, exp, webUnlock, newGuide,
}

/// <summary>The kinds of things, as the table numbers them. Events add their own (<see cref="BoardThings"/>).</summary>
public enum MergeItemType
{
    none = 0,
    item = 1,
    box = 2,
    diamonds = 3,
    energy = 4,
    decoCoin = 5,
    exp = 6,
    timeBooster = 10,
    dailyBox = 11,
    flashsaleBox = 13,
    activityExp = 14,
    activityKey = 15,
    broom = 16,
    battlepassExp = 17,
    universal = 18,
    split = 19,
    choiceChest = 21,
    hamaster = 100,
}

/// <summary>What a thing asks before it works.</summary>
public enum ActiveCostType
{
    none,
    diamonds,
    coin,

    /// <summary>A wait that begins when the thing is placed.</summary>
    time_active,

    /// <summary>A wait that the player begins.</summary>
    time_inactive,
}
