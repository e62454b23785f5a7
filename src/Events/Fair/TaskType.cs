namespace Activity.BattlePass.Model;

/// <summary>What the battle pass counts.</summary>
public enum TaskType { Serve = 1, MergerItem, Consume, MergerNum, GetRes }
