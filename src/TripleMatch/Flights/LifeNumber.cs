/*
 * Shows the hearts in one of three states: unlimited for a time, filling up with a countdown, or
 * full. ResBar keeps the number and the list of bars, while ShowTime picks the state. ShowTime
 * runs once a second, on activation and whenever the heart item changes, so the picture never
 * waits for an event alone.
 */
namespace TMatch;

/// <summary>The player's hearts, and when the next one comes.</summary>
public sealed class LifeNumber : ResBar
{
    const int Heart = (int)ResourceId.TMEnergy;

    LocalizeText timeText = null!;
    SceneObject infinite = null!, addImage = null!;

    protected override int CurrentCount => ItemModel.Instance.GetNum(Heart);

    public static SceneObject? GetTopView => TopViewOf<LifeNumber>();

    protected override bool TypeTest(ResourceId resId) => resId == ResourceId.TMEnergy;
    protected override bool IsGoalOf(ItemType type) => type is ItemType.TMEnergy or ItemType.TMEnergyInfinity;

    protected override void Created()
    {
        base.Created();
        (infinite, addImage) = (Object.Find("Infinite")!, Object.Find("BuyImage")!);
        timeText = Object.Find("TimeText")!.GetOrAdd<LocalizeText>();
        Repeat("time", delay: 0, period: 1, ShowTime);
    }

    protected override void Activated()
    {
        base.Activated();
        // Hearts that come by themselves or are bought do not fly.
        events.Add<ItemUpdateEvent>(changed =>
        {
            // The event comes for other items too. Listeners in events go when ResBar clears them
            // on deactivation, so they belong here and not in Created.
            if (changed.Id != Heart)
                return;
            UpdateNumber(true);
            ShowTime();
        });
        ShowTime();
    }

    protected override void Arrived()
    {
        base.Arrived();
        UpdateNumber(true);
    }

    /// <summary>Whoever has all hearts needs no more.</summary>
    protected override void OnAddButtonClick()
    {
        // ShowTime sets this image, so it doubles as the answer whether hearts can be had: none
        // while they are unlimited or full.
        if (!addImage.ActiveSelf)
            return;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventTmEnergyPop, "0");
        UIViewSystem.Instance.Open<UiOutLivesController>();
    }

    void ShowTime()
    {
        var endless = EnergyModel.Instance.EnergyUnlimitedLeftTime();
        infinite.ActiveSelf = endless > 0;
        addImage.ActiveSelf = endless == 0 && !ItemModel.Instance.IsNumMax(Heart);
        // The order matters: unlimited time hides the countdown even when hearts are missing. The
        // wait comes in milliseconds and is kept from going below 0, so 125900 is shown as 125
        // seconds.
        if (endless > 0)
            timeText.SetText(CommonUtils.GetUnlimiteLeftTimeString(endless));
        else if (addImage.ActiveSelf)
            timeText.SetText(Utils.GetTimeString("%mm:%ss", (int)(Math.Max(0, ItemAutoClaimModel.Instance.GetNextClaimCD(Heart)) / 1000)));
        else
            timeText.SetTerm("UI_store_energy_full_text");
    }
}
