namespace Makeover;

/// <summary>What others ask about the tidying game, whose levels lie in a project of their own.</summary>
public static class Utils
{
    /// <summary>Whether the server has opened it for this player.</summary>
    public static bool isOpen => MakeoverModel.Instance.IsOpen;

    public static TableMoLevel? GetLevelCfg(int id) => MakeoverConfigManager.Instance.levelList.FirstOrDefault(level => level.id == id);

    /// <summary>Whether a level opens with this restored place, counted from 1.</summary>
    public static bool OpensWith(int place) => isOpen && MakeoverConfigManager.Instance.levelList.Any(level => level.unlockNodeNum == place);

    /// <summary>Asks the server whether the game is open. Without a clear answer that stays as it was.</summary>
    public static void InitServerConfig() => ServerQuestions.Instance.Ask("asmr_" + AssetConfigController.Instance.RootVersion, Take);

    internal static void Take(string json)
    {
        if (json == "")
        {
            Log.Warning("The server does not say whether the tidying game is open.");
            return;
        }
        try
        {
            var answer = Json.ReadTree(json)?["Android"] ?? throw new FormatException("There is no \"Android\".");
            MakeoverModel.Instance.IsOpen = int.Parse(answer.ToString(), CultureInfo.InvariantCulture) == 1;
        }
        catch (Exception error) when (error is FormatException or OverflowException or InvalidOperationException)
        {
            Log.Error($"The answer \"{json}\" does not say whether the tidying game is open. {error.Message}");
        }
    }
}
