namespace TMatch;

/// <summary>How hard a level is. The boat's name board shows it.</summary>
public enum TMatchDifficulty { Normal = 1, Hard, Demon }
