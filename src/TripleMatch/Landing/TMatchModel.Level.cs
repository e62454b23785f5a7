namespace TMatch;

/// <summary>The ways into a level and out of it.</summary>
public sealed partial class TMatchModel
{
    const string ResultKey = "TMatchLevelResultData";

    /// <summary>The next level, with an easier heap after some failures.</summary>
    public FsmParamTMatch NextLevel()
    {
        var tables = TMatchConfigManager.Instance;
        var row = tables.GetLevel(GetMainLevel())!;
        var heap = Saved.TMatch.MainLevelFailCnt < row.reduceGradeThreshold ? row.layoutId : row.easierLayoutId;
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

    /// <summary>Saves a won level, and keeps it for the landing, also if the program ends before the player is there.</summary>
    public static void KeepResult(TMatchLevelData level)
    {
        StorageManager.Instance.SaveToLocal([(ResultKey, Json.Write(level)), .. Enum.GetValues<TMatchResultExecuteType>().Select(static step => (StepOf(step), "0"))]);
        Runtime.Current.Preferences.Save();
    }

    /// <summary>The next player has not won it.</summary>
    public static void ForgetResult() => Runtime.Current.Preferences.Delete(ResultKey);

    /// <summary>The key under which it is kept whether the landing has done this with the last result: 0 until then.</summary>
    public static string StepOf(TMatchResultExecuteType step) => $"TMatchResultExecute{step}";

    /// <summary>The last level that was won, if the player has not got beyond the next one since.</summary>
    public static TMatchLevelData? KeptResult()
    {
        var text = Runtime.Current.Preferences.GetText(ResultKey);
        try
        {
            return text != "" && Json.Read<TMatchLevelData>(text) is { layoutCfg: not null } level && level.level + 1 == Instance.GetMainLevel() ? level : null;
        }
        catch (FormatException error)
        {
            Log.Info($"The last level's result cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Goes from the deck to the landing.</summary>
    public static void LeaveLevel() => SceneFsm.mInstance.ChangeState(StatusType.TripleMatchEntry);

    /// <summary>Shows where coins come from. Whoever was pressed for it rests meanwhile, so that a second touch does nothing.</summary>
    public static void OfferCoins(Button? pressed = null)
    {
        pressed?.Rest(1);
        UIViewSystem.Instance.Open<ShopPartPopup>();
    }
}
