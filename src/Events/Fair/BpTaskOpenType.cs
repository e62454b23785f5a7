namespace Activity.BattlePass.Model;

/// <summary>What the window of tasks shows: those of a new day, or those that the player has finished.</summary>
public enum BpTaskOpenType { NewTask, Complete }
