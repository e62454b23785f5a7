namespace TMatch;

/// <summary>How far the player has come on the ferry.</summary>
public sealed partial class TMatchModel : Singleton<TMatchModel>
{
    /// <summary>Lifts the notices of the village over the windows of this game.</summary>
    const int VillageOrder = 550;

    static StorageTMatch Storage => StorageManager.Instance.GetStorage<StorageTMatch>();

    /// <summary>The level that is played next.</summary>
    public int GetMainLevel()
    {
        if (Storage.MainLevel == 0)
            Storage.MainLevel = 1;
        return Storage.MainLevel;
    }

    /// <summary>The level was won, and the next one waits.</summary>
    public void MainLevelFinish()
    {
        TMatchConfigManager.Instance.DeleteDynamicCfgCache(GetMainLevel());
        Storage.MainLevel++;
        Storage.MainLevelFailCnt = 0;
    }

    /// <summary>Puts the village out of sight, all but what it says to the player.</summary>
    public static void HideVillage()
    {
        global::UIManager.Instance.extraSiblingIndex = VillageOrder;
        UIHomeMainController.mainController?.AnimShowMainUI(false, true, null);
        PlayerManager.Instance.HidePlayer();
        DecoManager.Instance.CurrentWorld?.HideByPosition();
    }

    public static void ShowVillage()
    {
        global::UIManager.Instance.extraSiblingIndex = 0;
        global::UIManager.Instance.UpdateAliveWindowSiblingIndex();
        UIHomeMainController.mainController?.AnimShowMainUI(true, true, null);
        PlayerManager.Instance.RecoverPlayer();
        DecoManager.Instance.CurrentWorld?.ShowByPosition();
    }
}
