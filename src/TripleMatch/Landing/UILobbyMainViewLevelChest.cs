/*
 * Gives LobbyChest the numbers, prizes and events of the chest that counts won levels. The saved
 * CurIndex chooses the table row, and TotalLevel counts towards the level figure of that row.
 * Collect raises the count, and GoOn pays for an opened chest and turns to the next row. The popup
 * below reads the same saved values to name a level.
 */
namespace TMatch;

/// <summary>The wooden chest: won levels open it.</summary>
public sealed class UILobbyMainViewLevelChest : LobbyChest
{
    /// <summary>What the player's chest holds, and how many levels it takes.</summary>
    public static LevelChest Current => TMatchConfigManager.Instance.GetLevelChestReward(Saved.TMatch.LevelChest.CurIndex)!;

    protected override int Unlock => TMatchConfigManager.Instance.GlobalList[0].LevelChestUnlock;
    protected override int Collected => Saved.TMatch.LevelChest.TotalLevel;
    protected override int Needed => Current.level;
    protected override ChestRow Row => Current;

    protected override GameEventType Clicked => GameEventType.GameEventLevelChestClickTm;
    protected override GameEventType Claimed => GameEventType.GameEventLevelChestGetTm;
    protected override ItemChangeReason Reason => ItemChangeReason.LevelBoxTm;

    protected override void Collect(TMatchLevelData level)
    {
        Saved.TMatch.LevelChest.TotalLevel++;
        UpdateProgress(isAni: true);
    }

    /// <summary>
    /// The price must come off before CurIndex grows, because Needed looks up the row of the
    /// current index. What is left over counts for the next chest: 7 levels with 5 needed leave 2.
    /// </summary>
    protected override void GoOn()
    {
        var chest = Saved.TMatch.LevelChest;
        (chest.TotalLevel, chest.LastShowedLevel) = (chest.TotalLevel - Needed, 0);
        chest.CurIndex++;
    }

    protected override void OpenPrizes(UIGetRewardParam prizes) => UIViewSystem.Instance.Open<UIGetGradeRewardView>(prizes);
    protected override void Explain() => UIViewSystem.Instance.Open<UILevelChestPopup>();
}

/// <summary>Says which level opens the wooden chest.</summary>
[AssetAddress("TMatch/Prefabs/UIGradeBox")]
public sealed class UILevelChestPopup : UIPopup
{
    [ComponentBinder("HelpText")] LocalizeText helpText = null!;

    protected override Action EmptyCloseAction => OnCloseButtonClicked;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        var collected = Saved.TMatch.LevelChest.TotalLevel;
        // The next level plus the wins still missing. With level 8 next, 5 needed and 2 collected
        // it says 11, where the player stands after winning 8, 9 and 10.
        helpText.SetTerm("UI_common_level_desc", TMatchModel.Instance.GetMainLevel() + UILobbyMainViewLevelChest.Current.level - collected);
    }

    [ComponentBinder("ContinueButton")]
    internal void OnContinueButtonClicked() => OnCloseButtonClicked();

    [ComponentBinder("CloseButton")]
    void OnCloseButtonClicked() => UIViewSystem.Instance.Close<UILevelChestPopup>();
}
