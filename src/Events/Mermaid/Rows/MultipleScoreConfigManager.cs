/// <summary>The factors for the points of other events.</summary>
public sealed class MultipleScoreConfigManager() : EventConfigManager("OPS_EVENT_TYPE_MULTIPLE_SCORE", new TableBook().Add<TableMultipleScore>("multiplescore"));
