namespace TMatch;

/// <summary>The ways into a level and out of it.</summary>
public sealed partial class TMatchModel
{
    const string ResultKey = "TMatchLevelResultData";

    /// <summary>What the landing still has to do with a result: 0 until it is done.</summary>
    static readonly string[] steps = ["TMatchResultExecuteStar", "TMatchResultExecuteWeeklyChallenge", "TMatchResultExecuteLast"];

    /// <summary>The next level, with an easier heap after some failures.</summary>
    public FsmParamTMatch NextLevel()
    {
        var tables = TMatchConfigManager.Instance;
        var row = tables.GetLevel(GetMainLevel())!;
        var heap = Storage.MainLevelFailCnt < row.reduceGradeThreshold ? row.layoutId : row.easierLayoutId;
        return new() { level = row.levelId, layoutCfg = tables.GetLayout(row.levelId, heap)! };
    }

    /// <summary>Whether a level can begin. Without a heart the player is offered some.</summary>
    public static bool HasLife()
    {
        if (ItemModel.Instance.IsEnough((int)ResourceId.TMEnergy, 1) || EnergyModel.Instance.IsEnergyUnlimited())
            return true;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventTmEnergyPop, "1");
        UIViewSystem.Instance.Open<UiOutLivesController>();
        return false;
    }

    /// <summary>Keeps a won level for the landing, also if the program ends before it is there.</summary>
    public static void KeepResult(TMatchLevelData level)
    {
        Runtime.Current.Preferences.Set(ResultKey, Json.Write(level));
        foreach (var step in steps)
            Runtime.Current.Preferences.Set(step, 0);
    }

    /// <summary>Goes from the deck to the landing.</summary>
    public static void LeaveLevel()
    {
        if (!SceneFsm.mInstance.Has(StatusType.TripleMatchEntry))
        {
            SceneFsm.mInstance.ExitTM();
            return;
        }
        SceneFsm.mInstance.ChangeState(StatusType.TripleMatchEntry, new FsmParamTMatchEntry(StatusType.TripleMatch)
        {
            lastMatchLevelData = TMatchSystem.LevelController.LevelData,
        });
    }

    /// <summary>Shows where coins come from. Whoever was pressed for it rests meanwhile, so that a second touch does nothing.</summary>
    public static void OfferCoins(Button? pressed = null)
    {
        pressed?.Rest(1);
        UIViewSystem.Instance.Open<ShopPartPopup>();
    }
}
