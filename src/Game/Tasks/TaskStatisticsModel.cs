/// <summary>Counts what the player does for the goals of day and week.</summary>
public class TaskStatisticsModel
{
    public enum CustomType { consumeEnergy = 3, buyEnergy = 6, updateBildCD = 7, mergeNum = 10, timeAcceleration = 12, consumeDiamond = 14 }
}
