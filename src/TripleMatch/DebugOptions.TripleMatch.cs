using Willowmend.Testers;

/// <summary>The game on the ferry.</summary>
public sealed partial class DebugOptions
{
    /// <summary>Boosters and the like have ids in this range.</summary>
    const int FirstItem = 100_001, LastItem = 101_000;

    [Option(TMatch, "打开渡口", Saves = true)]
    public void OpenFerry()
    {
        Saved.TMatch.IsUnlock = true;
        if (SceneFsm.mInstance.IsHome && UIManager.Instance.GetTopPopUp() == null)
        {
            HideDebugPanel();
            global::TMatch.TMatchModel.Instance.Enter();
        }
        else
            Tell("The ferry leaves from the village, when no window is open there.");
    }

    /// <summary>Whoever comes to a level in this way knows what the others have taught.</summary>
    [Option(TMatch, "改等级", Saves = true)]
    public int SetLevel
    {
        get => Saved.TMatch.MainLevel;
        set
        {
            (Saved.TMatch.MainLevel, Saved.TMatch.LevelChest.TotalLevel, Saved.TMatch.LevelChest.CurIndex) = (value, value % 10, value / 10);
            SampleGame.KnowTheFerry(value > 1);
            global::TMatch.EventDispatcher.Instance.DispatchEvent(global::TMatch.EventEnum.TMATCH_GAME_WIN);
            global::TMatch.EventDispatcher.Instance.DispatchEvent(global::TMatch.EventEnum.LobbyRefreshShow);
        }
    }

    [Option(TMatch, "改周挑战分数", Saves = true)]
    public int SetWeekChallengeCore
    {
        get => Saved.TMatch.WeeklyChallenge.CurCollectItemNum;
        set
        {
            Saved.TMatch.WeeklyChallenge.CurCollectItemNum = value;
            BringBottles(0);
        }
    }

    [Option(TMatch, "加周挑战分数", Saves = true)]
    public int AddWeekChallengeCore { get => 0; set => BringBottles(value); }

    [Option(TMatch, "重置", Saves = true)]
    public void ResetTMatch()
    {
        foreach (var row in TMatchShopConfigManager.Instance.ItemConfigList)
            if (row.id is >= FirstItem and <= LastItem)
                global::TMatch.ItemModel.Instance.Clear(row.id, new(ItemChangeReason.Debug));
        Saved.TMatch.Clear();
        Saved.TMatch.LevelChest.TotalLevel = 1;
        Saved.CurrencyTMatch.Clear();
        Saved.DecorationGuide.Clear();
    }

    /// <summary>Lets bottles fly on the landing. Elsewhere nobody takes them.</summary>
    static void BringBottles(int count) => global::TMatch.UIViewSystem.Instance.Get<global::TMatch.UILobbyView>()?.MainView.WeekGate.Bring(count).WrapErrors();
}
