namespace TMatch;

/// <summary>The ways into a level and out of it.</summary>
public sealed partial class TMatchModel
{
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

    /// <summary>Saves a won level, and keeps it for the landing, also if the program ends before the player is there, or he lands with another device.</summary>
    public static void KeepResult(TMatchLevelData level)
    {
        Saved.TMatch.WonLevel = Json.Write(level);
        Saved.TMatch.Landed.Clear();
        StorageManager.Instance.SaveToLocal();
        Runtime.Current.Preferences.Save();
    }

    /// <summary>The last level that was won, if the player has not got beyond the next one since.</summary>
    public static TMatchLevelData? KeptResult()
    {
        var text = Saved.TMatch.WonLevel;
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
