/// <summary>A stump on Biscuit's way.</summary>
public class DogHopeReward : EventStage;
