/// <summary>Which generated orders a player gets.</summary>
public enum UserTaskType { None, Free, Pay, Count }
