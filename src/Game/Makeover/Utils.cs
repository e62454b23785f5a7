namespace Makeover;

/// <summary>What others ask about the tidying game.</summary>
public static class Utils
{
    /// <summary>Whether the player can get to it. There is no way to it yet.</summary>
    public static bool isOpen => SceneFsm.mInstance.Has(StatusType.Makeover);
}
