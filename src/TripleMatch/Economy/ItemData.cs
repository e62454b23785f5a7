namespace TMatch;

/// <summary>So many of a thing.</summary>
public readonly record struct ItemData(int id, int cnt);
