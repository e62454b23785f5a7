namespace TMatch;

/// <summary>What a place of this game is entered with.</summary>
public abstract class FsmParam;
