/// <summary>Tells the player about the energy frenzy, once.</summary>
public class UIPopupEnergyTorrentStartController : UIWindowController
{
    protected override void PrivateAwake()
    {
        BindClick("Root/ButtonNew", _ => AnimCloseWindow());
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventEnergyFrenzyPop);
    }

    /// <summary>
    /// The showing is recorded on closing, not on opening, and before the guide is triggered, so
    /// the guide's step starts with the record already made.
    /// </summary>
    protected override void OnCloseWindow(bool destroy)
    {
        EnergyTorrentModel.Instance.RecordShowStart();
        GuideSubSystem.Instance.Trigger(GuideTriggerPosition.EnergyTorrent1);
    }
}
