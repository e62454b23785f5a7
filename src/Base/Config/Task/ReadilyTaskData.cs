/// <summary>The levels of a merge line that quick orders may ask for.</summary>
public sealed record ReadilyTaskData(int _mergeLineId, int _mergeLevelMin, int _mergeLevelMax);
