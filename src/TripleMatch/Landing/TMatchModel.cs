namespace TMatch;

/// <summary>How far the player has come on the ferry.</summary>
public sealed partial class TMatchModel : Singleton<TMatchModel>
{
    /// <summary>Lifts the notices of the village over the windows of this game.</summary>
    const int VillageOrder = 550;

    /// <summary>When the player last set out for the ferry.</summary>
    double arrival;

    /// <summary>Whether the way to the ferry is open. Once it was, it stays so.</summary>
    public bool IsUnlock()
    {
        if (!Saved.TMatch.IsUnlock && UnlockManager.IsOpen(UnlockManager.MergeUnlockType.TMatch))
            Saved.TMatch.IsUnlock = true;
        return Saved.TMatch.IsUnlock;
    }

    /// <summary>Goes from the village to the landing.</summary>
    public void Enter()
    {
        if (!IsUnlock())
            return;
        arrival = Time.RealSeconds;
        DecoManager.Instance.SetOut();
        // Behind the curtain there is time enough.
        Runtime.Current.Assets.LoadLater<Template>(UIViewSystem.AddressOf(typeof(UILobbyView))!, static read => read?.Build());
        UILoadingEnter.Open(static () =>
        {
            HideVillage();
            SceneFsm.mInstance.ChangeState(StatusType.TripleMatchEntry);
        });
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventTmMainui);
    }

    /// <summary>Goes from the landing home.</summary>
    public void Exit()
    {
        UILoadingExit.Open(static () =>
        {
            UIManager.Instance.ClearAllWindows();
            SceneFsm.mInstance.ExitTM();
            ShowVillage();
        });
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventTmExit, ((float)(Time.RealSeconds - arrival)).ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>The level that is played next.</summary>
    public int GetMainLevel()
    {
        if (Saved.TMatch.MainLevel == 0)
        {
            Saved.TMatch.MainLevel = 1;
            InitItems();
        }
        return Saved.TMatch.MainLevel;
    }

    /// <summary>The level was won, and the next one waits.</summary>
    public void MainLevelFinish()
    {
        TMatchConfigManager.Instance.DeleteDynamicCfgCache(GetMainLevel());
        Saved.TMatch.MainLevel++;
        Saved.TMatch.MainLevelFailCnt = 0;
    }

    /// <summary>Gives what everybody begins with, as far as the player has less of it.</summary>
    static void InitItems()
    {
        foreach (var gift in TMatchConfigManager.Instance.GlobalRewardList.Where(static row => row.rewardType == "BeginReward"))
            foreach (var (id, count) in gift.rewardID.Zip(gift.rewardCnt))
                ItemModel.Instance.Add(id, count - ItemModel.Instance.GetNum(id), new(ItemChangeReason.CreateProfileTm));
    }

    /// <summary>Puts the village out of sight, all but what it says to the player.</summary>
    public static void HideVillage()
    {
        global::UIManager.Instance.extraSiblingIndex = VillageOrder;
        UIHomeMainController.mainController?.AnimShowMainUI(false, true, null);
        // A place that was touched just before may be on offer by now.
        MainDecorationController.mainController?.Leave();
        PlayerManager.Instance.HidePlayer();
        DecoManager.Instance.CurrentWorld?.HideByPosition();
        // What has come up while the curtain fell must lie over this game, too.
        if (global::UIManager.Instance.GetTopPopUp() != null)
            global::UIManager.Instance.UpdateAliveWindowSiblingIndex();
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
