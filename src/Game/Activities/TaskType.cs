namespace Activity.BattlePass.Model;

/// <summary>What the battle pass counts.</summary>
public enum TaskType { Consume = 3, GetRes = 5 }
