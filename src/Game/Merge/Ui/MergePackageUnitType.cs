/// <summary>What a <see cref="MergePackageUnit"/> stands for.</summary>
public enum MergePackageUnitType
{
    /// <summary>A thing in the bag.</summary>
    bag,

    /// <summary>The next slot, which is for sale.</summary>
    baglock,

    /// <summary>An empty slot.</summary>
    bagUnlock,

    /// <summary>An empty slot of the village card.</summary>
    vipBagUnlock,

    /// <summary>A thing in a slot of the village card.</summary>
    vipBag,

    /// <summary>Stands where the next slot would be once all are bought.</summary>
    bagMax,

    /// <summary>A reward and how many of it.</summary>
    taskRewards,

    /// <summary>A thing that the player is about to lose.</summary>
    warning,

    /// <summary>A thing before or after a tool was used on it.</summary>
    increasItem,
}
