using Willowmend.Testers;

/// <summary>The game on the ferry.</summary>
public sealed partial class DebugOptions
{
    /// <summary>Boosters and the like have ids in this range.</summary>
    const int FirstItem = 100_001, LastItem = 101_000;

    static StorageTMatch Ferry => StorageManager.Instance.GetStorage<StorageTMatch>();

    [Option(TMatch, "改等级", Saves = true)]
    public int SetLevel
    {
        get => Ferry.MainLevel;
        set
        {
            (Ferry.MainLevel, Ferry.LevelChest.TotalLevel, Ferry.LevelChest.CurIndex) = (value, value % 10, value / 10);
            global::TMatch.EventDispatcher.Instance.DispatchEvent(global::TMatch.EventEnum.TMATCH_GAME_WIN);
        }
    }

    [Option(TMatch, "改周挑战分数", Saves = true)]
    public int SetWeekChallengeCore
    {
        get => Ferry.WeeklyChallenge.CurCollectItemNum;
        set
        {
            Ferry.WeeklyChallenge.CurCollectItemNum = value;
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
        Ferry.Clear();
        Ferry.LevelChest.TotalLevel = 1;
        StorageManager.Instance.GetStorage<StorageCurrencyTMatch>().Clear();
        StorageManager.Instance.GetStorage<StorageDecorationGuide>().Clear();
    }

    /// <summary>Lets bottles fly on the landing. Elsewhere nobody takes them.</summary>
    static void BringBottles(int count) => global::TMatch.UIViewSystem.Instance.Get<global::TMatch.UILobbyView>()?.MainView.WeekGate.Bring(count).WrapErrors();
}
