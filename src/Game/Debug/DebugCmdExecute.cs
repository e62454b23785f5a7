/// <summary>Switches that a build is made with.</summary>
public static class DebugCmdExecute
{
    /// <summary>A build for people who know the game: every lesson counts as learned.</summary>
    public static readonly bool isFBVersion;
}
