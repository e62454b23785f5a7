namespace Activity.BattlePass.Model;

/// <summary>The list that a task of the season belongs to: three of the day, the one after them, and the one that is always there.</summary>
public enum DifficultyType { NormalEasy = 1, NormalMid, NormalHard, Challenge = 9, Fixation = 100 }
