/*
 * Gives LobbyChest the numbers, prizes and events of the chest that counts stars. Collect turns
 * the time left in a won level into stars, saves them in the total and lets ShowAdded present
 * them. GoOn takes the price off and turns to the next row, which the saved CurIndex chooses. The
 * popup shows the same total against the same row.
 */
namespace TMatch;

/// <summary>The golden chest: stars open it.</summary>
public sealed class UILobbyMainViewStarChest : LobbyChest
{
    [ComponentBinder("UIActivityAddItems")] SceneObject addItems = null!;

    /// <summary>What the player's chest holds, and how many stars it takes.</summary>
    public static StarChest Current => TMatchConfigManager.Instance.GetStarChestReward(Saved.TMatch.StarChest.CurIndex)!;

    protected override int Unlock => TMatchConfigManager.Instance.GlobalList[0].StarChestUnlcok;
    protected override int Collected => Saved.TMatch.StarChest.TotalStars;
    protected override int Needed => Current.star;
    protected override ChestRow Row => Current;

    protected override GameEventType Clicked => GameEventType.GameEventStarChestClickTm;
    protected override GameEventType Claimed => GameEventType.GameEventStarChestGetTm;
    protected override ItemChangeReason Reason => ItemChangeReason.StartBoxTm;

    protected override void Collect(TMatchLevelData level)
    {
        var stars = StarCurrencyModel.Instance.GetStarCnt(level.layoutCfg.levelTimes, level.LastTimes);
        // The total grows before anything is shown, so whoever saves right after this call has the
        // stars, even if the player leaves during the animation.
        Saved.TMatch.StarChest.TotalStars += stars;
        ShowAdded(stars).WrapErrors();
    }

    protected override void GoOn()
    {
        var chest = Saved.TMatch.StarChest;
        // Needed depends on CurIndex, so it has to be read before the next line changes that. Of
        // 13 stars with 10 needed, 3 stay for the next chest.
        chest.TotalStars -= Needed;
        chest.CurIndex++;
    }

    protected override void OpenPrizes(UIGetRewardParam prizes) => UIViewSystem.Instance.Open<UIGetStarsRewardView>(prizes);
    protected override void Explain() => UIViewSystem.Instance.Open<UIStarChestPopup>();

    /// <summary>"+3" rises, then the bar moves.</summary>
    async Task ShowAdded(int stars)
    {
        // On an inactive page the number is left out, and the bar is updated without waiting.
        if (Object.IsActive)
            await AddedNumber.Show(addItems, stars);
        // The view may have been destroyed while the number rose, and then there is no bar to
        // move.
        if (this.Exists())
            UpdateProgress(isAni: true);
    }
}

/// <summary>Says how many stars the golden chest waits for.</summary>
[AssetAddress("TMatch/Prefabs/UIStarsBox")]
public sealed class UIStarChestPopup : UIPopup
{
    [ComponentBinder("Root/InsideGroup/Slider")] Slider slider = null!;
    [ComponentBinder("Root/InsideGroup/Slider/PlanText")] LocalizeText progressText = null!;

    protected override Action EmptyCloseAction => OnCloseButtonClicked;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        var (stars, needed) = (Saved.TMatch.StarChest.TotalStars, UILobbyMainViewStarChest.Current.star);
        // The cast keeps the fraction: 7 of 10 gives 0.7, where whole numbers would give 0. More
        // stars than needed, such as 12 of 10, show a full bar and "10/10".
        slider.Value = Math.Min((float)stars / needed, 1);
        progressText.SetText($"{Math.Min(stars, needed)}/{needed}");
    }

    [ComponentBinder("ContinueButton")]
    internal void OnContinueButtonClicked() => OnCloseButtonClicked();

    [ComponentBinder("CloseButton")]
    void OnCloseButtonClicked() => UIViewSystem.Instance.Close<UIStarChestPopup>();
}
