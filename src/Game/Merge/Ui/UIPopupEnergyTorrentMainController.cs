/*
 * Lets the player switch the energy frenzy with a toggle, and tells on closing what came of it.
 * PrivateAwake copies the model's state into the toggle and remembers it, and each change goes
 * straight to the model. OnCloseWindow compares the two states and opens the tip only if they
 * differ.
 */
using static UINameConst;

/// <summary>Turns the energy frenzy on and off.</summary>
public class UIPopupEnergyTorrentMainController : UIWindowController
{
    const float TipSeconds = 1;

    /// <summary>
    /// The state when the window was built; switching on and off again ends where it began and
    /// shows no tip.
    /// </summary>
    bool currentIsOpen;

    static EnergyTorrentModel Model => EnergyTorrentModel.Instance;
    static GuideSubSystem Guide => GuideSubSystem.Instance;

    protected override void PrivateAwake()
    {
        var toggle = GetItem<Toggle>("Root/Button");
        toggle.IsOn = currentIsOpen = Model.IsOpen();
        // Attached after IsOn is set, so showing the initial state does not count as a change by
        // the player.
        toggle.Changed += _ =>
        {
            Model.SetOpenState();
            Guide.FinishCurrent(GuideTargetType.EnergyTorrent2);
        };
        Guide.RegisterTarget(GuideTargetType.EnergyTorrent2, toggle.Object);
    }

    protected override void OnOpenWindow(params object?[] objs) => Guide.Trigger(GuideTriggerPosition.EnergyTorrent2);

    /// <summary>Tells what the player has changed.</summary>
    protected override void OnCloseWindow(bool destroy)
    {
        if (Model.IsOpen() == currentIsOpen || UIManager.Instance.OpenHomeWindow<UIEnergyTorrentTipsController>(UIEnergyTorrentTips) is not { } tip)
            return;
        tip.PlayAnim(Model.IsOpen() ? "ui_energy_frenzy_open_tips" : "ui_energy_frenzy_close_tips", TipSeconds);
    }
}
